import { passcodeOpenFrom } from '#/foundation/constants';
import { ROOT, type RouteName } from '#/foundation/routes';
import type { RouteParams } from '#/ui/navigation/screens';
import { registeredRoutes } from '../navigator/routes';

export interface LinkTarget {
  name: RouteName;
  /** Only the passcode screen gets any. */
  params?: RouteParams['PASSCODE'];
}

const gate = (isFrom: string): LinkTarget => ({ name: ROOT.PASSCODE, params: { isFrom } });

/** Links are untrusted. These screens open only after the passcode, or not at all (null). */
const guarded: Partial<Record<RouteName, LinkTarget | null>> = {
  [ROOT.KEY_PHRASE]: gate(passcodeOpenFrom.fromWalletSettingsToBackUpWallet),
  [ROOT.APP_SECURITY]: gate(passcodeOpenFrom.fromSettingToAppLock),
  [ROOT.SECURITY_BACKUP_CHECK]: null,
  [ROOT.CONFIRM_KEY_PHRASE]: null,
  // Links with a referral code name the first screen. Once past it, opening it again would lock the user out.
  [ROOT.GET_STARTED]: null,
};

const names = new Map<string, RouteName>(registeredRoutes.map((key) => [ROOT[key], ROOT[key]]));

/**
 * Parses scheme and host, "swap" in "zemra://swap?x=1". `URL` differs between JavaScript engines, and some lower-case
 * the host.
 */
const parts = (link: string) => /^([a-z][a-z\d+.-]*):\/\/([^/?#]*)/i.exec(link.trim());

export const linkHost = (link: string): string | undefined => parts(link)?.[2];

/** The screen that one of our own deep links opens; undefined for any other link. */
export function linkTarget(link: string): LinkTarget | undefined {
  const [, scheme = '', host = ''] = parts(link) ?? [];
  const name = /^(zemrawallet|zemra)$/i.test(scheme) ? names.get(host) : undefined;
  if (!name) return undefined;
  const target = guarded[name];
  return target === undefined ? { name } : (target ?? undefined);
}

/**
 * Whether the link is from WalletConnect: to pair with a dApp, or to return from one. Our own links can also contain
 * "wc", in a referral code.
 */
export const isWalletConnectLink = (link: string): boolean => link.includes('wc') && !names.has(linkHost(link) ?? '');
