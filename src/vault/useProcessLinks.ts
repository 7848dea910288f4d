/** Where the user goes once the app is unlocked, and what opens while he is on the dashboard. */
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
 * Opens the pending link, else the history that a notification asked for, else the dashboard. With `isAutoNav`, on the
 * dashboard itself, the user stays there when nothing waits.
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

/** For the dashboard: opens links and tapped notifications that arrive while it is in front. */
export function useProcessLinks(navigation: StackNavigation): void {
  const deepLink = useAppSelector(({ links }) => links.deepLink);
  const isTransactionNotification = useAppSelector(({ links }) => links.isTransactionNotification);

  useEffect(() => {
    if (!deepLink && !isTransactionNotification) return;
    // What arrives while another screen is in front waits for the next unlock.
    const timer = setTimeout(() => navigation.isFocused() && void openApp(navigation, true), waitMs);
    return () => clearTimeout(timer);
  }, [navigation, deepLink, isTransactionNotification]);
}
