/** The way of a signed transaction into the chain, and the news of it. */
import { delayCode } from '#/foundation/data';
import { NoAnswerError } from '../evm/nodes';
import type { SendSteps } from '../results';
import type { SolanaNode } from './kit/node';
import { idOf, wireOf, type Lifetime, type Transaction } from './kit/transactions';

/** For how long the chain is asked, in ms. That is longer than a transaction can wait for its block. */
export const newsLimit = 120_000;

interface Way {
  node: Pick<SolanaNode, 'status' | 'isOver'>;
  lifetime: Lifetime;
  /** Follow it until nothing can undo it any more, which takes some 15 s longer. */
  untilFinal?: boolean;
  /** The chain has it. */
  onBroadcast?: (id: string) => void;
}

/** Sends a transaction, then follows it like `follow`. Rejects also when it is refused. Gives its id. */
export async function deliver({
  transaction,
  skipPreflight,
  onSigned,
  ...way
}: Way &
  Pick<SendSteps, 'onSigned'> & {
    node: SolanaNode;
    transaction: Transaction;
    skipPreflight?: boolean;
  }): Promise<string> {
  const id = idOf(transaction);
  const wire = wireOf(transaction);
  const send = () => way.node.send(wire, way.lifetime, skipPreflight);
  await onSigned?.(id, wire);
  let isTaken = true;
  try {
    await send();
  } catch (error) {
    // Without an answer it may have been taken; and a transaction that the chain has is refused when it comes again.
    const isRefused = !(error instanceof NoAnswerError) && (await way.node.status(id).catch(() => undefined)) === null;
    if (isRefused) throw error;
    isTaken = false;
  }
  await follow(id, way, isTaken ? undefined : send);
  return id;
}

/**
 * Resolves when the chain has confirmed a transaction, and also when nobody tells for two minutes: it may have been made
 * then, and must not be sent anew. Rejects when it failed, or when no block can take it any more. `sendAgain` is for one
 * that may not have arrived; the chain takes it once, however often it comes.
 */
export async function follow(
  id: string,
  { node, lifetime, untilFinal, onBroadcast }: Way,
  sendAgain?: () => Promise<void>,
): Promise<void> {
  let isTold = false;
  const tell = () => {
    if (isTold) return;
    isTold = true;
    try {
      onBroadcast?.(id);
    } catch (error) {
      // A listener's own failure must not make a payment that was sent look like one that was not.
      console.debug('A listener of a sent transaction failed', error);
    }
  };
  if (!sendAgain) tell();

  const end = Date.now() + newsLimit;
  let isOver = false;
  for (let pause = 250; Date.now() < end; pause = Math.min(pause * 1.5, 4000)) {
    const status = await node.status(id, isOver).catch(() => undefined);
    if (status) tell();
    // Before it is confirmed, its block may still lose against another.
    if (status && status.stage !== 'processed') {
      if (status.hasFailed) throw new Error('Failed to verify transaction');
      if (!untilFinal || status.stage === 'finalized') return;
    }
    if (status === null) {
      if (isOver) throw new Error('The network did not take the transaction. Nothing was sent.');
      isOver = await node.isOver(lifetime).catch(() => false);
      await sendAgain?.().catch(() => undefined);
    }
    await delayCode(pause);
  }
}
