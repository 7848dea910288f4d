/*
 * Follows one swap from confirmation to its end. The run lives in the store and is changed by the
 * functions of swapRun; this screen draws its steps and headline and offers the one main action
 * that suits its state. It also reports when the run is seen and when the screen is left. A retry
 * may first need an answer in a dialog, and a clock redraws the headline while the run is moving.
 */
import { useEffect, useState } from 'react';
import { ImageUri } from '#/assets/pictures';
import { goToSwapStatus } from '#/foundation/browser';
import { useChain } from '#/foundation/services/useChain';
import { useCur } from '#/foundation/services/useCur';
import { useLang } from '#/foundation/services/useLang';
import { useAppSelector } from '#/foundation/store/hooks';
import { fluent } from '#/i18n/fluent';
import { useTheme } from '#/ui/atoms/useTheme';
import { BaseModal } from '#/ui/dialogs/BaseModal';
import type { footerButtonType } from '#/ui/frame/FooterButtons';
import { MainContainer } from '#/ui/frame/MainContainer';
import { useBackControl } from '#/ui/inputs/useBackControl';
import { MainList } from '#/ui/lists/MainList';
import { Navigation } from '#/ui/navigation/Navigation';
import { useFocused } from '#/ui/navigation/ScreenNavigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { headlineOf } from '../lib/headline';
import { isLowOnGas } from '../lib/run';
import { spentNote } from '../lib/spent';
import { QuoteTimer } from '../quote/QuoteTimer';
import { stepRows } from '../run/stepRows';
import { checkGasAgain, confirmSwap, leaveSwap, retrySwap, seeSwap } from '../run/swapRun';

/** Where a swap is confirmed, followed and closed. It goes on without this screen. */
export default function SwapStatus({ navigation }: ScreenProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { curISO: iso, curRate: rate } = useCur();
  const { allChains } = useChain();
  const run = useAppSelector(({ swapService }) => swapService.run);
  const swapInProgress = useAppSelector(({ swapService }) => swapService.swapInProgress);
  const quotes = useAppSelector(({ swapService }) => swapService.quotes);
  const focused = useFocused();
  // The note shown in the retry dialog. Undefined keeps the dialog closed.
  const [question, setQuestion] = useState<string>();

  const isRefused = run?.state === 'refused';
  // Listing the run as a dependency repeats this for each change of it, so what happens while the
  // user watches counts as seen.
  useEffect(() => {
    // Without this check, a refused run would call goBack while another screen is in front, and
    // changes would count as seen that the user has not looked at.
    if (!focused) return;
    if (isRefused) navigation.goBack();
    else seeSwap();
  }, [focused, isRefused, run, navigation]);
  // Runs whenever the screen comes to the front, for instance after the user fetched coins for gas
  // elsewhere. The run is left out of the dependencies, so its changes do not start another check.
  useEffect(() => {
    if (focused) void checkGasAgain();
  }, [focused]);
  // Returns leaveSwap as the cleanup without calling it. With no dependencies it runs when the
  // screen is removed, not when it merely loses the focus.
  useEffect(() => leaveSwap, []);

  const isMoving = run?.state === 'running' || run?.state === 'loading';
  // Ticks only for a visible, moving run, so a finished swap or a covered screen causes no
  // redraws.
  const now = useNow(focused && isMoving);
  // Once the swap is in progress, going back leads to the main screen and not to the form it came
  // from. The heading's icon and the back control share this function, so they cannot differ.
  const back = () => (swapInProgress ? Navigation.goToMain(navigation) : Navigation.goToBack(navigation));
  useBackControl({ customBackNav: back });

  const { Swap, Status, Track, Confirm, Cancel, Retry, Loading, Done, in_progress, Failed } = langText;
  const heading = {
    leftIcon: ImageUri.backIcon,
    leftAction: back,
    prefixHeading: Swap,
    mainHeading: fluent(`${Swap} ${Status}`),
  };
  // A link can open this screen without a swap.
  if (!run)
    return <MainContainer topBar="spaced" footerBarSelection="wallet" headingBar={heading} content={<MainList />} />;

  // If spentNote returns a text, the user must confirm it before the retry; with none, the retry
  // starts at once.
  const retry = () => {
    const note = spentNote(run, langText);
    if (note) setQuestion(note);
    else retrySwap();
  };
  const [first] = run.steps;
  // The current step can be sending while the run has another state than loading, so both are
  // checked. A step without a status yet does not count as busy.
  const isBusy = run.state === 'loading' || run.statuses[run.current]?.status === 'SENDING';
  // The order matters. Busy comes first, so no action is offered while a step is sending, whatever
  // the run's state is. The last line catches the rest, such as a running swap between two
  // sendings.
  const button = (): footerButtonType => {
    if (isBusy) return { text: fluent(`${Loading} ${Swap}...`), disabled: true };
    if (run.state === 'done') return { text: Done, action: () => Navigation.goToMain(navigation) };
    if (run.state === 'failed') return { text: Retry, action: retry };
    // Too little gas blocks the confirmation.
    if (run.state === 'ready') return { text: Confirm, disabled: isLowOnGas(run), action: () => void confirmSwap() };
    return { text: `${in_progress}...`, disabled: true };
  };
  // Only the first step is looked at, and only two protocols qualify. The button below also needs
  // a swapId, so it stays away until there is an id to follow.
  const isTracked = swapInProgress && (first?.protocol === 'change now' || first?.protocol === 'letsexchange');
  const { protocol = '', swapId = '' } = first ?? {};
  return (
    <MainContainer
      topBar="spaced"
      footerBarSelection="wallet"
      loadingSoft={run.state === 'loading'}
      headingBar={{
        ...heading,
        subHeading: headlineOf(run, langText, now),
        rightElement:
          swapInProgress || run.state === 'done' ? undefined : (
            <QuoteTimer quotes={quotes} onPress={() => Navigation.goToBack(navigation)} />
          ),
      }}
      content={
        <>
          <MainList
            testId="swap_steps"
            listTestId="swap_steps"
            showSearch={false}
            list={stepRows({ run, allChains, cur: { iso, rate }, colors, langText })}
          />
          <BaseModal
            colors={colors}
            isVisibleModal={question !== undefined}
            icon={ImageUri.priorityHighIcon}
            title={fluent(`${Swap} ${Failed}`)}
            description={question}
            positive={Confirm}
            onPressPositive={() => {
              // Closes the dialog before the retry, so it does not cover the run that starts
              // again.
              setQuestion(undefined);
              retrySwap();
            }}
            negative={Cancel}
            onPressNegative={() => setQuestion(undefined)}
          />
        </>
      }
      footerButtons={{
        light:
          isTracked && swapId
            ? { text: fluent(`${Track} ${Swap}`), action: () => goToSwapStatus({ protocol, swapId }) }
            : undefined,
        main: { testId: 'swap_action', ...button() },
      }}
    />
  );
}

/** The current time, updated every 5 seconds while running. */
function useNow(isRunning: boolean): number {
  // Date.now is passed as a function, so React calls it for the first render only.
  const [now, setNow] = useState(Date.now);
  useEffect(() => {
    if (!isRunning) return undefined;
    const renew = () => setNow(Date.now());
    // Needed after a pause: the stored time may be minutes old, and the timer alone would correct
    // it only 5 seconds later.
    renew();
    const timer = setInterval(renew, 5000);
    // Stops the timer when the run stops, the focus goes or the screen is removed. The last time
    // is kept until the clock starts again.
    return () => clearInterval(timer);
  }, [isRunning]);
  return now;
}
