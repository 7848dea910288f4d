import { passcodeOpenFrom } from '#/foundation/constants';
import { ROOT, type RouteName } from '#/foundation/routes';
import { registeredRoutes } from '../navigator/routes';

export interface LinkTarget {
  name: RouteName;
  params?: object;
}

const gate = (isFrom: string): LinkTarget => ({ name: ROOT.PASSCODE, params: { isFrom } });

/** Anybody can make a link. To these screens it leads only past the passcode, or not at all. */
const guarded: Partial<Record<RouteName, LinkTarget | null>> = {
  [ROOT.KEY_PHRASE]: gate(passcodeOpenFrom.fromWalletSettingsToBackUpWallet),
  [ROOT.APP_SECURITY]: gate(passcodeOpenFrom.fromSettingToAppLock),
  [ROOT.SECURITY_BACKUP_CHECK]: null,
  [ROOT.CONFIRM_KEY_PHRASE]: null,
  // Links with a referral code name the first screen. Whoever has come past it would be locked out again.
  [ROOT.GET_STARTED]: null,
};

const names = new Map<string, RouteName>(registeredRoutes.map((key) => [ROOT[key], ROOT[key]]));

/** "swap" of "zemra://swap?x=1". Engines differ in how they read such addresses, and some lose the capitals. */
const parts = (link: string) => /^([a-z][a-z\d+.-]*):\/\/([^/?#]*)/i.exec(link.trim());

export const linkHost = (link: string): string | undefined => parts(link)?.[2];

/** The screen that a link of our own opens. Nothing for any other link. */
export function linkTarget(link: string): LinkTarget | undefined {
  const [, scheme = '', host = ''] = parts(link) ?? [];
  const name = /^(zemrawallet|zemra)$/i.test(scheme) ? names.get(host) : undefined;
  if (!name) return undefined;
  const target = guarded[name];
  return target === undefined ? { name } : (target ?? undefined);
}

/** Pairing with a dApp, and coming back from one. A referral code with these letters in it is neither. */
export const isWalletConnectLink = (link: string): boolean => link.includes('wc') && !names.has(linkHost(link) ?? '');
