import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import type { PortfolioAsset, PortfolioType, TotalPortfoliosData } from '../../records/screener';
import { setterOf } from '../section';

export interface PortfolioContextState {
  totalPortfoliosData: TotalPortfoliosData | undefined;
  /** The open portfolio. */
  portfolioId: number | undefined;
  portfolioName: string | undefined;
  portfolioType: PortfolioType | undefined;
  /** The open account of an imported portfolio. */
  accountId: number | undefined;
  /** The asset of a transaction that the user enters by hand. */
  draftTransactionAsset: PortfolioAsset | undefined;
}

const initialState: PortfolioContextState = {
  totalPortfoliosData: undefined,
  portfolioId: undefined,
  portfolioName: undefined,
  portfolioType: undefined,
  accountId: undefined,
  draftTransactionAsset: undefined,
};

const set = setterOf<PortfolioContextState>();

const slice = createSlice({
  name: 'portfolioContext',
  initialState,
  reducers: {
    setTotalPortfolioDataRedux: set('totalPortfoliosData'),
    /** A field given as undefined is cleared, a field that isn't given stays. */
    setPortfolioRedux: (state, { payload }: PayloadAction<Partial<PortfolioContextState>>) => {
      Object.assign(state, payload);
    },
    clearPortfolioRedux: () => initialState,
    setDraftTransactionAssetRedux: set('draftTransactionAsset'),
    clearDraftTransactionAssetRedux: (state) => {
      state.draftTransactionAsset = undefined;
    },
  },
});

export const {
  setTotalPortfolioDataRedux,
  setPortfolioRedux,
  clearPortfolioRedux,
  setDraftTransactionAssetRedux,
  clearDraftTransactionAssetRedux,
} = slice.actions;
export const portfolioContext = slice.reducer;
