/** Broadcasts transactions to Solana, and polls for their status. */
import type { KeptTx } from '#/foundation/types';
import { hashOf } from '../kept';
import { NoAnswerError } from '../noAnswer';
import type { Broadcaster } from '../outbox/broadcaster';
import { everySolanaNode, solanaNode } from './kit/node';
import { readTransaction, wireOf } from './kit/transactions';
import { findRelayed, relay } from './relay';

const isTestnet = ({ chainId }: KeptTx): boolean => chainId !== 101;

export const solanaBroadcaster: Broadcaster = {
  revertedError: () => new Error('Failed to verify transaction'),

  async broadcast(tx) {
    const node = solanaNode(isTestnet(tx));
    if (tx.isRelayed) return relay(node, tx);
    try {
      const answer = await node.send(wireOf(readTransaction(tx.signedForm)), BigInt(tx.since), tx.isUntested);
      return { is: answer === tx.id ? 'accepted' : 'noAnswer' };
    } catch (error) {
      if (error instanceof NoAnswerError) return { is: 'noAnswer' };
      // A node rejects a transaction that the chain already has.
      return (await node.status(tx.id)) ? { is: 'accepted' } : { is: 'rejected', error, isSure: true };
    }
  },

  async poll(tx) {
    const node = solanaNode(isTestnet(tx));
    if (tx.isRelayed && !tx.relayedAs) {
      const relayedAs = await findRelayed(node, tx);
      if (relayedAs) return { is: 'accepted', relayedAs };
    }
    const status = await node.status(hashOf(tx));
    // Until its block is confirmed, the chain may still drop it.
    if (status?.stage === 'processed') return { is: 'accepted' };
    if (status) return { is: 'mined', hasFailed: status.hasFailed, isFinal: status.stage === 'finalized' };
    const { slot, height } = await node.finalized();
    if (height <= BigInt(tx.last ?? 0)) return { is: 'notFound' };
    if (tx.passedAt === undefined || !(await isMissed(tx, slot))) return { is: 'overtaken', block: Number(slot) };
    return { is: 'impossible' };
  },
};

/**
 * Whether an expired transaction is in no block. Nodes can lag, and forget old blocks: only the answers of nodes count
 * that have reached this slot and still know the time of the signature.
 */
async function isMissed(tx: KeptTx, slot: bigint): Promise<boolean> {
  const answers = await Promise.all(
    everySolanaNode(isTestnet(tx))
      .map(async (node) => {
        const [isUnknown, first] = await Promise.all([node.lacks(hashOf(tx), slot), node.firstSlot()]);
        const relayedAs = tx.isRelayed && !tx.relayedAs ? await findRelayed(node, tx) : undefined;
        if (isUnknown === false || relayedAs) return false;
        return isUnknown && first <= BigInt(tx.since) ? true : undefined;
      })
      .map((answer) => answer.catch(() => undefined)),
  );
  return answers.includes(true) && !answers.includes(false);
}
