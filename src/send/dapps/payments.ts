/**
 * Transactions that were signed for dApps. When a dApp missed the answer, its request comes up again, maybe after a
 * restart. Then the dApp gets the id of the existing transaction, and the user doesn't pay twice.
 */
import { changeKept, keptTxs, restoreKept } from '#/chains/kept';
import { loadChains } from '#/chains/load';
import { timeAdj } from '#/foundation/format/time';
import { loadTexts, saveTexts } from '#/foundation/storage/cache';
import type { KeptTx } from '#/foundation/types';
import { requestKey } from './lib/queue';
import type { SessionRequest } from './lib/requests';

/** The transactions by request key. Rejects when they can't be read: then nobody knows which requests are new. */
export async function signedPayments(): Promise<ReadonlyMap<string, KeptTx>> {
  await restoreKept();
  await adoptOlder();
  return new Map(keptTxs().flatMap((tx) => (tx.purpose.request ? [[tx.purpose.request, tx]] : [])));
}

/** Call it when the dApp has its answer. */
export const forgetRequest = async (request: SessionRequest): Promise<void> => {
  const key = requestKey(request);
  const tx = keptTxs().find(({ purpose }) => purpose.request === key);
  if (tx) await changeKept(tx.id, (known) => ({ ...known, purpose: { ...known.purpose, request: undefined } }));
};

const olderPlace = 'dappPayment/';
/** In ms: how long earlier versions kept them. */
const olderLifetime = 8 * timeAdj.oneDay;

interface Older {
  chainId: number;
  signedForm: `0x${string}`;
  until: number;
}

/** Earlier versions stored these transactions separately. */
async function adoptOlder(): Promise<void> {
  for (const [request, text] of await loadTexts(olderPlace)) {
    const { chainId, signedForm, until }: Older = JSON.parse(text);
    if (until > Date.now()) {
      const { adoptTransaction } = await loadChains();
      await adoptTransaction({ chainId, signedForm, signedAt: until - olderLifetime, purpose: { request } });
    }
    await saveTexts({ [olderPlace + request]: null });
  }
}
