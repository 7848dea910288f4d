/**
 * Gasless payments: the platform's relayer pays the network fee of a token payment. Its id on the chain is the
 * relayer's signature, which is known only once he has sent it. Until then, the sender's signature identifies it.
 */
import { getFeeReceiverATA, sendGaslessTx } from '#/foundation/api/endpoints';
import { authToken } from '#/foundation/appState';
import { delayCode } from '#/foundation/timing/delayCode';
import { inTime } from '#/foundation/timing/inTime';
import type { KeptTx, UserToken } from '#/foundation/types';
import type { News } from '../outbox/lifecycle';
import { gaslessError } from './errors';
import { toAddress } from './kit/addresses';
import type { SolanaNode } from './kit/node';
import { isId, readTransaction, signatureOf } from './kit/transactions';

/** How long the relayer may take to answer, in ms. After that, the chain shows whether he sent the payment. */
const relayerPatience = 20_000;

/** Rejects when the platform takes no fees in this token. */
export async function checkRelay(token: UserToken): Promise<void> {
  const feeAccount = await inTime(getFeeReceiverATA(authToken(), token.address));
  if (!feeAccount) throw gaslessError(token);
}

/** Sends a signed payment to the relayer. Repeating that is safe: it stays the same payment. */
export async function relay(node: SolanaNode, tx: KeptTx): Promise<News> {
  // The relayer only accepts requests with the user's backend token.
  if (!authToken()) return { is: 'noAnswer' };
  const answer = await inTime(sendGaslessTx(authToken(), { serializedTxBase64: tx.signedForm }), relayerPatience);
  const relayedAs = answer?.data?.txHash;
  if (relayedAs && isId(relayedAs)) return { is: 'accepted', relayedAs };
  const status = Number(answer?.status);
  if (!(status >= 400 && status < 500)) return { is: 'noAnswer' };
  // The payment may have been sent already, when the relayer got the request twice.
  const found = await findSoon(node, tx);
  return found
    ? { is: 'accepted', relayedAs: found }
    : { is: 'rejected', error: new Error(answer?.message ?? 'Refused'), isSure: true };
}

async function findSoon(node: SolanaNode, tx: KeptTx, times = 3): Promise<string | undefined> {
  const found = await findRelayed(node, tx);
  if (found || times <= 1) return found;
  await delayCode(1000);
  return findSoon(node, tx, times - 1);
}

/** Finds a relayed payment among the sender's latest transactions, by the sender's signature. */
export async function findRelayed(node: SolanaNode, tx: KeptTx): Promise<string | undefined> {
  const from = toAddress(tx.address);
  for (const id of await node.latestIds(from, BigInt(tx.since))) {
    const wire = await node.transaction(id);
    if (!wire) throw new Error(`${id} is listed, but can't be read yet`);
    if (signatureOf(from, readTransaction(wire)) === tx.id) return id;
  }
  return undefined;
}
