/** The way of a signed transaction into the chain, and the news of it. */
import { isStaging } from '#/foundation/appState';
import { getChainId } from '#/foundation/config';
import { delayCode } from '#/foundation/data';
import { CoinType } from '#/foundation/enums';
import { changeKept, keepTx } from '../kept';
import { NoAnswerError } from '../noAnswer';
import { tell, type SendSteps } from '../results';
import { solanaNode, type SolanaNode } from './kit/node';
import { idOf, readTransaction, wireOf, type Lifetime, type Transaction } from './kit/transactions';

/** For how long the chain is asked, in ms. That is longer than a transaction can wait for its block. */
export const newsLimit = 120_000;

interface News {
  node: Pick<SolanaNode, 'status' | 'isOver'>;
  lifetime: Lifetime;
  /** Follow it until nothing can undo it any more, which takes some 15 s longer. */
  untilFinal?: boolean;
  /** The chain has it. */
  onBroadcast?: (id: string) => void;
}

interface Way extends News {
  node: SolanaNode;
  skipPreflight?: boolean;
}

/** Sends a signed transaction, then follows it like `follow`. Rejects also when it is refused. Gives its id. */
export async function deliver({
  transaction,
  address,
  purpose = {},
  onSigned,
  ...way
}: Way &
  Pick<SendSteps, 'onSigned' | 'purpose'> & {
    transaction: Transaction;
    /** Who pays. */
    address: string;
  }): Promise<string> {
  const id = idOf(transaction);
  await onSigned?.(id, wireOf(transaction));
  const chainId = getChainId(CoinType.SOLANA, isStaging());
  await keepTx({ id, chainId, address, signedForm: wireOf(transaction), purpose });
  await handOver(id, transaction, way).catch(async (error: unknown) => {
    await changeKept(id, () => undefined);
    throw error;
  });
  await changeKept(id, (tx) => (purpose.order ? { ...tx, state: 'confirmed' } : undefined));
  return id;
}

/**
 * Sends what `onSigned` told of before, after a restart for example. However often that happens, the chain carries it out
 * once. Rejects when that did not happen and never will, or when it failed.
 */
export async function svmSendSigned({
  hash,
  signedForm,
  onBroadcast,
}: { hash: string; signedForm: string } & Pick<News, 'onBroadcast'>): Promise<void> {
  const node = solanaNode();
  // Its own blockhash is older, and so ends before this one.
  await handOver(hash, readTransaction(signedForm), { node, lifetime: await node.lifetime(), onBroadcast });
}

async function handOver(id: string, transaction: Transaction, way: Way): Promise<void> {
  const { node, lifetime, skipPreflight } = way;
  const send = () => node.send(wireOf(transaction), lifetime, skipPreflight);
  let isTaken = true;
  try {
    await send();
  } catch (error) {
    // Without an answer it may have been taken; and a transaction that the chain has is refused when it comes again.
    const isRefused =
      !(error instanceof NoAnswerError) && (await node.status(id, true).catch(() => undefined)) === null;
    if (isRefused) throw error;
    isTaken = false;
  }
  await follow(id, way, isTaken ? undefined : send);
}

/**
 * Resolves when the chain has confirmed a transaction, and also when nobody tells for two minutes: it may have been made
 * then, and must not be sent anew. Rejects when it failed, or when no block can take it any more. `sendAgain` is for one
 * that may not have arrived; the chain takes it once, however often it comes.
 */
export async function follow(
  id: string,
  { node, lifetime, untilFinal, onBroadcast }: News,
  sendAgain?: () => Promise<void>,
): Promise<void> {
  let isTold = false;
  const tellOnce = () => {
    if (isTold) return;
    isTold = true;
    tell(onBroadcast, id);
  };
  if (!sendAgain) tellOnce();

  const end = Date.now() + newsLimit;
  let isOver = false;
  for (let pause = 250; Date.now() < end; pause = Math.min(pause * 1.5, 4000)) {
    const status = await node.status(id, isOver || sendAgain !== undefined).catch(() => undefined);
    if (status) tellOnce();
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
