import type { SwapStepTx } from '../../../src/foundation/records/swap.ts';
import { exchangeAddress } from '../../contracts/swap/placed.ts';
import type { Surroundings } from '../../surroundings.ts';
import type { KnownToken } from '../catalogue.ts';
import { payOut } from '../payOut.ts';
import { deposit, exchange } from './evm.ts';
import type { Leg, Provider } from './market.ts';
import type { Orders } from './orders.ts';
import { poolAddress, solanaSwap } from './solana.ts';

/** An offer for a swap, with the exchange that made it. */
export interface Offer {
  readonly from: KnownToken;
  readonly to: KnownToken;
  readonly fromAddress: string;
  readonly toAddress: string;
  /** Base units */
  readonly units: bigint;
  /** Percent */
  readonly slippage: number;
  readonly provider: Provider;
}

/** How a swap fails: its order fails or is refunded. Without an order it reverts, as if the price had moved. */
export type Trouble = 'failed' | 'refunded';

type Request = Pick<SwapStepTx, 'txReq' | 'approvalRequired' | 'receiver'>;

/** Atomic swap: one transaction exchanges both coins, or fails. */
export async function exchanged(
  world: Surroundings,
  { fromAddress, slippage }: Offer,
  leg: Leg,
  trouble?: Trouble,
): Promise<Request> {
  const { from, to, units, payout } = leg;
  if (from.chain.family === 'evm') {
    const least = (payout * BigInt(Math.round((100 - slippage) * 100))) / 10_000n;
    const terms = { units, payout: trouble ? least - 1n : payout, least };
    return { receiver: exchangeAddress, ...(await exchange(world, from, to, terms)) };
  }
  await payOut(world, to, poolAddress, payout);
  const given = { token: from, units, to: poolAddress };
  // More than the pool has, so that the transaction fails.
  const returned = { token: to, units: trouble ? payout * 10_000n : payout, to: fromAddress };
  return { receiver: poolAddress, txReq: { data: await solanaSwap(world, fromAddress, given, returned) } };
}

const ends = { failed: 'FAILED', refunded: 'REFUNDED' } as const;

/** Swap with an order: the wallet pays it, and the exchange sends the other coin. */
export async function ordered(
  world: Surroundings,
  orders: Orders,
  { fromAddress, toAddress, provider }: Offer,
  leg: Leg,
  trouble?: Trouble,
): Promise<Request & { swapId: string }> {
  const end = trouble ? ends[trouble] : 'DONE';
  const order = orders.place({ ...leg, toAddress, refundAddress: fromAddress, end });
  const { from: token, units } = leg;
  const common = { swapId: order.id, receiver: order.deposit };
  switch (token.chain.family) {
    case 'btc':
      return { ...common, txReq: { to: order.deposit, value: String(units) } };
    case 'svm':
      return { ...common, txReq: { data: await solanaSwap(world, fromAddress, { token, units, to: order.deposit }) } };
    case 'evm':
      return { ...common, ...(await deposit(world, token, units, order.deposit, provider.protocol === 'lifi')) };
  }
}
