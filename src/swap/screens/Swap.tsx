/*
 * Draws the form for swapping one coin for another and decides when the swap may start. The form
 * hook holds the pair, the quotes and the slippage; the first route of the quotes is the one that
 * is judged, shown and started. A press on the main button hands the quotes with that route to
 * startSwap, and the status screen opens only if that reports success. While an earlier run blocks
 * a new one, the buttons name it and lead to its status instead.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { useLang } from '#/foundation/services/useLang';
import { useAppSelector } from '#/foundation/store/hooks';
import { fluent } from '#/i18n/fluent';
import { DividerLine } from '#/ui/atoms/DividerLine';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { LossWarnings } from '../form/LossWarnings';
import { SwapDetails } from '../form/SwapDetails';
import { SwapPairButtons } from '../form/SwapPairButtons';
import { SwapPopupRollup } from '../form/SwapPopupRollup';
import { useSwapForm } from '../form/useSwapForm';
import { useTokenRows } from '../form/useTokenRows';
import { quoteAnalysis } from '../lib/quotes';
import { blocksNewSwap } from '../lib/run';
import { QuoteTimer } from '../quote/QuoteTimer';
import { startSwap } from '../run/swapRun';

/** The swap form: two coins, an amount and the best route. */
export default function Swap({ navigation }: ScreenProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  // One flag drives three things: it disables the start, changes the main button's text and turns
  // the second button into a way to the running swap.
  const isWaiting = useAppSelector(({ swapService }) => blocksNewSwap(swapService.run));
  const form = useSwapForm();
  const { fromToken, toToken, quotes, slippage } = form;
  const rows = useTokenRows(form);
  const [expanded, setExpanded] = useState(false);
  // Holds the question of the quotes whose loss the user accepted, not a plain yes. If the quotes
  // then answer another question, the acceptance lapses without a reset, while a refreshed quote
  // for the same question keeps it.
  const [accepted, setAccepted] = useState<string>();
  // Undefined means that the popup is closed. A number opens it, even 0, and is the draft being
  // edited, so the form's own slippage stays as it was until the popup sets it.
  const [tempSlippage, setTempSlippage] = useState<number>();

  // Undefined both without quotes and with an empty list of routes, so the code below needs just
  // one check for the two cases.
  const route = quotes?.routes[0];
  // The first test matters when there are no quotes: both sides would be undefined, and the
  // comparison alone would count as accepted.
  const isAccepted = accepted !== undefined && accepted === quotes?.question;
  // Every condition must hold. A missing gas cost becomes NaN, and NaN > 0 is false, so a route
  // without a known cost cannot start, nor can one with a cost of 0. A cost of "1.20" passes. A
  // route with a low rate needs the acceptance as well; others skip it.
  const isReady =
    route !== undefined &&
    Number(route.gasCostUSD) > 0 &&
    !form.isPending &&
    !quotes?.isShort &&
    !isWaiting &&
    (isAccepted || !quoteAnalysis(route).isLow);
  const openStatus = () => Navigation.goToSwapStatus(navigation);

  const { Swap: swap, in_progress, Low, Balance, Status, swap_routes } = langText;
  const action = quotes?.isShort ? fluent(`${Low} # ${Balance}`, quotes.fromToken.symbol) : swap;
  return (
    <MainContainer
      topBar="default"
      footerBarSelection="wallet"
      loadingSoft={form.loadingQuote}
      headingBar={{
        leftIcon: ImageUri.backIcon,
        leftAction: () => Navigation.goToBack(navigation),
        mainHeading: swap,
        rightElement: <QuoteTimer quotes={form.isPending ? undefined : quotes} onPress={form.refreshQuote} />,
      }}
      content={
        <>
          <SwapPairButtons colors={colors} langText={langText} switchTokens={form.switchTokens} {...rows} />
          {route && (
            <LossWarnings
              route={route}
              isAccepted={isAccepted}
              accept={(isOn) => setAccepted(isOn ? quotes?.question : undefined)}
            />
          )}
          <View style={{ width: '100%', marginVertical: 12 }}>
            <DividerLine
              colors={colors}
              width="85%"
              expanded={expanded}
              onPress={() => setExpanded(!expanded)}
              testID="swap_details_toggle"
            />
          </View>
          {expanded && fromToken && toToken && (
            <SwapDetails
              fromToken={fromToken}
              toToken={toToken}
              route={route}
              slippage={slippage}
              editSlippage={() => setTempSlippage(slippage)}
            />
          )}
        </>
      }
      footerButtons={{
        main: {
          text: isWaiting ? fluent(`${swap} ${in_progress}`) : action,
          testId: 'swap_start',
          disabled: !isReady,
          // The chosen route is added to the quotes it came from, so the run gets the wallet and
          // tokens that the route was made for. If startSwap declines, the user stays on the form.
          action: () => {
            if (quotes && route && startSwap({ ...quotes, route })) openStatus();
          },
        },
        light: isWaiting
          ? { text: fluent(`${swap} ${Status}`), testId: 'swap_status', action: openStatus }
          : isReady
            ? { text: swap_routes, testId: 'swap_routes', action: () => Navigation.goToSwapRoutes(navigation) }
            : undefined,
      }}
      popupRollup={
        tempSlippage === undefined
          ? undefined
          : SwapPopupRollup({
              colors,
              langText,
              // Dropping the draft is what closes the popup, since popupRollup is undefined
              // without it.
              setSlippagePopupOpen: () => setTempSlippage(undefined),
              tempSlippage,
              setTempSlippage,
              setSelectedSlippage: form.setSlippage,
            })
      }
    />
  );
}
