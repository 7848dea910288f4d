/*
 * Estimates a trade's network fee from the current gas price and a fixed amount of gas, and offers
 * a way to read it again. A failed read is logged and gives undefined instead of throwing.
 */
import { loadChains } from '#/chains/load';
import { toCoin } from '#/foundation/format/units';
import { nativeTokenOf } from '#/foundation/services/nativeToken';
import { inTime } from '#/foundation/timing/inTime';
import type { UserToken } from '#/foundation/types';
import { useVisitAnswer } from '#/ui/navigation/useVisitAnswer';
import { poolChainId } from '../data/balances';
import { fendoxChainServerId } from '../lib/pools';

/** Upper limit for the gas of a trade. */
const gasLimit = 300_000n;

export interface NetworkFee {
  /** Of a trade, in ETH. */
  fee: string;
  /** The token that it is paid in. */
  feeToken: UserToken | undefined;
}

async function readFee(): Promise<NetworkFee | undefined> {
  try {
    const { getGasPrice } = await loadChains();
    const [price, feeToken] = await Promise.all([
      getGasPrice(poolChainId()),
      inTime(nativeTokenOf(fendoxChainServerId)),
    ]);
    // At a gas price of 2_000_000_000 wei this is 600_000_000_000_000 wei, or 0.0006 ETH. Without
    // a fee token the fee is still returned; the screen then just can't show its worth.
    return { fee: toCoin(BigInt(price) * gasLimit), feeToken: feeToken ?? undefined };
  } catch (error) {
    console.debug('The network fee could not be read', error);
    return undefined;
  }
}

export function useNetworkFee() {
  const { answer, isLoading, load } = useVisitAnswer('fee', readFee, { keepsFormer: true });
  return { networkFee: answer, isFeeLoading: isLoading, renewFee: load };
}
