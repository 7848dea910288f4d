/**
 * Payments of mini-apps, safe against double payment: pressing twice pays once. Only here do contracts get their
 * `write`.
 *
 *     const sent = await payOnce({ app: 'gold', chainId, wallet }, async ({ getApproval, contractSigned }) => {
 *       if (!(await authorise())) return undefined;
 *       if ((await getApproval({ contractAddress, spenderAddress, amount, maxFee })) !== 'granted') return undefined;
 *       return contractSigned(pool, poolABI).write('swap', [amount], { purpose: { payments: [note] }, maxFee });
 *     });
 *
 * Call it right at the press, before the passcode and any approval. While those take their time, an earlier payment may
 * arrive unseen, and the user would pay twice. Light: no chain code.
 */
import { currentTexts } from '#/foundation/appState';
import { sameText } from '#/foundation/rules/wallets';
import { inTime } from '#/foundation/timing/inTime';
import { showToast } from '#/foundation/toast';
import type { KeptTx } from '#/foundation/types';
import type { Payer, PayingOrder } from './evm/payer';
import { isPending, keptTxs, restoreKept } from './kept';
import { loadChains } from './load';
import { resumeKept } from './resume';

/** For contract calls that the history doesn't list and whose fee no screen shows. */
export const writeOptions = { purpose: 'none', maxFee: 'not shown' } as const;

/** Running payments, from the press on. */
const atWork = new Set<string>();

/**
 * Does the work, unless a payment of the same mini-app, chain and address is on its way: then it tells the user and
 * returns undefined. Errors of the work are passed on.
 */
export async function payOnce<Result>(
  order: PayingOrder,
  work: (payer: Payer) => Promise<Result>,
): Promise<Result | undefined> {
  const { app, chainId, wallet } = order;
  const place = `${app} ${chainId} ${wallet.addressEVM}`.toLowerCase();
  if (atWork.has(place)) return refuse(order);
  atWork.add(place);
  try {
    // When the records can't be read, a payment may be on its way. And without a connection the chain code may not
    // load.
    const chains = await restoreKept()
      .then(loadChains)
      .catch(() => undefined);
    if (!chains) return refuse(order);
    // The phone's own record can be seconds behind the screen. So the chain is asked once, now. Repeating that until the
    // block is there would let a second press pay again.
    const isAnswered = await inTime(Promise.all(pendingOf(order).map(chains.lookUp)));
    if (!isAnswered || pendingOf(order).length > 0) return refuse(order);
    return await work(chains.payerOf(order));
  } finally {
    atWork.delete(place);
  }
}

const pendingOf = ({ app, chainId, wallet }: PayingOrder): KeptTx[] =>
  keptTxs().filter(
    (tx) =>
      isPending(tx) && tx.purpose.app === app && tx.chainId === chainId && sameText(tx.address, wallet.addressEVM),
  );

function refuse(order: PayingOrder): undefined {
  const { funds_sent_note, try_again_later } = currentTexts();
  const isSent = pendingOf(order).length > 0;
  showToast(isSent ? funds_sent_note : try_again_later, 'long');
  // Check the chain now, not at the next poll.
  if (isSent) void resumeKept().catch(() => undefined);
}
