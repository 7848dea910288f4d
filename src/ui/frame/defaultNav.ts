/*
 * Builds the description of a bar without rendering it. A swap in progress takes the right side
 * whatever the unread state is; without one, that state picks the notifications icon. The
 * navigation object is passed on as it comes, even if undefined.
 */
import { ImageUri } from '#/assets/pictures';
import { Navigation } from '../navigation/Navigation';
import type { StackNavigation } from '../navigation/screens';
import type { TopNavBarParm } from './navParts';

/** The default top bar: activity on one side, notifications or the current swap on the other. */
export const defaultNav = (
  navigation: StackNavigation | undefined,
  unread: boolean,
  swapInProgress: boolean,
): TopNavBarParm => ({
  leftIcon: ImageUri.activityIcon,
  // Wrapped in a function, so that it navigates on a press and not while the bar is being built.
  leftAction: () => Navigation.goToTransactions(navigation),
  leftIconTestId: 'activity_Button_Pressed',
  ...(swapInProgress
    ? {
        rightIcon: ImageUri.swapIcon,
        rightAction: () => Navigation.goToSwapStatus(navigation),
        rightIconTestId: 'swap_top_nav_pressed',
      }
    : {
        rightIcon: unread ? ImageUri.notificationsUnreadIcon : ImageUri.notificationsIcon,
        rightAction: () => Navigation.goToNotifications(navigation),
        rightIconTestId: 'notification_Button_Pressed',
      }),
  circleOutline: true,
  shortHeadingBar: true,
});
