/*
 * Shows the total value and chart of the wallet's metals, the paying wallet, and one card for each
 * metal. `useLoads` starts the requests, whose results reach the screen through the store and not
 * as return values, so cached pools can be drawn while a reload runs. `portfolioOf` and `stableOf`
 * derive the figures from these pools. Opening a card stores the pool and its token, then
 * navigates.
 */
import { useMemo } from 'react';
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { unknown } from '#/foundation/format/worth';
import type { CommodityPool } from '#/foundation/records/pools';
import { useCur } from '#/foundation/services/useCur';
import { useLang } from '#/foundation/services/useLang';
import { useUserToken } from '#/foundation/services/useUserToken';
import { useAppSelector } from '#/foundation/store/hooks';
import { fluent } from '#/i18n/fluent';
import { useOutcomes } from '#/send/useOutcomes';
import { useTopupModal } from '#/swap/useTopupModal';
import { useTheme } from '#/ui/atoms/useTheme';
import { BalanceChart } from '#/ui/charts/BalanceChart';
import { MainContainer } from '#/ui/frame/MainContainer';
import { MainList } from '#/ui/lists/MainList';
import { useModuleMaintenance } from '#/ui/lists/useModuleMaintenance';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { useVisitAnswer } from '#/ui/navigation/useVisitAnswer';
import { useTutorial } from '#/ui/tours/useTutorial';
import { useWalletBanner } from '#/wallet/useWalletBanner';
import { amountText } from '../cards/amounts';
import { PoolCard } from '../cards/PoolCard';
import { WalletRow } from '../cards/WalletRow';
import { useFendox } from '../data/useFendox';
import { commodityOf, portfolioOf, stableOf } from '../lib/pools';

/**
 * Stands in for an empty chart: two equal points make a level line.
 */
const flat = [0, 0];

/** Start screen for gold and silver: the portfolio and the metals that can be traded. */
export default function Fendox({ navigation }: ScreenProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { curSign, curRate } = useCur();
  const { maintenanceBanner } = useModuleMaintenance('fendox');
  const { userCommodityListActive, setSelectedToken } = useUserToken();
  const { allActivePools, allActivePoolList, setSelectedPool } = useFendox();
  // Called here for its requests; the pools themselves come from `useFendox` above, which reads
  // the same store.
  const { isLoading, hasFailed } = useLoads();

  // `value` is undefined as long as the balance of one metal is unknown, so the total never passes
  // off a partial sum as the whole.
  const { value, chart } = useMemo(
    () => portfolioOf(allActivePoolList, userCommodityListActive),
    [allActivePoolList, userCommodityListActive],
  );
  // Undefined until pools are loaded; the wallet row then shows the text for an unknown balance.
  const stable = useMemo(() => stableOf(allActivePools), [allActivePools]);
  // The wallet selector and the top-up modal share one popup slot, in which the selector comes
  // first. The wallet row toggles it by passing the opposite of its present state.
  const { walletRollup, setRollupPopupOpen } = useWalletBanner({ limitAddressType: 'EVM' });
  const { topupModal, topupModalVisibility } = useTopupModal({ navigation, selectedToken: stable });

  // The details route gets no parameters and reads the selected pool from the store, so the
  // selection has to come before the navigation.
  const open = (pool: CommodityPool) => {
    setSelectedPool(pool);
    setSelectedToken(commodityOf(pool, userCommodityListActive));
    Navigation.goToFendoxDetails(navigation);
  };
  const { tutorialRegister } = useTutorial({ tourId: 'fendox' });

  // The notice of a failure appears only if there are no pools at all; after a failed reload the
  // earlier cards stay. Each card stands for the first pool of its group, and only the first card
  // registers with the tour.
  return (
    <MainContainer
      topBar="placeholder"
      footerBarSelection="apps"
      loadingSoft={isLoading}
      headingBar={{
        leftIcon: ImageUri.closeIcon,
        leftAction: () => Navigation.goToBack(navigation),
        mainHeading: [{ text: 'Fendox by' }, { text: 'Zemra', color: colors.newThemeColor }],
        subHeading: langText.trade_gold_silver_note,
        background: { image: ImageUri.fendoxBackground, color1: colors.newThemeColor },
      }}
      bannerContent={maintenanceBanner}
      popupRollup={walletRollup ?? topupModal}
      content={
        <>
          <View style={{ marginBottom: 16 }}>
            <BalanceChart
              valueUSD={value}
              chartPoints={chart.length > 0 ? chart : flat}
              smallText={fluent(`${langText.Total} ${langText.Portfolio} ${langText.Value}`)}
              curRate={curRate}
              curSign={curSign}
            />
          </View>
          <WalletRow
            balance={stable ? amountText({ symbol: stable.symbol, balance: stable.bal }) : unknown}
            switchWallet={() => setRollupPopupOpen(!walletRollup)}
            topUp={() => topupModalVisibility(true)}
            tutorialRegister={tutorialRegister}
          />
          {hasFailed && allActivePools.length === 0 && <MainList list={[{ t2: langText.Unavailable }]} />}
          {allActivePoolList.map(({ pools: [pool] }, index) =>
            pool ? (
              <PoolCard
                key={pool.contract}
                pool={pool}
                open={() => open(pool)}
                onLayout={index === 0 ? (event) => tutorialRegister('fendox_standard_selector', event) : undefined}
              />
            ) : null,
          )}
        </>
      }
    />
  );
}

/** Reloads when the screen comes to the front, when the wallet changes, and when a payment has finished. */
function useLoads() {
  // Serves as the key of the load below, so a change of address counts as a new question.
  const owner = useAppSelector(({ userWallet }) => userWallet.walletDetail?.addressEVM);
  const { getPoolsInfo } = useFendox();
  // `getPoolsInfo` returns false if something can't be read. `|| undefined` turns that into a
  // missing answer, as `usePoolBalance` does too.
  const { isLoading, hasFailed, load } = useVisitAnswer(`${owner}`, async () => (await getPoolsInfo()) || undefined);
  // `void` drops the promise, as nothing here waits for the reload; its progress shows in
  // `isLoading`.
  useOutcomes(() => void load());
  return { isLoading, hasFailed };
}
