import type { Payer } from '#/chains/evm/payer';
import { loadChains } from '#/chains/load';
import type { PoolToken } from '#/foundation/records/pools';
import { withdrawToasts } from '#/foundation/toast';
import type { PaymentNote } from '#/foundation/types';

/** Slippage tolerance in percent. */
export const slippage = 3;

export interface PoolSwap {
  payer: Payer;
  /** For the history, which shows the trade as soon as it is signed. */
  note: PaymentNote;
  /** The highest network fee that it may cost, in wei. */
  maxFee: bigint;
  /** The pool. */
  contractAddress: string;
  from: PoolToken;
  to: PoolToken;
  /** Base units */
  amountInWei: string;
  expectedAmountInWei: string;
}

/**
 * Swaps tokens with a pool. Returns the transaction hash, or undefined if it failed; the user has been told then. In
 * both cases the "processing" toast is removed.
 */
export async function buildTxForFendox(swap: PoolSwap): Promise<string | undefined> {
  const { commodityPoolABI, evmError, toAddress } = await loadChains();
  const { payer, note, maxFee, contractAddress, from, to, amountInWei, expectedAmountInWei } = swap;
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
    const { hash } = await pool.write('swap', args, { purpose: { payments: [note] }, maxFee });
    withdrawToasts();
    return hash;
  } catch (error) {
    withdrawToasts();
    evmError({ error, nativeSy: 'ETH', slippagePer: slippage });
    return undefined;
  }
}
