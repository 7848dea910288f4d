/*
 * Serves coin logos and country flags as SVG, and builds the logo URLs that other records contain.
 * Handlers take an id or code from the path, look it up, and answer 404 if nothing fits.
 */
import { readFile } from 'node:fs/promises';
import type { Settings } from '../../src/foundation/settings/form.ts';
import type { Handler } from '../httpServer.ts';
import { coins } from '../market/coins.ts';
import flags from './pictures/flags.json' with { type: 'json' };

/** Coins with id 0 have no logo. */
export const coinLogo = ({ COIN_LOGOS_URL }: Settings, id: number): string =>
  id === 0 ? '' : `${COIN_LOGOS_URL}/static/img/coins/64x64/${id}.png`;

/** Answers with an SVG, though the services' URLs end with ".png": it is smaller and sharper. */
export const drawing = (svg: string): Response =>
  new Response(svg, { headers: { 'content-type': 'image/svg+xml', 'cache-control': 'max-age=86400' } });

export const missing = () => new Response('Not found', { status: 404 });

export const coinLogos: Handler = async (_request, path) => {
  // ".../1027.png" gives 1027. A path of another form gives NaN, which equals no coin's id.
  const id = Number(/^\/static\/img\/coins\/64x64\/(\d+)\.png$/.exec(path)?.[1]);
  const coin = coins.find((one) => one.id === id);
  return coin ? coinMark(coin.symbol) : missing();
};

/**
 * Each symbol passed here needs a file of that name in pictures/coins, as readFile rejects without
 * one.
 */
export const coinMark = async (symbol: string): Promise<Response> =>
  drawing(await readFile(new URL(`pictures/coins/${symbol}.svg`, import.meta.url), 'utf8'));

const flagsByCode: Readonly<Record<string, string>> = flags;

export const countryFlags: Handler = (_request, path) => {
  // Only two lower-case letters match, as in "/w320/de.png".
  const flag = flagsByCode[/^\/w320\/([a-z]{2})\.png$/.exec(path)?.[1] ?? ''];
  return flag ? drawing(flag) : missing();
};
