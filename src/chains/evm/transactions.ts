/** The only way to send transactions on EVM chains: payments, approvals, contract calls, a dApp's requests. */
import type { Address, Hex, PublicClient, TransactionReceipt } from 'viem';
import { currentWallet } from '#/foundation/appState';
import { sameText } from '#/foundation/rules/wallets';
import { inTurn } from '#/foundation/timing/inTurn';
import type { KeptTx, TxPurpose, WalletDetail } from '#/foundation/types';
import { keptTxs, markTold } from '../kept';
import { findReturned, waitForTx, rebroadcastEarlier, submit, type WaitOptions } from '../outbox/outbox';
import { retryWhileStale } from './staleNodes';
import { requireProvider } from './clients';
import { ReturnedError } from './errors';
import { estimateGas } from './estimate';
import { currentPrice, fixedPrice, offeredFees } from './fees';
import { etherPrivateKeyAddress, getPrivateKeyEVM } from './keys';
import { hasUnclear, nextNonce } from './nonce';
import { confirmedPrice } from './priceCheck';
import { readSignedTx, signTx } from './signing';
import { checkedTx, type CheckedTx, type TxRequest } from './txRequest';
import { receiptOf } from './broadcaster';

export interface TxSteps extends WaitOptions {
  /**
   * Its purpose. Stored with it, so that the follow-up work survives a restart. A payment that the history should
   * show has its `paymentNote` here. "none": approvals, and whatever the history doesn't show.
   */
  purpose: TxPurpose | 'none';
  /**
   * The most that it may cost, in wei: see `maxFeeFor`. When the fee has risen above it, nothing is signed, and a
   * `FeeRoseError` holds the new fee: the screen shows it, and the user decides again. "not shown" where no screen
   * shows the fee in coins: then the gas price is compared with a second node's, if one answers.
   */
  maxFee: bigint | 'not shown';
  /** Called right before signing. False: the caller has stopped waiting, so nothing is signed. */
  isWanted?: () => boolean;
}

/** The caller stopped waiting before anything was signed. */
export class UnwantedError extends Error {}

export interface SentTx {
  hash: Hex;
  /** Absent when it was sent but not mined in time. The outbox goes on with it: never send another one in its place. */
  receipt?: TransactionReceipt;
}

/**
 * Signs and sends, then waits for the receipt: for 10 s, or as `TxSteps` says. Rejects only when nothing was sent, or
 * when the transaction failed or can't be mined any more.
 */
export async function sendTransaction({
  chainId,
  tx,
  wallet = currentWallet(),
  purpose,
  maxFee,
  isWanted = () => true,
  ...waiting
}: { chainId: number; tx: TxRequest; wallet?: WalletDetail | null } & TxSteps): Promise<SentTx> {
  if (!wallet) throw new Error('There is no wallet');
  const checked = checkedTx(tx);
  const [client, key] = await Promise.all([requireProvider(chainId), getPrivateKeyEVM(wallet)]);
  const address = etherPrivateKeyAddress(key);
  // Otherwise another account would pay than the one whose name and balance the user sees.
  if (!sameText(address, wallet.addressEVM)) throw new Error("The wallet's key does not fit its EVM address");

  // In turn: two transactions prepared at the same moment would take the same nonce, and one would replace the other.
  const hash = await inTurn(`${chainId} ${address}`, async () => {
    await rebroadcastEarlier(chainId, address);
    // Approvals and the later steps of a swap repeat no payment. Refusing those would leave a swap half-way.
    const mayRepeat = purpose !== 'none';
    // Before the nonce is chosen, as a payment that is going through keeps its own. And after, as only the new nonce
    // shows that one must be in a block.
    await checkReturned({ chainId, address, mayRepeat });
    const [nonce, filled, since] = await Promise.all([
      nonceFor(client, chainId, address),
      filledIn(client, chainId, address, { ...checked, maxFee }),
      client.getBlockNumber(),
    ]);
    await checkReturned({ chainId, address, mayRepeat, nonce });
    if (!isWanted()) throw new UnwantedError();
    const { hash: id, signedForm } = signTx({ ...filled, chainId, nonce }, key);
    const kept = purpose === 'none' ? {} : purpose;
    await submit({ id, chainId, address, signedForm, uses: [`${nonce}`], since: Number(since), purpose: kept });
    return id;
  });
  await waitForTx(hash, waiting);
  return { hash, receipt: receiptOf(hash) };
}

