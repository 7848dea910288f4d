import { isStaging } from '#/foundation/appState';
import { getChainId } from '#/foundation/config';
import { CoinType } from '#/foundation/enums';
import type { KeptTx } from '#/foundation/types';
import { isPending, keptTxs, restoreKept } from './kept';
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

const isOfMiniApp = (tx: KeptTx): boolean =>
  isPending(tx) &&
  Boolean(tx.purpose.app ?? tx.purpose.order) &&
  tx.chainId !== getChainId(CoinType.BITCOIN, isStaging());

/**
 * Polls the pending payments of mini-apps now: their screens read the chain's latest state and must not be ahead of the
 * app's own records. All others keep their slower polling, and so does Bitcoin, whose explorers limit the rate.
 */
export async function pollMiniApps(): Promise<void> {
  if (!keptTxs().some(isOfMiniApp)) return;
  const { pollAll } = await loadChains();
  pollAll(isOfMiniApp);
}
