import type { Payer } from '#/chains/evm/payer';
import { loadChains } from '#/chains/load';
import type { PoolToken } from '#/foundation/records/pools';
import { withdrawToasts } from '#/foundation/toast';
import type { PaymentNote } from '#/foundation/types';

/** Percent by which the rate may have changed until the pool carries a trade out. */
export const slippage = 3;

export interface PoolSwap {
  payer: Payer;
  /** For the history, which shows the trade as soon as it is signed. */
  note: PaymentNote;
  /** The highest network fee that it may cost, in wei. */
  mostFee: bigint;
  /** The pool. */
  contractAddress: string;
  from: PoolToken;
  to: PoolToken;
  /** Base units */
  amountInWei: string;
  expectedAmountInWei: string;
}

/**
 * Trades with a pool, and gives the transaction's hash. Undefined when it was refused: the user has been told. Either way the
 * message that the trade is being processed is taken away.
 */
export async function buildTxForFendox(swap: PoolSwap): Promise<string | undefined> {
  const { commodityPoolABI, evmError, toAddress } = await loadChains();
  const { payer, note, mostFee, contractAddress, from, to, amountInWei, expectedAmountInWei } = swap;
  try {
    const args = [
      BigInt(amountInWei),
      BigInt(expectedAmountInWei),
      // In hundredths of a percent.
      BigInt(slippage * 100),
      toAddress(from.address),
      toAddress(to.address),
    ] as const;
    const pool = payer.contractSigned(contractAddress, commodityPoolABI);
    const { hash } = await pool.write('swap', args, { purpose: { payments: [note] }, mostFee });
    withdrawToasts();
    return hash;
  } catch (error) {
    withdrawToasts();
    evmError({ error, nativeSy: 'ETH', slippagePer: slippage });
    return undefined;
  }
}
