/*
 * Shows the current wallet's portfolios from the cache as cards, and loads them again whenever the
 * screen gains focus or the wallet or its auth token changes. The load writes no list into this
 * component: getAll reports only success or failure here, and the cards come from usePVcache under
 * the wallet's address. A failed load is handed to useAskAgain for quiet repeats and, if the cache
 * has nothing for the wallet, also offers a retry button. An empty list leads to the build button,
 * which takes part in the tour.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { useLang } from '#/foundation/services/useLang';
import { useAppSelector } from '#/foundation/store/hooks';
import { fluent } from '#/i18n/fluent';
import { reportOrders } from '#/send/paidOrders';
import { GenericText } from '#/ui/atoms/GenericText';
import { MainButton } from '#/ui/atoms/MainButton';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { useBackControl } from '#/ui/inputs/useBackControl';
import { Navigation } from '#/ui/navigation/Navigation';
import { useFocused } from '#/ui/navigation/ScreenNavigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { useAskAgain } from '#/ui/navigation/useAskAgain';
import { useTutorial } from '#/ui/tours/useTutorial';
import { PVCard } from '../cards/PVCard';
import { usePortfolioCard } from '../cards/usePortfolioCard';
import { orderKind } from '../data/payment';
import { passTourStep } from '../data/tour';
import { useParvanta } from '../data/useParvanta';
import { usePVcache } from '../data/usePVcache';

/**
 * Changes of focus, token or address within this time clear the timer and start it anew, so a
 * burst of them ends in one load.
 */
const settleMs = 100;
/**
 * One name for three uses: the button's test id, its registration with the tutorial and the step
 * passed in build. They have to stay equal for the tour to find its button.
 */
const buildStep = 'parvanta_build_portfolio';

/** The automated portfolios of the current wallet, each with its value and its switch. */
export default function PVPortfolios({ navigation }: ScreenProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const focused = useFocused();
  const walletAddress = useAppSelector(({ userWallet }) => userWallet.walletDetail?.addressEVM ?? '');
  const authToken = useAppSelector(({ userWallet }) => userWallet.authToken);
  const { portfolioData } = usePVcache();
  const service = useParvanta();
  const { getAll, isLoading, isSwitching } = service;
  const cardOf = usePortfolioCard(service);
  const [hasFailed, setFailed] = useState(false);
  const load = async (isQuiet = false) => setFailed(!(await getAll({ walletAddress, isQuiet })));
  // As an effect event it calls the load of the latest render, with the current address, without
  // being a dependency that would restart the timer on each render.
  const begin = useEffectEvent(() => void load());
  useEffect(() => {
    if (!focused) return undefined;
    const timer = setTimeout(() => begin(), settleMs);
    return () => clearTimeout(timer);
  }, [focused, authToken, walletAddress]);
  // These repeats are quiet, unlike the load on focus and the one behind the retry button.
  useAskAgain(hasFailed, () => load(true));

  // Repeat reports of payments that have failed earlier.
  useEffect(() => {
    // A failure is only logged, and the next focus tries again.
    if (focused) reportOrders(orderKind).catch(console.debug);
  }, [focused]);

  const [loadStarted, setLoadStarted] = useState(false);
  // Setting state while rendering is allowed here because the condition turns false at once. The
  // flag keeps the retry button away during the wait before the first load, when nothing is
  // loading and nothing is cached yet.
  if (isLoading && !loadStarted) setLoadStarted(true);
  // Undefined means that the cache has no list for this wallet, an empty object that the list is
  // known to be empty. Both give no ids, so the build and retry buttons below must test portfolios
  // as well.
  const portfolios = portfolioData[walletAddress]?.portfolios;
  const ids = Object.keys(portfolios ?? {});
  // Fixed at the first render, so the tour stays chosen when portfolios arrive later.
  const [isFirst] = useState(ids.length === 0);
  const { tutorialRegister } = useTutorial({ tourId: isFirst ? 'parvanta' : undefined });
  const leave = () => Navigation.goToAppScreen(navigation);
  useBackControl({ customBackNav: leave });
  const build = () => {
    // Only this button moves the tour on; add opens the same screen without touching it.
    passTourStep(buildStep);
    Navigation.goToPVCoinsets(navigation);
  };
  const add = {
    text: fluent(`${langText.Add} ${langText.Portfolio}`),
    testId: 'parvanta_add_portfolio',
    action: () => Navigation.goToPVCoinsets(navigation),
  };
  const again = {
    text: langText.Retry,
    testId: 'parvanta_load_again',
    action: () => void load(),
  };

  return (
    <MainContainer
      topBar="placeholder"
      footerBarSelection="apps"
      loading={isSwitching}
      loadingSoft={isLoading}
      headingBar={{
        leftIcon: ImageUri.closeIcon,
        leftAction: leave,
        mainHeading: [{ text: 'Parvanta by' }, { text: 'Zemra', color: colors.newThemeColor }],
        subHeading: langText.parvanta_tool_note,
        background: { color1: colors.newThemeColor, color2: colors.newThemeBG },
      }}
      content={
        <>
          {ids.map((portId) => (
            <PVCard
              key={portId}
              testId={portId}
              {...cardOf({ portId, walletAddress, navigation })}
              onPress={() => Navigation.goToPVPortDetails(navigation, { portId, walletAddress })}
            />
          ))}
          {/* Only if the server has confirmed that there are none. */}
          {portfolios && ids.length === 0 && !isLoading && (
            <View style={{ width: '70%', height: 400, alignItems: 'center', justifyContent: 'center' }}>
              <GenericText text={langText.Grow} fontSize={44} fontWeight="800" />
              <MainButton
                solid
                buttonWidth={100}
                text={langText.port_add_note}
                testID={buildStep}
                onPress={build}
                onLayout={(event) => tutorialRegister(buildStep, event)}
              />
            </View>
          )}
        </>
      }
      footerButtons={{
        main: ids.length > 0 ? add : undefined,
        light: loadStarted && !isLoading && !portfolios ? again : undefined,
      }}
    />
  );
}
