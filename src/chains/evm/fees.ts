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
  readonly mostFee: bigint;

  constructor(fee: bigint, mostFee: bigint) {
    super(fluent(`${currentTexts().network_fee} ${currentTexts().Updated}`));
    this.fee = fee;
    this.mostFee = mostFee;
  }
}

/** A node names a price that another one contradicts. Nothing was signed. */
export class PriceError extends Error {
  constructor() {
    super(currentTexts().try_again_later);
  }
}

interface Bounds {
  /** What the wallet has left for the fee, in wei. */
  left: bigint;
  /** What the transaction may cost at most, in wei. */
  mostFee?: bigint;
}

/**
 * What a transaction offers for its gas, where its fee is capped: it never goes above what the user was told. And nodes
 * refuse one whose highest possible fee is not covered, though sending a whole balance leaves little for it. The room above
 * the price of the moment shrinks for both. With less left than that price nothing changes: the node says that the balance
 * is too small.
 */
export function offeredFees({ now, highest, tip }: GasPrice, gas: bigint, { left, mostFee }: Bounds): FeeFields {
  if (mostFee !== undefined && now * gas > mostFee) throw new FeeRoseError(now * gas, mostFee);
  const bounds = [left / gas, ...(mostFee === undefined ? [] : [mostFee / gas])].filter((bound) => bound >= now);
  const price = bounds.reduce((least, bound) => (bound < least ? bound : least), highest);
  return tip === undefined
    ? { type: 'legacy', gasPrice: price }
    : { type: 'eip1559', maxFeePerGas: price, maxPriorityFeePerGas: tip };
}
