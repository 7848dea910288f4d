import type { PublicClient } from 'viem';
import { currentTexts } from '#/foundation/appState';
import { fluent } from '#/i18n/fluent';

export type FeeFields =
  | { type: 'legacy'; gasPrice: bigint }
  | { type: 'eip1559'; maxFeePerGas: bigint; maxPriorityFeePerGas: bigint };

/** Wei per unit of gas. */
export interface GasPrice {
  /** The price at this moment, priority fee included. */
  now: bigint;
  /** The most to offer, so that the transaction is mined even if the price rises meanwhile. */
  highest: bigint;
  /** The priority fee. Absent on chains without one. */
  tip?: bigint;
}

/** The price at this moment, with room for the base fee to double before the transaction is mined. */
export async function currentPrice(client: PublicClient): Promise<GasPrice> {
  const [{ baseFeePerGas }, gasPrice, advised] = await Promise.all([
    client.getBlock(),
    client.getGasPrice(),
    // Some nodes don't suggest one.
    client
      .request({ method: 'eth_maxPriorityFeePerGas' })
      .then(BigInt)
      .catch(() => undefined),
  ]);
  if (baseFeePerGas == null) return fixedPrice(gasPrice);
  const usual = gasPrice > baseFeePerGas ? gasPrice - baseFeePerGas : 0n;
  // The gas price includes the tip, and the user has seen it. A node that suggests a tip above that price is wrong.
  const tip = gasPrice > 0n && (advised ?? usual) > gasPrice ? gasPrice : (advised ?? usual);
  return { now: baseFeePerGas + tip, highest: baseFeePerGas * 2n + tip, tip };
}

export const fixedPrice = (price: bigint): GasPrice => ({ now: price, highest: price });

/** The present fee is above `maxFee`. Nothing was signed: the user decides again. */
export class FeeRoseError extends Error {
  /** The present fee, in wei. */
  readonly fee: bigint;
  readonly maxFee: bigint;

  constructor(fee: bigint, maxFee: bigint) {
    super(fluent(`${currentTexts().network_fee} ${currentTexts().Updated}`));
    this.fee = fee;
    this.maxFee = maxFee;
  }
}

/** Two nodes contradict each other about the gas price. Nothing was signed. */
export class PriceError extends Error {
  constructor() {
    super(currentTexts().try_again_later);
  }
}

/** The most that a transaction may cost: twice the estimated fee, as gas can get dearer meanwhile. */
export const maxFeeFor = (estimatedFee: bigint): bigint => estimatedFee * 2n;

interface Bounds {
  /** The wallet's balance that is left for the fee, in wei. */
  left: bigint;
  /** The most that the transaction may cost, in wei. */
  maxFee?: bigint;
}

/**
 * The gas price that a transaction offers. It leaves room for a rising price, but never goes above `maxFee` or the
 * balance: nodes reject a transaction whose highest possible fee is not covered. When the balance doesn't cover even
 * the present price, the node says so.
 */
export function offeredFees({ now, highest, tip }: GasPrice, gas: bigint, { left, maxFee }: Bounds): FeeFields {
  if (maxFee !== undefined && now * gas > maxFee) throw new FeeRoseError(now * gas, maxFee);
  const bounds = [left / gas, ...(maxFee === undefined ? [] : [maxFee / gas])].filter((bound) => bound >= now);
  const price = bounds.reduce((least, bound) => (bound < least ? bound : least), highest);
  return tip === undefined
    ? { type: 'legacy', gasPrice: price }
    : { type: 'eip1559', maxFeePerGas: price, maxPriorityFeePerGas: tip };
}
