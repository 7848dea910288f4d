/** What is open in the portfolio tracker. It lasts as long as the app runs. */
import type { PortfolioAsset, TotalPortfoliosData } from '#/foundation/records/screener';
import { useAppSelector } from '#/foundation/store/hooks';
import {
  clearDraftTransactionAssetRedux,
  clearPortfolioRedux,
  setDraftTransactionAssetRedux,
  setPortfolioRedux,
  setTotalPortfolioDataRedux,
  type PortfolioContextState,
} from '#/foundation/store/sections/portfolioContext';
import { stateStore } from '#/foundation/store/stateStore';

/** As it is at this moment. */
export const portfolioSelection = (): PortfolioContextState => stateStore.getState().portfolioContext;

export const setTotalPortfolioData = (totals: TotalPortfoliosData): void =>
  void stateStore.dispatch(setTotalPortfolioDataRedux(totals));

/** Fields that aren't named stay as they are. */
export const setPortfolioContext = (fields: Partial<PortfolioContextState>): void =>
  void stateStore.dispatch(setPortfolioRedux(fields));

/** The list of portfolios goes, too: the next screen that needs it asks for it. */
export const clearPortfolioContext = (): void => void stateStore.dispatch(clearPortfolioRedux());

export const setDraftTransactionAsset = (asset: PortfolioAsset): void =>
  void stateStore.dispatch(setDraftTransactionAssetRedux(asset));

export const clearDraftTransactionAsset = (): void => void stateStore.dispatch(clearDraftTransactionAssetRedux());

/** Closes the open portfolio; everything counts for all of them then. */
export const deselectPortfolio = (): void =>
  setPortfolioContext({
    portfolioId: undefined,
    portfolioName: undefined,
    portfolioType: undefined,
    accountId: undefined,
  });

export function usePortfolioContext() {
  return {
    totalPortfoliosData: useAppSelector(({ portfolioContext }) => portfolioContext.totalPortfoliosData),
    portfolioId: useAppSelector(({ portfolioContext }) => portfolioContext.portfolioId),
    portfolioName: useAppSelector(({ portfolioContext }) => portfolioContext.portfolioName),
    portfolioType: useAppSelector(({ portfolioContext }) => portfolioContext.portfolioType),
    accountId: useAppSelector(({ portfolioContext }) => portfolioContext.accountId),
    draftTransactionAsset: useAppSelector(({ portfolioContext }) => portfolioContext.draftTransactionAsset),
    setTotalPortfolioData,
    setPortfolioContext,
    clearPortfolioContext,
    setDraftTransactionAsset,
    clearDraftTransactionAsset,
  };
}
