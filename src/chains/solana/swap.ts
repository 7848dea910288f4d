/** Swaps arrive as transactions that are ready but for the wallet's signature, in base64. */
import { toCoin } from '#/foundation/format/units';
import type { TxPurpose, WalletDetail } from '#/foundation/types';
import { arrival } from '../road/road';
import { readSOLBalances } from './balances';
import { solDecimals } from './fees';
import { svmSigner } from './keys';
import { solanaNode } from './kit/node';
import { blockhashOf, messageOf, readTransaction, signedBy } from './kit/transactions';
import { launchSolana } from './launch';

interface SwapTx {
  walletDetail: WalletDetail;
  txData: string;
}

/** What the network asks for a swap, and what the wallet has, in SOL. Nothing when they can't be read. It needs no key. */
export async function svmSwapFee({
  walletDetail,
  txData,
}: SwapTx): Promise<{ gasEst: string; balance: string } | undefined> {
  try {
    const [fee, [balance]] = await Promise.all([
      solanaNode().messageFee(messageOf(readTransaction(txData))),
      readSOLBalances([walletDetail.addressSolana]),
    ]);
    return { gasEst: toCoin(fee, solDecimals), balance: toCoin(balance, solDecimals) };
  } catch (error) {
    console.debug('No fee estimate', error);
    return undefined;
  }
}

/**
 * Signs and sends a swap, and waits until nothing can undo it. Gives its id; rejects after a failure. One that no block would
 * take any more is not signed: `isExpired`.
 */
export async function svmSendSwapTx({
  walletDetail,
  txData,
  purpose,
}: SwapTx & { purpose?: TxPurpose }): Promise<{ txHash: string; isExpired?: undefined } | { isExpired: true }> {
  try {
    const node = solanaNode();
    const swap = readTransaction(txData);
    if (!(await node.isRecent(blockhashOf(swap)))) return { isExpired: true };
    const { id } = await launchSolana(walletDetail.addressSolana, async () => {
      const [signer, lifetime] = await Promise.all([svmSigner(walletDetail), node.lifetime()]);
      // The blockhash inside is older than this lifetime, and so ends before it.
      return { transaction: signedBy(signer, swap), lifetime, purpose, isUntested: true };
    });
    await arrival(id, { until: 'final', patience: Infinity });
    return { txHash: id };
  } catch (error) {
    throw new Error('SVM Swap failed', { cause: error });
  }
}
