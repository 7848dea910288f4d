/** Payments in tokens whose network fee the platform's relayer pays. */
import { getFeeReceiverATA, sendGaslessTx } from '#/foundation/api/endpoints';
import { authToken } from '#/foundation/appState';
import { delayCode } from '#/foundation/data';
import { inTime } from '#/foundation/inTime';
import type { UserToken } from '#/foundation/types';
import { newsLimit } from './delivery';
import { gaslessError } from './errors';
import type { Address } from './kit/addresses';
import type { SolanaNode } from './kit/node';
import { isId, readTransaction, signatureOf, wireOf, type Lifetime, type Transaction } from './kit/transactions';

/** For how long the relayer may think, in ms. Then the chain is asked what he did. */
const relayerPatience = 20_000;

/** Rejects when the platform takes no fees in this token. */
export async function checkRelay(token: UserToken): Promise<void> {
  const feeAccount = await inTime(getFeeReceiverATA(authToken(), token.address));
  if (!feeAccount) throw gaslessError(token);
}

interface Handover {
  node: SolanaNode;
  from: Address;
  lifetime: Lifetime;
}

/**
 * Hands over a payment that its sender has signed, and gives its id: the relayer's signature, so nobody knows it before.
 * Rejects when the relayer refused, or when it is certain that the payment will never be made.
 */
export async function relay(handover: Handover, payment: Transaction, token: UserToken): Promise<string> {
  const answer = await inTime(sendGaslessTx(authToken(), { serializedTxBase64: wireOf(payment) }), relayerPatience);
  const txHash = answer?.data?.txHash;
  if (txHash && isId(txHash)) return txHash;
  const status = Number(answer?.status);
  const id = await findPayment(handover, payment, status >= 400 && status < 500);
  if (!id) throw gaslessError(token);
  return id;
}

/**
 * Looks among the sender's latest transactions for one with his signature, until no block can take it any more. After a
 * refusal a moment is enough: it can be the second answer to a question that was passed on twice.
 */
async function findPayment(handover: Handover, payment: Transaction, isRefused: boolean): Promise<string | undefined> {
  const { node, lifetime } = handover;
  const end = Date.now() + newsLimit;
  for (let look = 1; Date.now() < end; look++) {
    try {
      const isLast = isRefused ? look > 2 : await node.isOver(lifetime);
      const id = await paymentId(handover, payment);
      if (id || isLast) return id;
    } catch (error) {
      console.debug('The chain does not tell of a relayed payment', error);
    }
    await delayCode(1000);
  }
  throw new Error('The network does not answer. Please look at your balance before you pay again.');
}

async function paymentId({ node, from, lifetime }: Handover, payment: Transaction): Promise<string | undefined> {
  const own = signatureOf(from, payment);
  for (const id of await node.latestIds(from, lifetime.slot)) {
    const wire = await node.transaction(id);
    if (!wire) throw new Error(`${id} is listed, but can't be read yet`);
    if (signatureOf(from, readTransaction(wire)) === own) return id;
  }
  return undefined;
}
