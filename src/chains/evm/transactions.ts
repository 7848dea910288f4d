/** The one way by which transactions leave for an EVM chain: payments, approvals, contract calls, a dApp's requests. */
import { TransactionNotFoundError, type Address, type Hex, type PublicClient, type TransactionReceipt } from 'viem';
import { currentWallet } from '#/foundation/appState';
import { delayCode } from '#/foundation/data';
import { inTurn } from '#/foundation/inTurn';
import { sameText } from '#/foundation/rules/wallets';
import type { TxPurpose, WalletDetail } from '#/foundation/types';
import { changeKept, keepTx } from '../kept';
import { tell } from '../results';
import { requireProvider } from './clients';
import { hasNoAnswer, isAlreadyKnown, RevertedError } from './errors';
import { affordableFees, currentFees } from './fees';
import { etherPrivateKeyAddress, getPrivateKeyEVM } from './keys';
import { signTx, type SignedTx } from './signing';
import { checkedTx, type CheckedTx, type TxRequest } from './txRequest';

/** For how long the chain is asked about a transaction, in ms. */
const broadcastLimit = 60_000;
const receiptLimit = 10_000;

export interface TxSteps {
  /** Awaited before the broadcast: store both here. If it fails, nothing is sent. */
  onSigned?: (hash: Hex, signedForm: Hex) => Promise<void> | void;
  /** The chain has it. */
  onBroadcast?: (hash: Hex) => void;
  /** What it is for: kept with it, so that what depends on it goes on after a restart. */
  purpose?: TxPurpose;
  /**
   * How long to wait. "sent": until a node has it. "settled": until the chain has carried it out, however long that takes.
   * Else for the receipt, but only for 10 s.
   */
  until?: 'sent' | 'settled';
}

export interface SentTx {
  hash: Hex;
  /** Absent: sent, but not confirmed in the time that we wait. Never make another one in its place. */
  receipt?: TransactionReceipt;
}

/**
 * Signs and sends, and waits for the receipt. Rejects only when the chain refuses the transaction or reverts it; a lost
 * answer is no refusal.
 */
export async function sendTransaction({
  chainId,
  tx,
  wallet = currentWallet(),
  ...steps
}: { chainId: number; tx: TxRequest; wallet?: WalletDetail | null } & TxSteps): Promise<SentTx> {
  if (!wallet) throw new Error('There is no wallet');
  const checked = checkedTx(tx);
  const [client, key] = await Promise.all([requireProvider(chainId), getPrivateKeyEVM(wallet)]);
  const address = etherPrivateKeyAddress(key);
  // Else another account would pay than the one whose name and balance the user sees.
  if (!sameText(address, wallet.addressEVM)) throw new Error("The wallet's key does not fit its EVM address");
  const place = `${chainId} ${address}`;

  // Two transactions prepared at the same moment would take the same number, and one would replace the other.
  const { hash, isHeard } = await inTurn(place, async () => {
    const nonce = await nextNonce(client, address, place);
    const signed = signTx({ ...(await filledIn(client, address, checked)), chainId, nonce }, key);
    const { hash: id, signedForm } = signed;
    await steps.onSigned?.(id, signedForm);
    await keepTx({ id, chainId, address, signedForm, purpose: steps.purpose ?? {} });
    const isHeard = await broadcast(client, signed).catch(async (error: unknown) => {
      await changeKept(id, () => undefined);
      throw error;
    });
    latest.set(place, { hash: signed.hash, nonce });
    return { hash: signed.hash, isHeard };
  });
  return outcome(client, hash, isHeard, steps);
}

/**
 * Sends a transaction that was signed before, after a restart for example. However often that happens, the chain carries
 * it out once.
 */
export async function sendSigned({
  chainId,
  hash,
  signedForm,
  ...steps
}: { chainId: number } & SignedTx & Omit<TxSteps, 'onSigned'>): Promise<SentTx> {
  const client = await requireProvider(chainId);
  return outcome(client, hash, await broadcast(client, { hash, signedForm }), steps);
}

