import type { CryptoInsightCoin } from '#/foundation/records/screener';
import { isEnvironmentSwitched } from '#/foundation/services/useStagingUpdate';
import { readData, saveData } from '#/foundation/storage/cache';

/** A cache of the coins that lists have shown since the start: a screen that opens has them at once. */
const seen = new Map<number, CryptoInsightCoin>();
let firstPage: readonly CryptoInsightCoin[] | undefined;

/** As many as the dashboard shows. They are stored for the next start. */
const keptCoins = 10;

export function rememberCoins(coins: readonly CryptoInsightCoin[], areFirst = false): void {
  for (const coin of coins) seen.set(coin.id, coin);
  if (!areFirst) return;
  firstPage = coins;
  if (!isEnvironmentSwitched()) void saveData('firstCoins', coins.slice(0, keptCoins));
}

export const seenCoin = (id: number): CryptoInsightCoin | undefined => seen.get(id);

/** The first coins of the list without filters. */
export const seenFirst = (count: number): readonly CryptoInsightCoin[] | undefined => firstPage?.slice(0, count);

/** Loads the first coins of the last run from storage, unless newer ones are there. */
export async function restoreFirst(): Promise<void> {
  const stored = firstPage ? undefined : await readData('firstCoins');
  // A coin that can't be drawn would take the dashboard with it, and so the list that replaces it.
  const coins = stored?.filter((coin) => typeof coin.symbol === 'string');
  if (coins?.length) firstPage ??= coins;
}
