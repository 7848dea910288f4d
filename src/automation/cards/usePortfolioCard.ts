/*
 * Builds a card's props from the cached settings, the coin data and the analysis of the portfolio.
 * The hooks run once per render and return a plain function, so a list can call it for each row
 * without breaking the rules of hooks.
 */
import { numAdj } from '#/foundation/format/numbers';
import { unknown } from '#/foundation/format/worth';
import { useCur } from '#/foundation/services/useCur';
import { useLang } from '#/foundation/services/useLang';
import type { StackNavigation } from '#/ui/navigation/screens';
import type { useParvanta } from '../data/useParvanta';
import { usePVcache } from '../data/usePVcache';
import type { PVCardProps } from './cardProps';
import { useCardWidth } from './useCardWidth';

/** Props for the card of a portfolio, in the list and on its own screen. */
export function usePortfolioCard({ analysePortData, exchDetails, tradeToggle }: ReturnType<typeof useParvanta>) {
  const { langText } = useLang();
  const { curSign, curRate } = useCur();
  const { portfolioData, coinsetBacktest, tokensData } = usePVcache();
  const titleWidth = useCardWidth();
  return (portfolio: { portId: string; walletAddress: string; navigation: StackNavigation }): PVCardProps => {
    const { portId, walletAddress } = portfolio;
    // Undefined if nothing is cached for this wallet or ID. The card then keeps its title, but
    // gets no label text or switch action, and its value reads "_".
    const settings = portfolioData[walletAddress]?.portfolios[portId];
    const { totalBalance, apiError, labelText, labelAction, coinsData, backtestData, isGaining } =
      analysePortData(portfolio);
    // A balance of 200 at a rate of 0.9 is formatted as 180. Without coin data, a placeholder
    // replaces the number.
    const total = tokensData.data ? numAdj.c(totalBalance * curRate) : unknown;
    return {
      tileText: `${langText.Portfolio}: ${portId}`,
      leftIcon: exchDetails(settings?.exchId).logo,
      coinsList: settings?.lst,
      tokens: tokensData.data,
      coinsData,
      backtestData,
      isPastComing: coinsetBacktest.data === undefined,
      isGaining,
      labelText: settings && labelText,
      labelAction,
      curSign,
      curRate,
      titleWidth,
      rightText: `${curSign} ${apiError || !settings ? '_' : total}`,
      tradeState: Boolean(settings?.rb),
      rightIconAction: settings && (() => void tradeToggle({ portId, walletAddress })),
      textStrings: { sold: langText.Sold, bought: langText.Bought },
    };
  };
}
