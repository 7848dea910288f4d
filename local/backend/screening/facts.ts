import type { Coin } from '../../market/coins.ts';

/** Maximum supply, where there is one. */
const maxSupplies: Readonly<Record<string, number>> = {
  KOVA: 1e9,
  BTC: 21e6,
  XRP: 100e9,
  ADA: 45e9,
  LTC: 84e6,
  BCH: 21e6,
  LINK: 1e9,
  XLM: 50e9,
  ALGO: 10e9,
  HBAR: 50e9,
  SAQIA: 48e6,
  TAMRA: 200e9,
};

/** Circulating supply, where it differs from the total supply. */
const circulating: Readonly<Record<string, number>> = { SAQIA: 31.5e6, LINK: 627e6 };

/** Market data of a coin, without its price. */
export function factsOf({ symbol, supply, category }: Coin, price: number | undefined) {
  const circulating_supply = circulating[symbol] ?? supply;
  const market_cap = price && Math.round(price * circulating_supply);
  // Stablecoins are traded much more than other coins.
  const turnover = category === 'Stablecoin' ? 0.4 : 0.02 + (symbol.length % 5) / 100;
  return {
    market_cap,
    volume_24h: market_cap && Math.round(market_cap * turnover),
    total_supply: supply,
    max_supply: maxSupplies[symbol],
    circulating_supply,
  };
}

/** Links of a project, all to pages of the local world. */
export function linksOf({ symbol }: Coin, world: string) {
  const name = symbol.toLowerCase();
  const page = (site: string) => `${world}/pages/${site}/${name}`;
  return {
    website: page('projects'),
    explorer: page('explorer/coins'),
    socials: {
      telegram: page('telegram'),
      twitter: page('twitter'),
      ...(name.length < 4 && { discord: page('discord') }),
    },
  };
}
