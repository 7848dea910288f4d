/** For the start: lets the dashboard show the coins of the last run at once. */
export { restoreFirst as restoreCoins } from './coins/seenCoins';
