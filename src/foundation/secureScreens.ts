import { isRouteName, ROOT, type RouteName } from './routes';

const beforeUnlock: readonly RouteName[] = [
  ROOT.PASSCODE,
  ROOT.CONFIRM_KEY_PHRASE,
  ROOT.PERSONALIZE_WALLET,
  ROOT.GET_STARTED,
  ROOT.LEGAL,
  ROOT.APP_SECURITY,
  ROOT.IMPORT_WALLET_INPUT,
  ROOT.IMPORT_WALLET,
  ROOT.SECURITY_BACKUP_CHECK,
  ROOT.PASSCODE_SECURITY,
  ROOT.SOCIAL_LOGIN,
  ROOT.INFO_DETAIL_WEB,
];

/** Whether the screen in front is behind the lock. Only then may a pending deep link open. */
export const isScreenSecure = (route: string | undefined): boolean =>
  route !== undefined && isRouteName(route) && !beforeUnlock.includes(route);
