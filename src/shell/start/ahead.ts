import { updateAppSettings } from '#/foundation/services/useAppSettings';
import { langStartupCheck } from '#/foundation/services/useLang';
import { readSocialAhead } from '#/vault/useSocialLoginData';
import { vaultAtStart, type VaultAtStart } from '#/vault/vaultAtStart';

async function look(): Promise<VaultAtStart> {
  const [vault] = await Promise.all([vaultAtStart(), langStartupCheck()]);
  return vault;
}

/**
 * Preloads what the first screen depends on, as soon as this file is imported. So it is usually drawn only once, and
 * complete.
 */
let ahead: Promise<VaultAtStart> | undefined = look();
let found: VaultAtStart | undefined;
let settings: Promise<void> | undefined;
void ahead.then((vault) => {
  found = vault;
  if (vault === 'empty') return;
  // The passcode screen comes next and needs both.
  void readSocialAhead();
  settings = updateAppSettings();
});

/** Loads the settings, or joins the load that is running. */
export function settingsNow(): Promise<void> {
  const loading = settings ?? updateAppSettings();
  settings = undefined;
  return loading;
}

/** The vault's state, if known already. */
export const foundAhead = (): VaultAtStart | undefined => found;

/** The vault's state. Later visits to the first screen read it again. */
export async function vaultNow(): Promise<VaultAtStart> {
  const vault = await (ahead ?? look());
  ahead = found = undefined;
  return vault;
}
