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
  /** Ends when the backend has answered, or can't be waited for any longer. */
  online: Promise<void>;
}

/** Loads what the first screens need, and tells what the vault holds. */
export async function startApp(): Promise<Started> {
  // What is asked together, the store answers together.
  const online = Promise.race([settingsNow(), endOfPatience()]);
  void updateAllChains();
  // Its library is large: the screen that comes now is drawn first.
  void online.then(() => delayCode(400)).then(startWC);
  void online.then(() => startAfterCare(async () => (await loadFeatures()).orderReports));
  void online.then(followConsent);
  const vault = await vaultNow();
  void tellOffline();
  return { vault, online };
}

const patienceMs = 3000;

/** No time at all is given to a network that isn't there. */
async function endOfPatience(): Promise<void> {
  const end = delayCode(patienceMs);
  await Promise.race([end, networkKnown().then((isOnline) => (isOnline ? end : undefined))]);
}

async function tellOffline(): Promise<void> {
  if (!(await networkKnown())) showToast(currentTexts().no_internet_note, 'long');
}
