/** For the start: with it, the dashboard shows the coins of the last run at once. */
export { restoreFirst as restoreCoins } from './coins/seenCoins';
