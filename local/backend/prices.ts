/*
 * Answers queries for coin prices and currency rates, both taken from the simulated market at the
 * current time of the world's clock.
 */
import { coins, findCoin } from '../market/coins.ts';
import { currencies, priceAt, rateOf } from '../market/prices.ts';
import type { Deployment } from './deployment.ts';
import type { Topic } from './topic.ts';

export function priceTopic({ world }: Deployment): Topic {
  // A function, so that each query reads the clock anew.
  const now = () => world.clock.now();

  return {
    schema: `
      type CryptoToken { symbol: String!, name: String!, price: Float! }
      "Despite its name, priceInUsd is how much of the currency one US dollar buys."
      type FiatRate { symbol: String!, name: String!, priceInUsd: Float! }
      extend type Query {
        "Symbols joined by commas."
        CryptoTokens(symbol: String): [CryptoToken!]!
        Fiat(symbol: String): [FiatRate!]!
      }`,
    fields: {
      CryptoTokens: ({ symbol }: { symbol?: string }) => {
        // Without a symbol, all coins are listed. Unknown symbols are left out without an error.
        const wanted = symbol === undefined ? coins : split(symbol).flatMap((one) => findCoin(one) ?? []);
        return wanted.map((coin) => ({ ...coin, price: priceAt(coin, now()) }));
      },
      Fiat: ({ symbol }: { symbol?: string }) =>
        (symbol === undefined ? currencies : split(symbol)).flatMap((one) => rateOf(one, now()) ?? []),
    },
  };
}

/**
 * Turns " btc,,eth " into BTC and ETH; empty pieces are dropped.
 */
const split = (symbols: string): string[] =>
  symbols
    .split(',')
    .map((symbol) => symbol.trim().toUpperCase())
    .filter(Boolean);
