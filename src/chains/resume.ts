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