async function outcome(
  client: PublicClient,
  hash: Hex,
  isHeard: boolean,
  { onBroadcast, until }: TxSteps,
): Promise<SentTx> {
  if (isHeard) tell(onBroadcast, hash);
  if (until === 'sent') return { hash };
  const receipt = await receiptOf(client, hash, until === 'settled' ? Infinity : receiptLimit);
  if (receipt && !isHeard) tell(onBroadcast, hash);
  const isReverted = receipt?.status === 'reverted';
  if (receipt) {
    await changeKept(hash, (tx) => (tx.purpose.order && !isReverted ? { ...tx, state: 'confirmed' } : undefined));
  }
  if (isReverted) throw new RevertedError(hash);
  return { hash, receipt };
}

const latest = new Map<string, { hash: Hex; nonce: number }>();

async function nextNonce(client: PublicClient, address: Address, place: string): Promise<number> {
  const count = await client.getTransactionCount({ address, blockTag: 'pending' });
  const before = latest.get(place);
  // The node may not have heard of our last transaction yet, though others have.
  const isBehind = before !== undefined && before.nonce >= count && (await isKnown(client, before.hash)) !== false;
  return isBehind ? before.nonce + 1 : count;
}

async function filledIn(client: PublicClient, address: Address, { to, data, value, gas, gasPrice }: CheckedTx) {
  const [limit, fees, balance] = await Promise.all([
    gas ?? client.estimateGas({ account: address, to, data, value }),
    gasPrice === undefined ? currentFees(client) : ({ type: 'legacy', gasPrice } as const),
    client.getBalance({ address }),
  ]);
  return { to, data, value, gas: limit, ...affordableFees(fees, limit, balance - value) };
}

/**
 * True: the chain has it. False: nobody answered, so it may have it. Rejects when the chain refuses it. After a lost
 * answer a refusal has to last: the node that fell silent may have taken what the others don't know of yet.
 */
async function broadcast(client: PublicClient, { hash, signedForm }: SignedTx): Promise<boolean> {
  const end = Date.now() + broadcastLimit;
  let isAnswerLost = false;
  let refusal: unknown;
  while (Date.now() < end) {
    try {
      await client.sendRawTransaction({ serializedTransaction: signedForm });
      return true;
    } catch (error) {
      // Many nodes tell nothing of a transaction by its hash before it is in a block.
      if (isAlreadyKnown(error)) return true;
      // "Nonce too low" can mean this very transaction: an answer got lost, a node was asked twice.
      const isRefused = !hasNoAnswer(error);
      const known = await isKnownSoon(client, hash, isRefused ? 3 : 1);
      if (known) return true;
      isAnswerLost ||= !isRefused;
      refusal = isRefused && known === false ? error : undefined;
      if (refusal && !isAnswerLost) throw refusal;
    }
    await delayCode(1000);
  }
  if (refusal) throw refusal;
  return false;
}

/** Nodes that share the work hear of a transaction one after the other. */
async function isKnownSoon(client: PublicClient, hash: Hex, times: number): Promise<boolean | undefined> {
  const known = await isKnown(client, hash);
  if (known || times <= 1) return known;
  await delayCode(1000);
  return isKnownSoon(client, hash, times - 1);
}

/** Undefined when nobody says. */
async function isKnown(client: PublicClient, hash: Hex): Promise<boolean | undefined> {
  try {
    await client.getTransaction({ hash });
    return true;
  } catch (error) {
    return error instanceof TransactionNotFoundError ? false : undefined;
  }
}

async function receiptOf(client: PublicClient, hash: Hex, limit: number): Promise<TransactionReceipt | undefined> {
  const end = Date.now() + limit;
  for (let pause = 250; Date.now() < end; pause = Math.min(pause * 1.5, 4000)) {
    const receipt = await client.getTransactionReceipt({ hash }).catch(() => undefined);
    if (receipt) return receipt;
    await delayCode(pause);
  }
  return undefined;
}
