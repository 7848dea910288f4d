import type { PVTrades } from '../../../src/foundation/records/automation.ts';
import { findCoin } from '../../market/coins.ts';
import { priceAt } from '../../market/prices.ts';

type Amounts = Readonly<Record<string, number>>;

/** Holdings of a portfolio at its exchange, and its last trades. */
export interface Trading {
  readonly holdings: Amounts;
  readonly trades: Amounts;
  readonly lastTraded: number;
  /** Time at which the API keys expire. */
  readonly keysEnd: number;
}

const checkMs = 6 * 60_000;
/** Initial value of every exchange account, in USD. */
const savings = 4800;

const round = (value: number): number => Number(value.toPrecision(5));
const priceOf = (symbol: string, now: number): number => {
  const coin = findCoin(symbol);
  return coin ? priceAt(coin, now) : 0;
};

/** Target amounts of the coins. Their shares change a little with every check. */
function target(coins: readonly string[], worth: number, now: number): Amounts {
  const parts = coins.map((_, place) => 1 + 0.15 * Math.sin(Math.floor(now / checkMs) + 2 * place));
  const whole = parts.reduce((sum, part) => sum + part, 0);
  return Object.fromEntries(
    coins.map((symbol, place) => [symbol, round((worth * (parts[place] ?? 0)) / whole / priceOf(symbol, now))]),
  );
}

/** Smaller changes aren't worth the trading fee. */
const worthTrading = 0.02;

function rebalance(before: Amounts, coins: readonly string[], now: number): Pick<Trading, 'holdings' | 'trades'> {
  const worth = Object.entries(before).reduce((sum, [symbol, held]) => sum + held * priceOf(symbol, now), 0);
  const wanted = target(coins, worth, now);
  const trades: Record<string, number> = {};
  const holdings: Record<string, number> = {};
  for (const symbol of new Set([...coins, ...Object.keys(before)])) {
    const held = before[symbol] ?? 0;
    const change = (wanted[symbol] ?? 0) - held;
    const isTraded = Math.abs(change) > worthTrading * held;
    if (isTraded) trades[symbol] = round(change);
    holdings[symbol] = isTraded ? (wanted[symbol] ?? 0) : held;
  }
  return { holdings: Object.fromEntries(Object.entries(holdings).filter(([, held]) => held > 0)), trades };
}

/** Starts trading on an exchange account. At first it holds only the set's first coin, so it is rebalanced at once. */
export function takeOver(coins: readonly string[], now: number, keysEnd: number): Trading {
  const [first = 'BTC'] = coins;
  const found = { [first]: round(savings / priceOf(first, now)) };
  return { ...rebalance(found, coins, now), lastTraded: now, keysEnd };
}

/** Rebalances when a check is due, or when the coin set has changed. */
export function tradeOn(trading: Trading, coins: readonly string[], now: number): Trading {
  const isDue = now >= trading.lastTraded + checkMs;
  const areOthers = coins.some((symbol) => !(symbol in trading.holdings));
  if (now >= trading.keysEnd || (!isDue && !areOthers)) return trading;
  return { ...trading, ...rebalance(trading.holdings, coins, now), lastTraded: now };
}

export const describeTrading = (
  { holdings, trades, lastTraded, keysEnd }: Trading,
  exchId: string,
  now: number,
): PVTrades => ({
  holdings: { [exchId]: now < keysEnd ? holdings : 'api_renew' },
  trades: { [exchId]: trades },
  lastTraded,
  nextCheck: Math.max(lastTraded + checkMs, now),
});
