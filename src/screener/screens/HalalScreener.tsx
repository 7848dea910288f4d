/*
 * Shows the screened coins as the market tab, beside a tab that leads to the portfolio dashboard.
 * The rows, search setter, chain popup, top icons and loading state come from one
 * useCryptoInsightList call, and this screen hands them to the frame and the list. On mounting it
 * also reports outstanding screening payments, apart from the loading of the list.
 */
import { useEffect } from 'react';
import { ImageUri } from '#/assets/pictures';
import { CoinMarketAppName, PureviaAppName } from '#/foundation/constants';
import { useLang } from '#/foundation/services/useLang';
import { reportOrders } from '#/send/paidOrders';
import { MainContainer } from '#/ui/frame/MainContainer';
import { MainList } from '#/ui/lists/MainList';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { useTutorial } from '#/ui/tours/useTutorial';
import { HalalScreenerTabs } from '../cards/HalalScreenerTabs';
import { useLeave } from '../cards/useLeave';
import { useCryptoInsightList } from '../coins/useCryptoInsightList';

/** All screened coins with their verdicts. */
export default function HalalScreener({ navigation, route }: ScreenProps<'HALAL_SCREENER'>) {
  const { langText } = useLang();
  // The register function is handed to MainList below, which ties the tour to the list and not to
  // the frame around it.
  const { tutorialRegister } = useTutorial({ tourId: 'halal_screener' });
  const coins = useCryptoInsightList();
  // The params can be absent when the screen is opened, hence the optional access; leave then gets
  // an undefined origin and must cope with it.
  const leave = useLeave(navigation, route.params?.isFrom);
  // Reports payments that could not be reported before.
  useEffect(() => void reportOrders('screening').catch(console.debug), []);
  // The payment report above does not hold up this rendering: its promise is not awaited, and a
  // rejection ends in console.debug and not in an unhandled error.
  return (
    <MainContainer
      topBar="placeholder"
      footerBarSelection="apps"
      headingBar={{
        shortHeadingBar: true,
        mainHeading: PureviaAppName,
        leftIcon: ImageUri.closeIcon,
        leftAction: leave,
        rightIcon: ImageUri.fendoxHistoryIcon,
        rightIconLarge: true,
        rightIconTestId: 'halal_request_history',
        rightAction: () => Navigation.goToHalalRescreeningHistory(navigation),
      }}
      bannerContent={
        <HalalScreenerTabs
          activeTab={CoinMarketAppName}
          tabs={[
            { name: CoinMarketAppName },
            {
              name: 'Portfolio',
              displayName: langText.Portfolio,
              action: () => Navigation.goToPortfolioDashboard(navigation),
            },
          ]}
        />
      }
      loadingSoft={coins.loading}
      loadingTop={false}
      pullRefresh={coins.loadMore}
      scrollRefresh={coins.loadMore}
      popupRollup={coins.chainsRollup}
      content={
        <MainList
          testId="coins"
          noOutline
          list={coins.list}
          serverSearch={coins.setSearchData}
          searchTestId="halal_list_search"
          topIconsLeft={[coins.topIconLeft]}
          topIconsRight={[coins.topIconRight]}
          topModalRight={coins.topModalRight}
          tutorialRegister={tutorialRegister}
        />
      }
    />
  );
}
