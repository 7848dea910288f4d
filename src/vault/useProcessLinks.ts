/** Opens the first screen after the unlock, and deep links that arrive on the dashboard. */
import { useEffect } from 'react';
import { transactionHistoryOpenFrom } from '#/foundation/constants';
import { getCurrentRoute } from '#/foundation/currentRoute';
import { isScreenSecure } from '#/foundation/secureScreens';
import { useAppSelector } from '#/foundation/store/hooks';
import { setTransactionNotificationRedux } from '#/foundation/store/sections/links';
import { stateStore } from '#/foundation/store/stateStore';
import { Navigation } from '#/ui/navigation/Navigation';
import type { StackNavigation } from '#/ui/navigation/screens';
import { linkService } from './linkService';

/**
 * Opens the pending deep link, else the history if a notification was tapped, else the dashboard. With `isAutoNav`,
 * called from the dashboard, it stays there when nothing is pending.
 */
export async function openApp(navigation: StackNavigation, isAutoNav = false): Promise<void> {
  if (isAutoNav && !isScreenSecure(getCurrentRoute())) return;
  const { deepLink, isTransactionNotification } = stateStore.getState().links;
  const deepLinkRef = deepLink || (isAutoNav ? undefined : await linkService().retrieveDeepLink());
  if (deepLinkRef && (await linkService().processDeepLink({ navigation, deepLinkRef, isAutoNav }))) return;
  if (isTransactionNotification) {
    stateStore.dispatch(setTransactionNotificationRedux(false));
    Navigation.goToTransactions(navigation, transactionHistoryOpenFrom.fromNotification);
  } else if (!isAutoNav) Navigation.goToAppsDashboard(navigation);
}

const waitMs = 200;

/** For the dashboard: opens deep links and tapped notifications that arrive while it is in front. */
export function useProcessLinks(navigation: StackNavigation): void {
  const deepLink = useAppSelector(({ links }) => links.deepLink);
  const isTransactionNotification = useAppSelector(({ links }) => links.isTransactionNotification);

  useEffect(() => {
    if (!deepLink && !isTransactionNotification) return;
    // Links that arrive on other screens wait for the next unlock.
    const timer = setTimeout(() => navigation.isFocused() && void openApp(navigation, true), waitMs);
    return () => clearTimeout(timer);
  }, [navigation, deepLink, isTransactionNotification]);
}
