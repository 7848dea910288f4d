import { keptTxs, restoreKept } from './kept';
import { loadChains } from './load';

/**
 * Goes on with what is on its way: for the start, and for the moment when the connection is back. It takes no key, and with
 * nothing on its way no chain code either.
 */
export async function resumeKept(): Promise<void> {
  await restoreKept();
  if (keptTxs().every(({ isFinal }) => isFinal)) return;
  const { followAll } = await loadChains();
  followAll();
}
