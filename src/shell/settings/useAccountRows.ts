/*
 * Turns the current language, currency, theme and wallet sessions into the account part of the
 * settings list. The rows are plain data, rebuilt on each render, so a changed currency or session
 * count shows up by itself. Nothing is stored here: a press hands the caller's `navigation` on to
 * the screen that does the work.
 */
import { ImageUri } from '#/assets/pictures';
import { ROOT } from '#/foundation/routes';
import { useCur } from '#/foundation/services/useCur';
import { useLang } from '#/foundation/services/useLang';
import { fluent } from '#/i18n/fluent';
import { useTheme } from '#/ui/atoms/useTheme';
import type { listButtonObj } from '#/ui/lists/listButtonObj';
import { Navigation } from '#/ui/navigation/Navigation';
import type { StackNavigation } from '#/ui/navigation/screens';
import { useWCData } from '../useWCData';
import { chip, leadsOn, settingsRow } from './rows';

/** The account settings: wallets, tokens, dApps, currency and contacts. */
export function useAccountRows(navigation: StackNavigation): listButtonObj[] {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { curISO, curSign } = useCur();
  const { sessionsObj } = useWCData();
  const row = settingsRow(colors);
  // The sessions are held as an object, so its keys are counted. Two sessions give a `t4` of "2"
  // followed by the word for apps. With none, the spread below adds nothing: the row loses its
  // count and arrow but can still be pressed.
  const dApps = Object.keys(sessionsObj).length;
  return [
    row(ImageUri.walletIcon, {
      t1: langText.Wallets,
      ...leadsOn,
      action: () => Navigation.goToAllWallets(navigation),
      testId: 'select_all_wallets',
    }),
    row(ImageUri.manageAssetIcon, {
      t1: langText.manage_assets,
      action: () => Navigation.goToManage_Assets(navigation),
      testId: 'manage_assets_button',
    }),
    row(ImageUri.walletConnect, {
      t1: langText.connected_apps,
      ...(dApps > 0 && { t4: fluent(`${dApps} ${langText.Apps}`), ...leadsOn }),
      // Passes the settings route along as the place the user came from.
      action: () => Navigation.goToWalletConnect(navigation, { isFrom: ROOT.SETTINGS }),
      testId: 'settings_connected_apps',
    }),
    row(ImageUri.currencyIcon, {
      t1: langText.Currency,
      ...chip(`${curISO} ${curSign}`, colors),
      action: () => Navigation.goToCurrencyList(navigation),
      testId: 'settings_currency',
    }),
    row(ImageUri.contactsIcon, {
      t1: langText.Contacts,
      action: () => Navigation.goToContacts(navigation),
      testId: 'settings_contacts',
    }),
  ];
}