/**
 * Rejects once when a payment that seemed to have failed is going through: the user may be repeating it. If its nonce is
 * used, it is probably in a block that a lagging node doesn't know yet, so it is polled for some seconds.
 */
async function checkReturned({
  chainId,
  address,
  mayRepeat,
  nonce = 0,
}: {
  chainId: number;
  address: Address;
  mayRepeat: boolean;
  nonce?: number;
}): Promise<void> {
  const find = async () => {
    const found = await findReturned(chainId, address);
    if (found.length === 0 && hasUnclear(ownTxs(chainId, address), nonce, Date.now())) throw new Error('Not known yet');
    return found;
  };
  const returned = await retryWhileStale(chainId, find, Date.now()).catch(() => []);
  if (!mayRepeat || returned.length === 0) return;
  for (const { id } of returned) await markTold(id);
  throw new ReturnedError();
}

async function nonceFor(client: PublicClient, chainId: number, address: Address): Promise<number> {
  const [latest, pending] = await Promise.all([
    client.getTransactionCount({ address }),
    client.getTransactionCount({ address, blockTag: 'pending' }),
  ]);
  return nextNonce({ latest, pending, own: ownTxs(chainId, address) });
}

const ownTxs = (chainId: number, address: Address): KeptTx[] =>
  keptTxs().filter((tx) => tx.chainId === chainId && sameText(tx.address, address));

/**
 * The most that pending transactions can still cost, in wei. If the rest of the balance doesn't cover a new one, nodes
 * drop it later, and all after it are stuck.
 */
async function readHeld(client: PublicClient, chainId: number, address: Address): Promise<bigint> {
  const open = ownTxs(chainId, address).filter(({ state }) => state === 'open');
  if (open.length === 0) return 0n;
  const count = await client.getTransactionCount({ address });
  return open
    .map(({ signedForm }) => readSignedTx(signedForm))
    .filter(({ nonce = 0 }) => nonce >= count)
    .reduce((sum, { value = 0n, gas = 0n, gasPrice, maxFeePerGas }) => {
      return sum + value + gas * (maxFeePerGas ?? gasPrice ?? 0n);
    }, 0n);
}

async function filledIn(
  client: PublicClient,
  chainId: number,
  address: Address,
  { gas, gasPrice, maxFee, minGas = 0n, ...call }: CheckedTx & Pick<TxSteps, 'maxFee'>,
) {
  // A price of 0 counts as none: such a transaction would never be mined, nor would any after it.
  const asked = gasPrice ? Promise.resolve(fixedPrice(gasPrice)) : currentPrice(client);
  const [estimated, price, balance, held] = await Promise.all([
    gas ?? retryWhileStale(chainId, () => estimateGas(client, { account: address, ...call })),
    maxFee === 'not shown' ? confirmedPrice(chainId, asked) : asked,
    client.getBalance({ address }),
    readHeld(client, chainId, address),
  ]);
  const limit = gas === undefined && minGas > estimated ? minGas : estimated;
  const left = balance - held - call.value;
  const fees = offeredFees(price, limit, { left, maxFee: maxFee === 'not shown' ? undefined : maxFee });
  // With no pending transactions, the node reports this itself.
  if (held > 0n && left < limit * price.now) throw new Error('Insufficient funds for gas');
  return { ...call, gas: limit, ...fees };
}
