/** The portfolio, account and asset that are open in the tracker, until the app ends. */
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

/** The current selection, for services. */
export const portfolioSelection = (): PortfolioContextState => stateStore.getState().portfolioContext;

export const setTotalPortfolioData = (totals: TotalPortfoliosData): void =>
  void stateStore.dispatch(setTotalPortfolioDataRedux(totals));

/** Fields that aren't given stay as they are. */
export const setPortfolioContext = (fields: Partial<PortfolioContextState>): void =>
  void stateStore.dispatch(setPortfolioRedux(fields));

/** Clears the list of portfolios, too: the next screen that needs it loads it. */
export const clearPortfolioContext = (): void => void stateStore.dispatch(clearPortfolioRedux());

export const setDraftTransactionAsset = (asset: PortfolioAsset): void =>
  void stateStore.dispatch(setDraftTransactionAssetRedux(asset));

export const clearDraftTransactionAsset = (): void => void stateStore.dispatch(clearDraftTransactionAssetRedux());

/** Closes the open portfolio: screens then show all of them together. */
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
