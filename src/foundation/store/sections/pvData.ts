/*
 * Caches the data of the coinsets, tokens, backtests and portfolio. Each piece has its own action,
 * so one can be refreshed while the others stay. An action replaces its piece whole, so keep the
 * entries that are still needed in the payload.
 */
import { createSlice } from '@reduxjs/toolkit';
import type { PVApiData, PVBacktests, PVCoinsets, PVPortfolioData, Timed } from '../../records/automation';
import type { CryptoInsightCoin } from '../../records/screener';
import { setterOf } from '../section';

export interface PvDataState {
  coinsetData: Timed<PVCoinsets>;
  /** By upper-case symbol. */
  tokensData: Timed<Readonly<Record<string, CryptoInsightCoin>>>;
  coinsetBacktest: Timed<PVBacktests>;
  portfolioData: PVPortfolioData;
  pvApiData: PVApiData;
}

/**
 * All start as empty objects, so readers must expect inner fields to be missing. Upper-case a
 * symbol before looking it up: "btc" finds nothing where "BTC" does.
 */
const initialState: PvDataState = {
  coinsetData: {},
  tokensData: {},
  coinsetBacktest: {},
  portfolioData: {},
  pvApiData: {},
};

const set = setterOf<PvDataState>();

const slice = createSlice({
  name: 'parvantaReducer',
  initialState,
  reducers: {
    setPVCoinsetData: set('coinsetData'),
    setPVTokensDataRedux: set('tokensData'),
    setPVCoinsetBacktest: set('coinsetBacktest'),
    setPVPortfolioData: set('portfolioData'),
    setPVApiData: set('pvApiData'),
  },
});

export const { setPVCoinsetData, setPVTokensDataRedux, setPVCoinsetBacktest, setPVPortfolioData, setPVApiData } =
  slice.actions;
export const pvData = slice.reducer;
