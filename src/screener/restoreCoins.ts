/** Lets the dashboard's coins stand there from its first drawing on. */
export { restoreFirst as restoreCoins } from './coins/seenCoins';
