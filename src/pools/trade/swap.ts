import { loadChains } from '#/chains/load';
import type { PoolToken } from '#/foundation/records/pools';
import type { WalletDetail } from '#/foundation/types';
import { poolChainId } from '../data/balances';

/** Percent by which the rate may have changed until the pool carries a trade out. */
export const slippage = 3;

export interface PoolSwap {
  wallet: WalletDetail;
  /** The pool. */
  contractAddress: string;
  from: PoolToken;
  to: PoolToken;
  /** Base units */
  amountInWei: string;
  expectedAmountInWei: string;
}

export interface SentSwap {
  hash: string;
  /** Wei; absent while the swap is not confirmed. */
  fee?: string;
}

/** Trades with a pool. Nothing when it was refused, which the user has been told. */
export async function buildTxForFendox(swap: PoolSwap): Promise<SentSwap | undefined> {
  const { commodityPoolABI, evmError, getWallet, toAddress } = await loadChains();
  const { wallet, contractAddress, from, to, amountInWei, expectedAmountInWei } = swap;
  try {
    const { contractSigned } = await getWallet(poolChainId(), wallet);
    const { hash, receipt } = await contractSigned(contractAddress, commodityPoolABI).write('swap', [
      BigInt(amountInWei),
      BigInt(expectedAmountInWei),
      // In hundredths of a percent.
      BigInt(slippage * 100),
      toAddress(from.address),
      toAddress(to.address),
    ]);
    return { hash, fee: receipt && String(receipt.gasUsed * receipt.effectiveGasPrice) };
  } catch (error) {
    evmError({ error, nativeSy: 'ETH', slippagePer: slippage });
    return undefined;
  }
}
