/** Swaps on Solana. The backend prepares the transaction, in base64; only the wallet's signature is missing. */
import { toCoin } from '#/foundation/format/units';
import type { WalletDetail } from '#/foundation/types';
import { waitForTx } from '../outbox/outbox';
import { readSOLBalances } from './balances';
import { solDecimals } from './fees';
import { svmSigner } from './keys';
import { solanaNode } from './kit/node';
import { blockhashOf, messageOf, readTransaction, signedBy } from './kit/transactions';
import { submitSolana, type Unsent } from './submit';

interface SwapTx {
  walletDetail: WalletDetail;
  txData: string;
}

interface SwapSteps extends Pick<Unsent, 'purpose'> {
  /** Called right before signing. False: the caller has stopped waiting, so nothing is signed. */
  isWanted?: () => boolean;
}

/** The rent-exempt minimum in SOL, which must stay in a wallet unless it is emptied. Rejects without an answer. */
export const svmLeastBalance = async (): Promise<string> => toCoin(await solanaNode().leastBalance(), solDecimals);

/**
 * The SOL that a wallet needs for a swap which spends so many lamports, with the fee and the rent-exempt minimum.
 * Undefined when the wallet has enough. Rejects when that can't be read. It needs no key.
 */
export async function svmMissingForSwap({
  walletDetail,
  txData,
  spent,
}: SwapTx & { spent: bigint }): Promise<string | undefined> {
  const node = solanaNode();
  const [fee, least, [balance = 0n]] = await Promise.all([
    node.messageFee(messageOf(readTransaction(txData))),
    node.leastBalance(),
    readSOLBalances([walletDetail.addressSolana]),
  ]);
  const needed = spent + fee + least;
  return balance < needed ? toCoin(needed, solDecimals) : undefined;
}

/**
 * Signs and sends a swap, and waits until nothing can undo it. Returns its id, and rejects after a failure. An expired
 * one is not signed: `isExpired`.
 */
export async function svmSendSwapTx({
  walletDetail,
  txData,
  purpose,
  isWanted = () => true,
}: SwapTx & SwapSteps): Promise<{ txHash: string; isExpired?: undefined } | { isExpired: true }> {
  try {
    const node = solanaNode();
    const swap = readTransaction(txData);
    if (!(await node.isRecent(blockhashOf(swap)))) return { isExpired: true };
    const { id } = await submitSolana(walletDetail.addressSolana, async () => {
      const [signer, lifetime] = await Promise.all([svmSigner(walletDetail), node.lifetime()]);
      if (!isWanted()) throw new Error('Nobody waits for it any more');
      // The swap's own blockhash is older than this lifetime, and so expires before it.
      return { transaction: signedBy(signer, swap), lifetime, purpose, isUntested: true };
    });
    await waitForTx(id, { until: 'final', patience: Infinity });
    return { txHash: id };
  } catch (error) {
    throw new Error('SVM Swap failed', { cause: error });
  }
}
