import { updateAllChains } from '#/chains/supported';
import { currentTexts } from '#/foundation/appState';
import { followConsent } from '#/foundation/services/useAnalytics';
import { delayCode } from '#/foundation/timing/delayCode';
import { showToast } from '#/foundation/toast';
import { startAfterCare } from '#/send/afterCare';
import type { VaultAtStart } from '#/vault/vaultAtStart';
import { loadFeatures } from '../loadFeatures';
import { networkKnown } from '../useNetwork';
import { startWC } from '../useWCData';
import { settingsNow, vaultNow } from './ahead';

interface Started {
  vault: VaultAtStart;
  /** Resolves when the backend has answered, or after a timeout. */
  online: Promise<void>;
}

/** Loads what the first screens need, and returns the vault's state. */
export async function startApp(): Promise<Started> {
  // Starts all reads at once, so that the storage answers them together.
  const online = Promise.race([settingsNow(), endOfPatience()]);
  void updateAllChains();
  // The WalletConnect library is large, so the next screen is drawn first.
  void online.then(() => delayCode(400)).then(startWC);
  void online.then(() => startAfterCare(async () => (await loadFeatures()).orderReports));
  void online.then(followConsent);
  const vault = await vaultNow();
  void tellOffline();
  return { vault, online };
}

const patienceMs = 3000;

/** The timeout for the backend; zero when offline. */
async function endOfPatience(): Promise<void> {
  const end = delayCode(patienceMs);
  await Promise.race([end, networkKnown().then((isOnline) => (isOnline ? end : undefined))]);
}

async function tellOffline(): Promise<void> {
  if (!(await networkKnown())) showToast(currentTexts().no_internet_note, 'long');
}
