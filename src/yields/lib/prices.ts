import { sameText } from '#/foundation/rules/wallets';

/** USD by symbol, as the price service spells it. */
export type Prices = Readonly<Record<string, number>>;

/** Ignores upper and lower case, in which the services differ. */
export const priceIn = (prices: Prices, symbol: string | undefined): number =>
  Object.entries(prices).find(([name]) => sameText(name, symbol))?.[1] ?? 0;
