import type { Payer } from '#/chains/evm/payer';
import { loadChains } from '#/chains/load';
import type { PoolToken } from '#/foundation/records/pools';
import type { PaymentNote } from '#/foundation/types';

/** Percent by which the rate may have changed until the pool carries a trade out. */
export const slippage = 3;

export interface PoolSwap {
  payer: Payer;
  /** What the history says of it. */
  note: PaymentNote;
  /** The pool. */
  contractAddress: string;
  from: PoolToken;
  to: PoolToken;
  /** Base units */
  amountInWei: string;
  expectedAmountInWei: string;
}

/** Trades with a pool. Gives the transaction's hash; nothing when it was refused, which the user has been told. */
export async function buildTxForFendox(swap: PoolSwap): Promise<string | undefined> {
  const { commodityPoolABI, evmError, toAddress } = await loadChains();
  const { payer, note, contractAddress, from, to, amountInWei, expectedAmountInWei } = swap;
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
    const { hash } = await pool.write('swap', args, { purpose: { payments: [note] }, mostFee: 'not shown' });
    return hash;
  } catch (error) {
    evmError({ error, nativeSy: 'ETH', slippagePer: slippage });
    return undefined;
  }
}
