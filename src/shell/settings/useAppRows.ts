/*
 * Gathers the state of several services (theme, language, logging, tutorials, lock) into the app
 * part of the settings list. Each switch row draws a state that was read here, and its action asks
 * the owning service to change it, after which a new render shows the result. The notification
 * state comes in from the caller instead of being read here. Two rows appear under a condition;
 * the others keep their order around them.
 */
import { ImageUri } from '#/assets/pictures';
import { passcodeOpenFrom } from '#/foundation/constants';
import { useAnalytics } from '#/foundation/services/useAnalytics';
import { useLang } from '#/foundation/services/useLang';
import { useStaging } from '#/foundation/services/useStaging';
import { fluent } from '#/i18n/fluent';
import { darkThemeIndex, lightThemeIndex } from '#/ui/atoms/themes';
import { useTheme } from '#/ui/atoms/useTheme';
import type { listButtonObj } from '#/ui/lists/listButtonObj';
import { Navigation } from '#/ui/navigation/Navigation';
import type { StackNavigation } from '#/ui/navigation/screens';
import { useTutorial } from '#/ui/tours/useTutorial';
import { chip, settingsRow, turned } from './rows';
import { useLockApp } from './useLockApp';
import type { useUserNotification } from './useUserNotification';

/** The app settings: language, dark mode, notifications, security and more. */
export function useAppRows(
  navigation: StackNavigation,
  { notificationON, switchNotification }: ReturnType<typeof useUserNotification>,
): listButtonObj[] {
  const { colors, theme, toggleTheme } = useTheme();
  const { langText, langName } = useLang();
  const { loggingEnabled, toggleLogging } = useAnalytics();
  const { tutorialsViewed, resetAllTutorials } = useTutorial();
  const { isDeveloper } = useStaging();
  // `canLock` merely fades the last row, which stays pressable: `lockApp` checks the same
  // condition again and tells the user why nothing happens.
  const { canLock, lockApp } = useLockApp(navigation);
  const row = settingsRow(colors);
  // Decides both how the dark mode switch is drawn and which theme a press selects, so the two
  // can't disagree.
  const isDark = theme.type === 'dark';

  // Prepared ahead because it is listed only once a tutorial has been viewed; before that there is
  // nothing to reset.
  const tours = row(ImageUri.accountTreeIcon, {
    t1: fluent(`${langText.Reset} ${langText.app_tutorials}`),
    action: () => void resetAllTutorials(),
    testId: 'settings_tutorials',
  });
  // Listed for developers only, see the condition on `isDeveloper` below.
  const browser = row(ImageUri.glob2eIcon, {
    t1: fluent(`Zemra ${langText.Browser}`),
    action: () =>
      Navigation.goToIFRAMEZemra(navigation, { appURL: '', serviceId: 'zemra_test', serviceName: 'ZemraTest' }),
    testId: 'settings_browser',
  });
  // The order here is the order of the list. A conditional row is spread from an array of one or
  // none, so a hidden row leaves no gap or `false` entry behind.
  return [
    row(ImageUri.languageIcon, {
      t1: langText.Language,
      ...chip(langName.toUpperCase(), colors),
      action: () => Navigation.goToLanguageList(navigation),
      testId: 'settings_language',
    }),
    row(ImageUri.darkModeIndicator, {
      t1: langText.dark_mode,
      ...turned(isDark),
      // Takes the index of the theme to change to, not the present one: while dark is on, the
      // light index is passed.
      action: () => toggleTheme(isDark ? lightThemeIndex : darkThemeIndex),
      testId: 'settings_dark_mode',
    }),
    row(ImageUri.notificationsIcon, {
      t1: langText.push_notifications,
      ...turned(notificationON),
      // Called without an argument, so the wanted state defaults to the opposite of the current
      // one. If the function itself were the handler, anything the press passes along would be
      // taken as the wanted state.
      action: () => void switchNotification(),
      testId: 'settings_push',
    }),
    row(ImageUri.newFeedbackIcon, {
      t1: langText.share_error_logs,
      ...turned(loggingEnabled),
      action: toggleLogging,
      testId: 'settings_error_logs',
    }),
    ...(tutorialsViewed > 0 ? [tours] : []),
    row(ImageUri.extendIcon, {
      t1: fluent(`Zemra ${langText.Backup}`),
      action: () => Navigation.goToZemraCode(navigation),
      testId: 'settings_backup',
    }),
    ...(isDeveloper ? [browser] : []),
    row(ImageUri.safetyFirst, {
      t1: langText.app_security,
      action: () => Navigation.goToPassCodeForSecurity(navigation, { isFrom: passcodeOpenFrom.fromSettingToAppLock }),
      testId: 'settings_security',
    }),
    row(ImageUri.lockedIcon, { t1: langText.lock_app, fade: !canLock, action: lockApp, testId: 'lock_app_button' }),
  ];
}
