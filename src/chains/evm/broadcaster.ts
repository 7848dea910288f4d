/** Broadcasts transactions to EVM chains, and polls for their receipts. */
import { TransactionReceiptNotFoundError, type Hex, type PublicClient, type TransactionReceipt } from 'viem';
import { delayCode } from '#/foundation/timing/delayCode';
import type { KeptTx } from '#/foundation/types';
import type { Broadcaster } from '../outbox/broadcaster';
import { noteBlock } from './staleNodes';
import { everyProvider, requireProvider } from './clients';
import { hasNoAnswer, isAlreadyKnown, isNodeTrouble, RevertedError } from './errors';

const nonceOf = ({ uses: [number] }: KeptTx): number => Number(number);

const asHex = (text: string): Hex => `0x${text.slice(2)}`;

/** Receipts that this run of the app has seen, by transaction id. */
const receipts = new Map<string, TransactionReceipt>();
export const receiptOf = (id: string): TransactionReceipt | undefined => receipts.get(id);

/** Undefined when no block of this node has it. */
const readReceipt = (client: PublicClient, id: string): Promise<TransactionReceipt | undefined> =>
  client.getTransactionReceipt({ hash: asHex(id) }).catch((error: unknown) => {
    if (error instanceof TransactionReceiptNotFoundError) return undefined;
    throw error;
  });

export const evmBroadcaster: Broadcaster = {
  revertedError: (id) => new RevertedError(id),

  async broadcast(tx) {
    const { chainId, id, signedForm } = tx;
    const client = await requireProvider(chainId);
    try {
      const answer = await client.sendRawTransaction({ serializedTransaction: asHex(signedForm) });
      return { is: answer === id ? 'accepted' : 'noAnswer' };
    } catch (error) {
      // Many nodes don't find a transaction by its hash until it is mined.
      if (isAlreadyKnown(error)) return { is: 'accepted' };
      // "Nonce too low" can mean this very transaction, when a node was asked twice. And a lost answer may have been a
      // yes.
      const isRefused = !hasNoAnswer(error);
      if (await isKnownSoon(client, id, isRefused ? 3 : 1)) return { is: 'accepted' };
      if (!isRefused) return { is: 'noAnswer' };
      const isSure = !isNodeTrouble(error);
      // A node in trouble may have taken it. Once its nonce is used, it can be in a block, and only a poll finds out.
      if (!isSure && !(await hasFreeNonce(client, tx))) return { is: 'noAnswer' };
      return { is: 'rejected', error, isSure };
    }
  },

  async poll(tx) {
    const client = await requireProvider(tx.chainId);
    const receipt = await readReceipt(client, tx.id);
    if (receipt) {
      if (!receipts.has(tx.id)) noteBlock(tx.chainId);
      receipts.set(tx.id, receipt);
      const { status, blockNumber, gasUsed, effectiveGasPrice } = receipt;
      const isFinal = (await finalBlock(client)) >= blockNumber;
      const fee = (gasUsed * effectiveGasPrice).toString();
      return { is: 'mined', hasFailed: status === 'reverted', isFinal, fee };
    }
    const address = asHex(tx.address);
    const [count, head] = await Promise.all([client.getTransactionCount({ address }), client.getBlockNumber()]);
    if (count <= nonceOf(tx)) {
      // The answer of the node that accepted it may have got lost.
      const isWaiting = !tx.isTaken && (await isKnownSoon(client, tx.id, 1));
      return { is: isWaiting ? 'accepted' : 'notFound' };
    }
    return (await isPassedForGood(client, tx)) ? { is: 'impossible' } : { is: 'overtaken', block: Number(head) };
  },
};

/** False, too, when the nodes don't tell. */
const hasFreeNonce = (client: PublicClient, tx: KeptTx): Promise<boolean> =>
  client.getTransactionCount({ address: asHex(tx.address) }).then(
    (count) => count <= nonceOf(tx),
    () => false,
  );

/** Whether a node has the transaction. Nodes behind one URL hear of it one after the other, hence the retries. */
async function isKnownSoon(client: PublicClient, id: string, times: number): Promise<boolean> {
  const isKnown = await client.getTransaction({ hash: asHex(id) }).then(
    () => true,
    () => false,
  );
  if (isKnown || times <= 1) return isKnown;
  await delayCode(1000);
  return isKnownSoon(client, id, times - 1);
}

/** On nodes that don't know the "finalized" tag, a block counts as final after so many others. */
const manyBlocks = 200n;

/** The newest block that no reorganisation can undo. */
async function finalBlock(client: PublicClient): Promise<bigint> {
  try {
    const { number } = await client.getBlock({ blockTag: 'finalized' });
    return number;
  } catch (error) {
    if (hasNoAnswer(error)) throw error;
    return (await client.getBlockNumber()) - manyBlocks;
  }
}

/**
 * Whether another transaction has used the nonce for good. Nodes can lag, and forget old blocks. So the nonce must have
 * been used before the last final block, and every node that still knows the time of the signature must lack our
 * transaction.
 */
async function isPassedForGood(client: PublicClient, tx: KeptTx): Promise<boolean> {
  if (tx.passedAt === undefined || (await finalBlock(client)) < tx.passedAt) return false;
  const answers = await Promise.all(
    (await everyProvider(tx.chainId)).map((node) => isMissing(node, tx).catch(() => undefined)),
  );
  return answers.includes(true) && !answers.includes(false);
}

/** Whether the transaction is in no block, although its nonce is used. Undefined when this node can't tell. */
async function isMissing(node: PublicClient, tx: KeptTx): Promise<boolean | undefined> {
  const head = await node.getBlockNumber();
  if (head < (tx.passedAt ?? 0)) return undefined;
  const count = await node.getTransactionCount({ address: asHex(tx.address) });
  if (count <= nonceOf(tx) || (await readReceipt(node, tx.id))) return false;
  return (await remembers(node, BigInt(tx.since), head)) ? true : undefined;
}

/** Every node keeps at least so many blocks. */
const shortPast = 1000n;
const mostLooks = 20n;

/** Whether a node still has the receipts of a block. Empty blocks have none, so it also looks at some before it. */
async function remembers(node: PublicClient, since: bigint, head: bigint): Promise<boolean> {
  if (head - since < shortPast) return true;
  for (let number = since; number >= 0n && number > since - mostLooks; number--) {
    const { transactions } = await node.getBlock({ blockNumber: number });
    const [someone] = transactions;
    if (someone) return (await readReceipt(node, someone)) !== undefined;
  }
  return false;
}
