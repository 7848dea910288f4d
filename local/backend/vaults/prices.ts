import type { Handler } from '../../httpServer.ts';
import type { Surroundings } from '../../surroundings.ts';
import { findCoin } from '../../market/coins.ts';
import { coinMark, missing } from '../pictures.ts';
import { priceAt } from '../../market/prices.ts';

/** Coins by their ids at the service. The price is for coins that the local world doesn't trade. */
const coins: Readonly<Record<string, readonly [symbol: string, price: number]>> = {
  tether: ['USDT', 1],
  'usd-coin': ['USDC', 1],
  'binance-usd': ['BUSD', 1],
  'bridged-usdc-polygon-pos-bridge': ['USDC.E', 1],
  biswap: ['BSW', 0.07],
  'pancakeswap-token': ['Cake', 2.74],
  'stargate-finance': ['STG', 0.5],
  binancecoin: ['BNB', 688],
  ethereum: ['ETH', 3418],
};

/** Mock of the price service. */
export const coinPrices =
  (world: Surroundings): Handler =>
  (_request, path) => {
    const names = decodeURIComponent(path.split('/').at(-1) ?? '').split(',');
    const found = names.flatMap((name) => {
      const known = coins[name.replace('coingecko:', '')];
      if (!known) return [];
      const [symbol, usual] = known;
      const coin = findCoin(symbol);
      return [[name, { symbol, price: coin ? priceAt(coin, world.clock.now()) : usual }]];
    });
    return Response.json({ coins: Object.fromEntries(found) });
  };

const pictures: Readonly<Record<string, string>> = { 325: 'USDT', 6319: 'USDC', 12632: 'CAKE' };

/** Mock of the coin picture service, for coins that have a picture here. */
export const coinPictures: Handler = (_request, path) => {
  const symbol = pictures[/^\/coins\/images\/(\d+)\//.exec(path)?.[1] ?? ''];
  return symbol ? coinMark(symbol) : missing();
};
