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
 * Polls pending transactions now: screens that read the chain's latest state must not be ahead of the app's own records.
 * Confirmed ones keep their slow polling, and at the start nothing is polled before the settings are loaded.
 */
export async function pollPending(): Promise<void> {
  if (keptTxs().some(({ state }) => state === 'open')) await resumeKept();
}
