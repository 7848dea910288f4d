/** Reads amounts, allowances and gas from the steps of a swap. */
import { getNativeTokenSymbol } from '#/foundation/config';
import { CoinType } from '#/foundation/enums';
import type { SwapStepTx } from '#/foundation/records/swap';

const zeroAddress = `0x${'0'.repeat(40)}`;

/** The native coins that a step swaps, in base units. The fee comes on top. */
export const nativeUnits = ({ fromToken, fromAmount }: Pick<SwapStepTx, 'fromToken' | 'fromAmount'>): bigint =>
  fromToken.address === zeroAddress ? BigInt(fromAmount) : 0n;

/** The allowance that a step needs, in base units of a token. */
export function approvalOf({ approvalRequired }: SwapStepTx): { amount: string; tokenAddress: string } | undefined {
  const need = approvalRequired?.[0];
  return need?.amount && need.tokenAddress && need.tokenAddress !== zeroAddress ? need : undefined;
}

const usualGasLimit = 100_000n;

/** How much wei a wallet needs for a step on an EVM chain: gas with a margin, plus the coins that it spends. */
export function weiNeeded(step: SwapStepTx, gasPrice: string): bigint {
  const price = (BigInt(gasPrice) * 110n + 50n) / 100n;
  const limit = BigInt(Math.trunc(Number(step.txReq.gasLimit)) || 0) || usualGasLimit;
  return price * limit + nativeUnits(step);
}

/** The coin that pays for gas. Arbitrum and Optimism are listed as ARB and OPT, but gas there is ETH. */
export const gasSymbol = (coinType: number | undefined): string =>
  coinType === CoinType.ARBITRUM || coinType === CoinType.OPTIMISM ? 'ETH' : getNativeTokenSymbol(coinType);
