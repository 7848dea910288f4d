import type { PricePoint } from '../../src/foundation/types.ts';
import { type Coin, findCoin } from './coins.ts';

const minute = 60_000;
const hour = 60 * minute;
const day = 24 * hour;
const year = 365 * day;

/** When the prices in the coin table are valid: at the start of the world, so that tests always see the same. */
const pinned = Date.now();

/** Periods of the waves that make up a price. Each is a third of the one before. */
const waves = Array.from({ length: 11 }, (_, index) => year / 3 ** index);

/**
 * Simulated price of a coin at any time, in USD. It moves within minutes and months, but is always the same for the
 * same time while the world runs.
 */
export function priceAt(coin: Coin, time: number): number {
  const seed = hash(coin.tracks ?? coin.symbol);
  const drift = wander(seed, time) - wander(seed, pinned);
  return Number((coin.price * Math.exp(restlessness(coin) * drift)).toPrecision(6));
}

function restlessness({ category }: Coin): number {
  if (category === 'Stablecoin') return 0.0004;
  return category === 'Gold' || category === 'Silver' ? 0.08 : 0.3;
}

const wander = (seed: number, time: number): number =>
  waves.reduce((sum, wave, index) => sum + Math.sqrt(wave / year) * smoothNoise(seed + index, time / wave), 0);

/** Continuous noise from -1 to 1. */
function smoothNoise(seed: number, position: number): number {
  const step = Math.floor(position);
  const part = position - step;
  const share = part * part * (3 - 2 * part);
  return noise(seed, step) * (1 - share) + noise(seed, step + 1) * share;
}

function noise(seed: number, step: number): number {
  let mixed = Math.imul(seed ^ Math.imul(step, 0x9e3779b1), 0x85ebca6b);
  mixed = Math.imul(mixed ^ (mixed >>> 13), 0xc2b2ae35);
  return ((mixed ^ (mixed >>> 16)) >>> 0) / 2 ** 31 - 1;
}

const hash = (text: string): number => Buffer.from(text).reduce((sum, letter) => Math.imul(sum, 31) + letter, 7);

const ranges = {
  day: { length: day, points: 24 },
  week: { length: 7 * day, points: 84 },
  month: { length: 30 * day, points: 120 },
  year: { length: year, points: 182 },
};

export type PriceRange = keyof typeof ranges;

/** Times of the points in a price chart, up to now. */
export function moments(now: number, range: PriceRange): number[] {
  const { length, points } = ranges[range];
  return Array.from({ length: points + 1 }, (_, index) => Math.round(now - length + (length * index) / points));
}

/** Prices up to now, oldest first. */
export const priceSeries = (coin: Coin, now: number, range: PriceRange = 'day'): PricePoint[] =>
  moments(now, range).map((time) => [time, priceAt(coin, time)]);

/** Price change within some hours, in percent. */
export function priceChange(coin: Coin, now: number, hours: number): number {
  const before = priceAt(coin, now - hours * hour);
  return Number(((priceAt(coin, now) / before - 1) * 100).toFixed(2));
}

/** Currency units per US dollar. */
const fiat: Readonly<Record<string, [name: string, perDollar: number]>> = {
  AUD: ['Australian dollar', 1.51],
  BRL: ['Brazilian real', 5.42],
  EUR: ['Euro', 0.857],
  GBP: ['Pound sterling', 0.748],
  IDR: ['Indonesian rupiah', 16650],
  KRW: ['South Korean won', 1442],
  NGN: ['Nigerian naira', 1455],
  PLN: ['Polish zloty', 3.62],
  RUB: ['Russian ruble', 80.4],
  TRY: ['Turkish lira', 42.6],
  UAH: ['Ukrainian hryvnia', 42.1],
  USD: ['United States dollar', 1],
  ZAR: ['South African rand', 17.1],
};

/** Two currencies whose rate is the price of a coin. */
const inCoins: Readonly<Record<string, string>> = { BTC: 'BTC', XAU: 'XAUT' };

/** The currencies that people pay in. */
export const fiatCurrencies: readonly string[] = Object.keys(fiat);
/** All that have a rate. */
export const currencies: readonly string[] = [...fiatCurrencies, ...Object.keys(inCoins)];

/** A currency with its units per US dollar, which the API calls `priceInUsd`. */
export function rateOf(symbol: string, time: number) {
  const coin = findCoin(inCoins[symbol] ?? '');
  if (coin) return { symbol, name: coin.name, priceInUsd: 1 / priceAt(coin, time) };
  const [name, priceInUsd] = fiat[symbol] ?? [];
  return name && priceInUsd ? { symbol, name, priceInUsd } : undefined;
}
