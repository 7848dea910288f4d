/*
 * Asks for the prices of a fixed list of coins in one request and returns them by symbol, not by
 * the id that was asked for.
 */
import { getAPIData } from '#/foundation/api/client';
import { settings } from '#/foundation/settings/settings';
import { inTime } from '#/foundation/timing/inTime';
import type { Prices } from '../lib/prices';
import { patience } from './subgraphs';

const coins = [
  'tether',
  'usd-coin',
  'binance-usd',
  'bridged-usdc-polygon-pos-bridge',
  'biswap',
  'pancakeswap-token',
  'stargate-finance',
  'binancecoin',
  'ethereum',
];

/** Current prices of the coins in the vaults; empty if the request fails. */
export async function ombreloTokenPrices(): Promise<Prices> {
  const names = coins.map((name) => `coingecko:${name}`).join(',');
  const asking = getAPIData<{ coins?: Readonly<Record<string, { symbol: string; price: number }>> }>({
    url: `${settings().VAULT_PRICES_URL}/prices/current/${names}`,
  });
  // Without an answer in time, the result is an empty record, which vaultsData reports as
  // incomplete.
  const answer = await inTime(asking, patience);
  // { symbol: 'BSW', price: 0.5 } becomes { BSW: 0.5 }. If two coins share a symbol, the later one
  // wins.
  return Object.fromEntries(Object.values(answer?.coins ?? {}).map(({ symbol, price }) => [symbol, price]));
}
