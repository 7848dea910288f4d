import { sameText } from '#/foundation/rules/wallets';

/** USD by symbol, as the price service writes it. */
export type Prices = Readonly<Record<string, number>>;

/** The services don't agree on capitals. */
export const priceIn = (prices: Prices, symbol: string | undefined): number =>
  Object.entries(prices).find(([name]) => sameText(name, symbol))?.[1] ?? 0;
