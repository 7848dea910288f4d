/*
 * Lists the routes of the quotes in the store and starts a swap with the one that is chosen. The
 * quotes pass two filters first: they must belong to the current wallet, and they must not be too
 * old to show. The hook at the end asks for new ones when they expire, and the rows follow the
 * store. A chosen route goes straight to startSwap, or first through a dialog if its loss is
 * critical.
 */
import { useState } from 'react';
import { ImageUri } from '#/assets/pictures';
import { numAdj } from '#/foundation/format/numbers';
import { toCoin } from '#/foundation/format/units';
import type { SwapQuotes, SwapRoute, SwapRouteToken } from '#/foundation/records/swap';
import { chainsExtraData } from '#/foundation/rules/tokens';
import { isSameWallet } from '#/foundation/rules/wallets';
import { useChain } from '#/foundation/services/useChain';
import { useCur } from '#/foundation/services/useCur';
import { useLang } from '#/foundation/services/useLang';
import { useUserWallet } from '#/foundation/services/useUserWallet';
import { useAppSelector } from '#/foundation/store/hooks';
import { showToast } from '#/foundation/toast';
import { fluent } from '#/i18n/fluent';
import { useTheme } from '#/ui/atoms/useTheme';
import { BaseModal } from '#/ui/dialogs/BaseModal';
import { MainContainer } from '#/ui/frame/MainContainer';
import { MainList } from '#/ui/lists/MainList';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { swapDefaultSlippage } from '../lib/defaults';
import { quoteAnalysis } from '../lib/quotes';
import { QuoteTimer } from '../quote/QuoteTimer';
import { routeRows } from '../quote/routeRows';
import { useExpiry, useSwapQuote } from '../quote/useSwapQuote';
import { startSwap } from '../run/swapRun';

/** All routes from one coin to the other, the best first. */
export default function SwapRoutes({ navigation }: ScreenProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { curSign: sign, curRate: rate } = useCur();
  const { allChains } = useChain();
  const { walletDetail } = useUserWallet();
  // Read from the store and not from the route's parameters, so fresh quotes replace the rows
  // while the screen is open.
  const stored = useAppSelector(({ swapService }) => swapService.quotes);
  // Routes for another wallet have other addresses.
  const quotes = stored && walletDetail && isSameWallet(stored.wallet, walletDetail) ? stored : undefined;
  // The value of asking selects the loader: "first" gives the full one and "again" the soft one.
  const { asking, isOver, refresh } = useRequotes(quotes);
  // The critical route that waits for the user's decision. Its presence opens the dialog, so
  // clearing it is the way to close the dialog.
  const [doubtful, setDoubtful] = useState<SwapRoute>();

  const { Swap, in_progress, To, Confirm, Cancel, rate_warning, swap_rate_warning_note, swap_routes } = langText;
  // Reached both from a row and from the dialog. It clears the doubtful route first, so the dialog
  // closes whatever happens next, even if the quotes are gone by then.
  const proceed = (route: SwapRoute) => {
    setDoubtful(undefined);
    if (!quotes) return;
    // A refused start keeps the user on the list and explains itself with a short message that a
    // swap is in progress.
    if (startSwap({ ...quotes, route })) Navigation.goToSwapStatus(navigation);
    else showToast(fluent(`${Swap} ${in_progress}`));
  };

  const best = quotes?.routes[0];
  // Takes two lookups: the chain's id finds the chain, and that chain's chainValueForMob finds the
  // extra data with the symbol. A chain missing from either gives undefined and no error.
  const chainOf = ({ chainId }: SwapRouteToken) => chainsExtraData[allChains[chainId]?.chainValueForMob ?? -1]?.symbol;
  // The subheading compares these two: equal symbols mean a swap within one chain, which is then
  // named once, and different ones are both named. Without a best route both are undefined, and
  // only the amount is shown.
  const [from, to] = best ? [chainOf(best.fromToken), chainOf(best.toToken)] : [];
  // The route holds its amount in the token's smallest unit, so it is converted with the decimals:
  // 1500000 at 6 decimals is 1.5 coins.
  const amount = `${quotes?.fromToken.symbol.toUpperCase() ?? ''} ${numAdj.c(toCoin(best?.fromAmount, best?.fromToken.decimals))}`;
  return (
    <MainContainer
      topBar="default"
      footerBarSelection="wallet"
      loading={asking === 'first'}
      loadingSoft={asking === 'again'}
      headingBar={{
        leftIcon: ImageUri.backIcon,
        leftAction: () => Navigation.goToBack(navigation),
        prefixHeading: Swap,
        mainHeading: swap_routes,
        subHeading: best ? `${amount} | ${from === to ? `${from} ${Swap}` : `${from} ${To} ${to}`}` : amount,
        rightElement: <QuoteTimer quotes={quotes} onPress={refresh} />,
      }}
      content={
        <>
          <MainList
            testId="routes"
            showSearch={false}
            list={
              quotes && !isOver
                ? quotes.routes.flatMap((route, index) =>
                    routeRows({
                      route,
                      toToken: quotes.toToken,
                      chain: allChains[route.toToken.chainId],
                      cur: { sign, rate },
                      colors,
                      isFirst: index === 0,
                      // Only a critical loss asks for confirmation here. Any other route starts at
                      // the first press, so this check is what stands between a bad rate and the
                      // swap.
                      choose: () => (quoteAnalysis(route).isCritical ? setDoubtful(route) : proceed(route)),
                    }),
                  )
                : []
            }
          />
          <BaseModal
            colors={colors}
            isVisibleModal={Boolean(doubtful)}
            icon={ImageUri.priorityHighIcon}
            title={`${rate_warning} ${doubtful ? quoteAnalysis(doubtful).lossText : ''}`}
            description={swap_rate_warning_note}
            positive={Confirm}
            onPressPositive={() => doubtful && proceed(doubtful)}
            negative={Cancel}
            onPressNegative={() => setDoubtful(undefined)}
          />
        </>
      }
    />
  );
}

/** Refreshes the routes while the screen is in front. */
function useRequotes(quotes: SwapQuotes | undefined) {
  // Expiry has two stages: isExpired makes a new request due, while isOver empties the list. The
  // function expire is handed out as refresh, so a press on the timer uses the same path as expiry
  // and needs no request of its own.
  const { isExpired, isOver, expire: refresh } = useExpiry(quotes);
  const best = quotes?.routes[0];
  // Turns the stored quotes back into a request. The fields after the spread override those of the
  // quotes, and the amount is taken from the best route, converted to coins, so the same sum is
  // asked for again. Without quotes or routes there is no question.
  const question = quotes &&
    best && {
      ...quotes,
      amount: toCoin(best.fromAmount, best.fromToken.decimals),
      toQuote: false,
      isMax: false,
      slippage: swapDefaultSlippage,
    };
  // The request is tied to expiry by isDue, so quotes that are still valid are not asked for
  // again.
  const asking = useSwapQuote({ question, isDue: isExpired, pause: 0 });
  // During the first request, the old routes stay visible under the loader.
  return { asking, isOver: isOver && asking !== 'first', refresh };
}
