/*
 * Shows the pool that is selected in the store, with its price, chart, balance, four actions and
 * history. The route carries no pool, so one must be selected before the screen opens; without one
 * it still renders, with disabled buttons and placeholders. `commodityOf` joins the pool with the
 * wallet's own token record, and that token drives the chart, the history, and sending and
 * receiving. `useTour` wraps the buttons so that the guided tour can follow the presses.
 */
import { useMemo } from 'react';
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { tokenPricePoints } from '#/foundation/rules/tokens';
import { useLang } from '#/foundation/services/useLang';
import { useUserToken } from '#/foundation/services/useUserToken';
import { figure } from '#/ui/atoms/figure';
import { GenericText } from '#/ui/atoms/GenericText';
import { Icon } from '#/ui/atoms/Icon';
import { MiddleButtons, type MiddleButton } from '#/ui/atoms/MiddleButtons';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { Navigation } from '#/ui/navigation/Navigation';
import { useFocused } from '#/ui/navigation/ScreenNavigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { useTutorial } from '#/ui/tours/useTutorial';
import { useTutorialData } from '#/ui/tours/useTutorialData';
import { useHistory } from '#/wallet/useHistory';
import { MetalCard, metalPicture } from '../cards/MetalCard';
import { PriceChart } from '../cards/PriceChart';
import { useMoney } from '../cards/useMoney';
import { useFendox } from '../data/useFendox';
import { usePoolBalance } from '../data/usePoolBalance';
import { commodityOf, priceOf } from '../lib/pools';

/** Details of a metal: price, balance, actions and history. */
export default function FendoxDetails({ navigation }: ScreenProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const money = useMoney();
  const focused = useFocused();
  const { selectedPool: pool } = useFendox();
  const { userCommodityListActive, setSelectedToken } = useUserToken();
  // `commodityOf` builds a new object on each call. The memo keeps the same one between renders
  // until the pool or the wallet's list changes, so the history hook isn't handed a new token each
  // time.
  const token = useMemo(() => pool && commodityOf(pool, userCommodityListActive), [pool, userCommodityListActive]);
  // Called for its effect: the reloaded balances come back through the store as a new
  // `selectedPool`. Its loading flag goes unused, as the indicator below follows the history.
  usePoolBalance();
  // `focused` changes as the screen comes to the front or leaves it, which gives the history a new
  // reset value.
  const { historyList, historyRefresh, loadingHistory } = useHistory({
    selectedToken: token,
    getAllPoolsHistory: true,
    historyResetParameter: focused,
  });

  // The empty object lets the destructuring work without a pool; both tokens are then undefined.
  const { commodityTokenDetails: metal, stableTokenDetails: stable } = pool ?? {};
  // Blocks all four actions until a metal with a symbol is there.
  const disabled = !metal?.symbol;
  // The pool's price, or its sell rate if the price is 0 or missing.
  const price = pool ? priceOf(pool) : 0;
  /** Selects this metal first: the other screens show the selected token. */
  const withToken = (open: (stack: typeof navigation) => void) => () => {
    // Without a pool there is no token, and the earlier selection stays.
    if (token) setSelectedToken(token);
    open(navigation);
  };
  // The `testId` of a button is also the id of its tour step, which `useTour` compares. Changing
  // one here without the tour's step would stop the tour from advancing on that press.
  const buttons: MiddleButton[] = [
    {
      text: langText.Buy,
      icon: ImageUri.addIcon,
      iconBG: colors.greenText,
      testId: 'buy_fendox',
      disabled,
      // Only the side travels with the route. Unlike sending and receiving, this doesn't set the
      // selected token.
      action: () => Navigation.goToFendoxTrade(navigation, { side: 'buy' }),
    },
    {
      text: langText.Sell,
      icon: ImageUri.minusIcon,
      iconBG: colors.redText,
      testId: 'sell_fendox',
      disabled,
      action: () => Navigation.goToFendoxTrade(navigation, { side: 'sell' }),
    },
    {
      text: langText.Send,
      icon: ImageUri.arrowUpward,
      iconBG: colors.primaryText,
      testId: 'send_fendox',
      disabled,
      action: withToken(Navigation.goToSendToken),
    },
    {
      text: langText.Receive,
      icon: ImageUri.arrowDownward,
      iconBG: colors.primaryText,
      testId: 'receive_fendox',
      disabled,
      action: withToken(Navigation.goToReceiveToken),
    },
  ];
  // `withTour` is applied to each button just before rendering, so the list above stays free of
  // tour logic.
  const { withTour, register } = useTour();

  // The history is drawn only once there is a token, and the heading shows "_" until the metal has
  // a name.
  return (
    <MainContainer
      topBar="placeholder"
      footerBarSelection="apps"
      loadingSoft={loadingHistory}
      scrollRefresh={historyRefresh}
      headingBar={{
        leftIcon: ImageUri.backIcon,
        leftAction: () => Navigation.goToBack(navigation),
        prefixHeading: 'Fendox',
        mainHeading: metal?.name || '_',
      }}
      content={
        <>
          <MetalCard
            testId="pool"
            held={metal}
            stable={stable?.symbol}
            price={price}
            top={
              <View style={{ flexDirection: 'row', justifyContent: 'space-between' }}>
                <View style={{ justifyContent: 'space-between' }}>
                  <Icon image={metalPicture(metal?.symbol)} size={40} />
                  <GenericText
                    text={figure(money(price))}
                    color={colors.newThemeColor}
                    fontSize={30}
                    fontWeight="800"
                    testId="pool_price"
                  />
                </View>
                <PriceChart prices={tokenPricePoints(token, pool?.sellGraph)} width={200} height={80} gapVertical={8} />
              </View>
            }
          >
            <MiddleButtons
              buttons={buttons.map(withTour)}
              textColor={colors.primaryText}
              tintColor="#000000"
              register={register}
              style={{ width: '100%', marginBottom: 0 }}
            />
          </MetalCard>
          {token && historyList}
        </>
      }
    />
  );
}

/** During the guided tour, a press on the highlighted button also leads to the next step. */
function useTour() {
  const { tutorialRegister, tutorialNext } = useTutorial();
  const { isActive, currentTour, activeStep } = useTutorialData();
  // The same id that the start screen passes to `useTutorial`. During another tour the buttons
  // neither register nor advance it.
  const isRunning = isActive && currentTour?.id === 'fendox';
  return {
    register: isRunning ? tutorialRegister : undefined,
    // Returns a copy, so the button that was passed in keeps its own action.
    withTour: (button: MiddleButton): MiddleButton => ({
      ...button,
      // The tour moves on first and the button's action follows, since that action may leave this
      // screen. With the step "buy_fendox" active, a press on Buy advances the tour, while a press
      // on Sell only opens its screen.
      action: () => {
        if (isRunning && activeStep?.id === button.testId) tutorialNext();
        button.action?.();
      },
    }),
  };
}
