import type { SwapStepTx } from '../../../src/foundation/records/swap.ts';
import { exchangeAddress } from '../../contracts/swap/placed.ts';
import { callData } from '../../evm/encode.ts';
import type { Surroundings } from '../../surroundings.ts';
import type { KnownToken } from '../catalogue.ts';
import { ask } from '../../ask.ts';

type Request = Pick<SwapStepTx, 'txReq' | 'approvalRequired'>;

export const zeroAddress = `0x${'0'.repeat(40)}`;
/** The address of a coin in the swap API. */
export const swapAddress = ({ isNative, address }: KnownToken): string => (isNative ? zeroAddress : address);

/** Upper limit for the gas of all these calls. */
export const gasLimit = 200_000;

/** Gas price in wei, with a margin in case it rises. */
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

/** Allowance that the exchange contract needs. */
const leave = (token: KnownToken, units: bigint) => [{ amount: String(units), tokenAddress: swapAddress(token) }];

/** Transaction that swaps two coins of a chain. It reverts if it would bring less than `least`. */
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

/** Transaction that pays an order, through the contract or as a plain transfer. */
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
