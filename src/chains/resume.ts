import { keptTxs, restoreKept } from './kept';
import { loadChains } from './load';

/**
 * Resumes polling for everything that is on its way: at the start, and when the connection is back. It needs no key.
 * With nothing on its way, it loads no chain code.
 */
export async function resumeKept(): Promise<void> {
  await restoreKept();
  if (keptTxs().every(({ isFinal }) => isFinal)) return;
  const { pollAll } = await loadChains();
  pollAll();
}

/**
 * Polls the pending payments of mini-apps now: their screens read the chain's latest state and must not be ahead of the app's
 * own records. All others keep their slower polling, as Bitcoin's explorers limit the rate.
 */
export async function pollMiniApps(): Promise<void> {
  const isPending = keptTxs().some(({ state, purpose }) => state === 'open' && (purpose.app ?? purpose.order));
  if (isPending) await resumeKept();
}
