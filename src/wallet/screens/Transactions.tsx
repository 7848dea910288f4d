/*
 * Puts the list from useHistory under the wallet banner and connects both to the app's frame. The
 * history hook supplies the list, its refresh, the loading state and the filter popup; the banner
 * hook supplies the banner and a popup of its own. The route's isFrom only affects where back
 * leads and whether the notification flag is cleared.
 */
import { useEffect } from 'react';
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { transactionHistoryOpenFrom } from '#/foundation/constants';
import { useLang } from '#/foundation/services/useLang';
import { setTransactionNotificationRedux } from '#/foundation/store/sections/links';
import { stateStore } from '#/foundation/store/stateStore';
import { MainContainer } from '#/ui/frame/MainContainer';
import { useBackControl } from '#/ui/inputs/useBackControl';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { useHistory } from '../useHistory';
import { useWalletBanner } from '../useWalletBanner';

/** The current wallet's payment history. */
export default function Transactions({ navigation, route }: ScreenProps<'TRANSACTIONS'>) {
  const isFrom = route.params?.isFrom;
  const { langText } = useLang();
  const { walletBanner, walletRollup } = useWalletBanner({ disableLink: true });
  // The frame has room for one popup. The filter popup takes it whenever it has content, and
  // otherwise the wallet banner's does.
  const { historyList, historyRefresh, loadingHistory, filterPopupRollup } = useHistory({ hasFilters: true });
  // Coming from a notification, back leads to the apps dashboard instead of the previous screen.
  const { onBackPress } = useBackControl({
    customBackNav: () =>
      isFrom === transactionHistoryOpenFrom.fromNotification
        ? Navigation.goToAppsDashboard(navigation)
        : Navigation.goToBack(navigation),
  });

  // Runs after mounting and again only if isFrom changes. A visit without isFrom leaves the flag
  // as it is.
  useEffect(() => {
    // The notification has led here, so the next unlock need not open this screen again.
    if (isFrom) stateStore.dispatch(setTransactionNotificationRedux(false));
  }, [isFrom]);

  return (
    <MainContainer
      topBar="default"
      footerBarSelection="wallet"
      headingBar={{
        leftIcon: ImageUri.backIcon,
        leftAction: onBackPress,
        prefixHeading: langText.Wallet,
        mainHeading: langText.Activity,
      }}
      content={
        <>
          {walletBanner}
          <View style={{ width: '100%', marginTop: 4 }}>{historyList}</View>
        </>
      }
      loadingSoft={loadingHistory}
      scrollRefresh={historyRefresh}
      minRefresh={100}
      popupRollup={filterPopupRollup.content ? filterPopupRollup : walletRollup}
    />
  );
}
