import { updateAppSettings } from '#/foundation/services/useAppSettings';
import { langStartupCheck } from '#/foundation/services/useLang';
import { readSocialAhead } from '#/vault/useSocialLoginData';
import { vaultAtStart, type VaultAtStart } from '#/vault/vaultAtStart';

async function look(): Promise<VaultAtStart> {
  const [vault] = await Promise.all([vaultAtStart(), langStartupCheck()]);
  return vault;
}

/**
 * What the phone keeps decides what the first screen shows. It is asked for as soon as this file runs, so mostly the answer
 * is there in time, and that screen is drawn once and whole.
 */
let ahead: Promise<VaultAtStart> | undefined = look();
let found: VaultAtStart | undefined;
let settings: Promise<void> | undefined;
void ahead.then((vault) => {
  found = vault;
  if (vault === 'empty') return;
  // The passcode screen comes next, and waits for both.
  void readSocialAhead();
  settings = updateAppSettings();
});

/** Loads the settings, or gives those that are on their way. */
export function settingsNow(): Promise<void> {
  const loading = settings ?? updateAppSettings();
  settings = undefined;
  return loading;
}

/** What the vault holds, if that is known by now. */
export const foundAhead = (): VaultAtStart | undefined => found;

/** What the vault holds. Who comes back to the first screen later has it looked up anew. */
export async function vaultNow(): Promise<VaultAtStart> {
  const vault = await (ahead ?? look());
  ahead = found = undefined;
  return vault;
}
