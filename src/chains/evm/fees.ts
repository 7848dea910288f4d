import type { PublicClient } from 'viem';
import { currentTexts } from '#/foundation/appState';
import { fluent } from '#/i18n/fluent';

export type FeeFields =
  | { type: 'legacy'; gasPrice: bigint }
  | { type: 'eip1559'; maxFeePerGas: bigint; maxPriorityFeePerGas: bigint };

/** Wei for a unit of gas. */
export interface GasPrice {
  /** What the chain takes at this moment. */
  now: bigint;
  /** What is offered, so that the transaction also has its turn when the price rises meanwhile. */
  highest: bigint;
  /** Absent on chains that have none. */
  tip?: bigint;
}

/** The price at this moment, with room for a base fee that doubles before the transaction's turn comes. */
export async function currentPrice(client: PublicClient): Promise<GasPrice> {
  const [{ baseFeePerGas }, gasPrice, advised] = await Promise.all([
    client.getBlock(),
    client.getGasPrice(),
    // Some nodes give no advice.
    client
      .request({ method: 'eth_maxPriorityFeePerGas' })
      .then(BigInt)
      .catch(() => undefined),
  ]);
  if (baseFeePerGas == null) return fixedPrice(gasPrice);
  const usual = gasPrice > baseFeePerGas ? gasPrice - baseFeePerGas : 0n;
  // The price holds the tip, and the user has seen it. A node that advises a tip of many times as much is wrong.
  const tip = gasPrice > 0n && (advised ?? usual) > gasPrice ? gasPrice : (advised ?? usual);
  return { now: baseFeePerGas + tip, highest: baseFeePerGas * 2n + tip, tip };
}

export const fixedPrice = (price: bigint): GasPrice => ({ now: price, highest: price });

/** The chain asks more by now than the transaction was to cost at most. Nothing was signed: the user decides anew. */
export class FeeRoseError extends Error {
  /** What it would cost at this moment, in wei. */
  readonly fee: bigint;
  readonly maxFee: bigint;

  constructor(fee: bigint, maxFee: bigint) {
    super(fluent(`${currentTexts().network_fee} ${currentTexts().Updated}`));
    this.fee = fee;
    this.maxFee = maxFee;
  }
}

/** A node names a price that another one contradicts. Nothing was signed. */
export class PriceError extends Error {
  constructor() {
    super(currentTexts().try_again_later);
  }
}

/** The most that a transaction may cost: twice the fee that was estimated for the user, as gas can get dearer meanwhile. */
export const maxFeeFor = (estimatedFee: bigint): bigint => estimatedFee * 2n;

interface Bounds {
  /** The wallet's balance that is left for the fee, in wei. */
  left: bigint;
  /** The most that the transaction may cost, in wei. */
  maxFee?: bigint;
}

/**
 * The gas price that a transaction offers. It leaves room for a rising price, but not beyond `maxFee`, nor beyond the
 * balance: nodes reject a transaction whose highest possible fee is not covered. When the balance doesn't even cover the
 * present price, the node may say so.
 */
export function offeredFees({ now, highest, tip }: GasPrice, gas: bigint, { left, maxFee }: Bounds): FeeFields {
  if (maxFee !== undefined && now * gas > maxFee) throw new FeeRoseError(now * gas, maxFee);
  const bounds = [left / gas, ...(maxFee === undefined ? [] : [maxFee / gas])].filter((bound) => bound >= now);
  const price = bounds.reduce((least, bound) => (bound < least ? bound : least), highest);
  return tip === undefined
    ? { type: 'legacy', gasPrice: price }
    : { type: 'eip1559', maxFeePerGas: price, maxPriorityFeePerGas: tip };
}
