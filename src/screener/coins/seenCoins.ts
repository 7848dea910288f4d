import type { CryptoInsightCoin } from '#/foundation/records/screener';

/** What lists have shown since the app started: a screen that opens has it at once. */
const seen = new Map<number, CryptoInsightCoin>();
let firstPage: readonly CryptoInsightCoin[] | undefined;

export function rememberCoins(coins: readonly CryptoInsightCoin[], areFirst = false): void {
  if (areFirst) firstPage = coins;
  for (const coin of coins) seen.set(coin.id, coin);
}

export const seenCoin = (id: number): CryptoInsightCoin | undefined => seen.get(id);

/** The coins that come first without any filter. */
export const seenFirst = (count: number): readonly CryptoInsightCoin[] | undefined => firstPage?.slice(0, count);
