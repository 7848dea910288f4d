/*
 * Decides by which id the history of a coin is narrowed. Custom portfolios use the id of the
 * holding, which is looked up in the portfolio's assets if only the coin is known. Imported ones
 * use the account of the given asset, and other cases leave both ids out.
 */
import { CUSTOM_PORTFOLIO_TYPE, IMPORTED_PORTFOLIO_TYPE } from '#/foundation/constants';
import { useVisitAnswer } from '#/ui/navigation/useVisitAnswer';
import { findAssetByCoinId } from '../lib/portfolioDisplay';
import { usePortfolioAPI } from './usePortfolioAPI';
import { usePortfolioContext } from './usePortfolioContext';
import { usePortfolioHistory, type PortfolioHistoryOptions } from './usePortfolioHistory';

type Coin = Pick<PortfolioHistoryOptions, 'navigation' | 'asset' | 'tokenId' | 'tabs'>;

/** The transactions of a coin in the open portfolio, or in all. */
export function useCoinTransactions({ asset, tokenId, ...options }: Coin) {
  const { portfolioId, portfolioType } = usePortfolioContext();
  const { getPortfolioAssetsAPI } = usePortfolioAPI();
  const isCustom = portfolioType === CUSTOM_PORTFOLIO_TYPE;
  // From the list of coins, this opens without an asset.
  const { answer } = useVisitAnswer(
    isCustom && portfolioId && tokenId && !asset ? `asset of ${tokenId} in ${portfolioId}` : undefined,
    () => getPortfolioAssetsAPI({ portfolioId, type: portfolioType }),
    { isLasting: true },
  );
  // Before the answer, or if no question was needed, the search runs over an empty list.
  const found = findAssetByCoinId(answer?.portfolioAssets ?? [], tokenId);
  // Called on each render, also while the lookup is pending. The holding's id is then still
  // undefined and arrives with a later render.
  return usePortfolioHistory({
    ...options,
    asset,
    tokenId,
    portfolioId,
    portfolioAssetId: isCustom ? (asset ?? found)?.id : undefined,
    accountId: portfolioType === IMPORTED_PORTFOLIO_TYPE ? asset?.accountId?.id : undefined,
  });
}
