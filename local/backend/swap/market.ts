/** Swap offers of the exchanges in the local world. */
import { CoinType } from '../../../src/foundation/enums.ts';
import { Decimal } from '../../../src/foundation/format/decimal.ts';
import { fromCoin, toCoin } from '../../../src/foundation/format/units.ts';
import type { KnownToken } from '../catalogue.ts';
import { priceAt } from '../../market/prices.ts';

export interface Provider {
  readonly name: string;
  readonly protocol: 'lifi' | 'change now' | 'letsexchange';
  /** Share of the amount's value that a swap costs. */
  readonly loss: number;
  /** Seconds for a step. */
  readonly time: number;
  /** Swaps to a stablecoin first when it leaves a chain. */
  readonly hasTwoSteps?: boolean;
}

/** Best first. */
const onChain: readonly Provider[] = [
  { name: 'Rivolane Aggregator', protocol: 'lifi', loss: 0.004, time: 24, hasTwoSteps: true },
  { name: 'Kitebrook', protocol: 'lifi', loss: 0.008, time: 20 },
  { name: 'Tallowick', protocol: 'lifi', loss: 0.22, time: 35 },
];
export const letsExchange: Provider = { name: 'LetsExchange', protocol: 'letsexchange', loss: 0.016, time: 1800 };
const byExchange: readonly Provider[] = [
  { name: 'ChangeNOW', protocol: 'change now', loss: 0.011, time: 600 },
  letsExchange,
  { name: 'Tallowick', protocol: 'letsexchange', loss: 0.22, time: 900 },
];

export const providersOf = (from: KnownToken, to: KnownToken): readonly Provider[] =>
  [from, to].some(({ chain }) => chain.coinType === CoinType.BITCOIN) ? byExchange : onChain;

/** One step of a swap. */
export interface Leg {
  readonly from: KnownToken;
  readonly to: KnownToken;
  /** Base units */
  readonly units: bigint;
  readonly payout: bigint;
}

interface Way {
  readonly from: KnownToken;
  readonly to: KnownToken;
  readonly units: bigint;
  readonly provider: Provider;
}

/** Splits a swap into steps, at current prices. */
export function legsOf({ from, to, units, provider }: Way, tokens: readonly KnownToken[], now: number): Leg[] {
  const { loss, hasTwoSteps } = provider;
  const isDollar = ({ coin }: KnownToken) => coin.category === 'Stablecoin';
  const dollar = tokens.find((one) => one.chain === from.chain && one.stands && isDollar(one));
  const isLeaving = from.chain !== to.chain && from.chain.family === 'evm' && !isDollar(from);
  if (!hasTwoSteps || !isLeaving || !dollar) return [{ from, to, units, payout: payoutOf(from, to, units, loss, now) }];
  const between = payoutOf(from, dollar, units, loss / 2, now);
  return [
    { from, to: dollar, units, payout: between },
    { from: dollar, to, units: between, payout: payoutOf(dollar, to, between, loss / 2, now) },
  ];
}

function payoutOf(from: KnownToken, to: KnownToken, units: bigint, loss: number, now: number): bigint {
  const worth = usdOf(from, units, now);
  const depth = Math.min(depthOf(from), depthOf(to));
  const rest = worth * (1 - loss) * (depth / (depth + worth));
  const coins = new Decimal(rest).div(priceAt(to.coin, now));
  return BigInt(fromCoin(coins.toFixed(to.decimals, Decimal.ROUND_DOWN), to.decimals));
}

/** Liquidity in dollars. Fantom has so little that a small amount moves the price (price impact). */
const depthOf = ({ chain }: KnownToken): number => (chain.coinType === CoinType.FANTOM ? 100 : 50e6);

export const usdOf = ({ coin, decimals }: KnownToken, units: bigint, now: number): number =>
  Number(toCoin(units, decimals)) * priceAt(coin, now);
