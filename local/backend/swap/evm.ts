import type { SwapStepTx } from '../../../src/foundation/records/swap.ts';
import { exchangeAddress } from '../../contracts/swap/placed.ts';
import { callData } from '../../evm/encode.ts';
import type { Surroundings } from '../../surroundings.ts';
import type { KnownToken } from '../catalogue.ts';
import { ask } from '../../ask.ts';

type Request = Pick<SwapStepTx, 'txReq' | 'approvalRequired'>;

export const zeroAddress = `0x${'0'.repeat(40)}`;
/** As swaps name a coin. */
export const swapAddress = ({ isNative, address }: KnownToken): string => (isNative ? zeroAddress : address);

/** More than any of these calls takes. */
export const gasLimit = 200_000;

/** Wei, and enough for a busier minute. */
export async function gasPriceOf(world: Surroundings, { chain }: KnownToken): Promise<bigint> {
  const [price = '0x0'] = await ask<string>(world, chain.chainId, [['eth_gasPrice']]);
  return (BigInt(price) * 3n) / 2n;
}

const request = async (world: Surroundings, token: KnownToken, to: string, value: bigint, data: string) => ({
  to,
  value: String(value),
  data,
  gasLimit: String(gasLimit),
  gasPrice: String(await gasPriceOf(world, token)),
});

/** The exchange contract takes a token by its owner's leave. */
const leave = (token: KnownToken, units: bigint) => [{ amount: String(units), tokenAddress: swapAddress(token) }];

/** Changes one coin of a chain into another. The chain undoes it when less than `least` would come of it. */
export async function exchange(
  world: Surroundings,
  from: KnownToken,
  to: KnownToken,
  { units, payout, least }: Record<'units' | 'payout' | 'least', bigint>,
): Promise<Request> {
  const signature = 'swap(address,uint256,address,uint256,uint256)';
  const data = callData(signature, swapAddress(from), units, swapAddress(to), payout, least);
  return {
    txReq: await request(world, from, exchangeAddress, from.isNative ? units : 0n, data),
    approvalRequired: leave(from, units),
  };
}

/** Pays an order: through the contract, or as anybody pays somebody. */
export async function deposit(
  world: Surroundings,
  token: KnownToken,
  units: bigint,
  to: string,
  isByContract: boolean,
): Promise<Request> {
  if (token.isNative) return { txReq: await request(world, token, to, units, '0x') };
  if (!isByContract) {
    return { txReq: await request(world, token, token.address, 0n, callData('transfer(address,uint256)', to, units)) };
  }
  const data = callData('deposit(address,uint256,address)', token.address, units, to);
  return { txReq: await request(world, token, exchangeAddress, 0n, data), approvalRequired: leave(token, units) };
}
