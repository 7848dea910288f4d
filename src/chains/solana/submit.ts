import { isStaging } from '#/foundation/appState';
import { getChainId } from '#/foundation/config';
import { CoinType } from '#/foundation/enums';
import { delayCode } from '#/foundation/timing/delayCode';
import { inTurn } from '#/foundation/timing/inTurn';
import type { TxPurpose } from '#/foundation/types';
import { findKept } from '../kept';
import { NoAnswerError } from '../noAnswer';
import { rebroadcastEarlier, submit } from '../outbox/outbox';
import { toAddress } from './kit/addresses';
import { idOf, signatureOf, wireOf, type Lifetime, type Transaction } from './kit/transactions';

/** A transaction that its sender has signed. */
export interface Unsent {
  transaction: Transaction;
  /** The lifetime of its own blockhash, or a later one. */
  lifetime: Lifetime;
  /** See `TxSteps`. */
  purpose: TxPurpose | 'none';
  isRelayed?: boolean;
  isUntested?: boolean;
}

const blockTime = 500;
const mostTries = 20;

/**
 * Prepares a transaction in the sender's turn, then stores and broadcasts it. Returns the id under which it is kept.
 */
export const submitSolana = <Prepared extends Unsent>(
  address: string,
  prepare: () => Promise<Prepared>,
): Promise<Prepared & { id: string }> =>
  inTurn(`solana ${address}`, async () => {
    const chainId = getChainId(CoinType.SOLANA, isStaging());
    // An earlier transaction that no node accepts doesn't hold up later ones.
    await rebroadcastEarlier(chainId, address).catch(() => undefined);
    const prepared = await unique(address, prepare);
    const { id, transaction, lifetime, purpose, isRelayed, isUntested } = prepared;
    await submit({
      id,
      chainId,
      address,
      signedForm: wireOf(transaction),
      uses: [],
      since: Number(lifetime.slot),
      last: Number(lifetime.lastValidBlockHeight),
      isRelayed,
      isUntested,
      purpose: purpose === 'none' ? {} : purpose,
    });
    return prepared;
  });

/**
 * Prepares a transaction that differs from all earlier ones. Two equal payments before the next block would be the same
 * transaction, and be carried out once.
 */
async function unique<Prepared extends Unsent>(
  address: string,
  prepare: () => Promise<Prepared>,
): Promise<Prepared & { id: string }> {
  for (let tries = 0; tries < mostTries; tries++) {
    const prepared = await prepare();
    const { transaction, isRelayed } = prepared;
    const id = isRelayed ? signatureOf(toAddress(address), transaction) : idOf(transaction);
    if (!id) throw new Error('The transaction has no signature');
    if ((findKept(id)?.state ?? 'failed') === 'failed') return { ...prepared, id };
    await delayCode(blockTime);
  }
  throw new NoAnswerError();
}
