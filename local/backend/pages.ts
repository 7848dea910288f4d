/*
 * Answers page requests with an icon, a transaction page or a plain placeholder, tested in that
 * order. For a transaction, the path tells which explorer and so which chain to ask; an id that
 * the chain doesn't know still gets a page, with the state Unknown. Text from the request is
 * escaped before it enters the placeholder's HTML.
 */
import { production } from '../../src/foundation/settings/production.ts';
import type { Handler } from '../httpServer.ts';
import type { Surroundings } from '../surroundings.ts';
import { escapeHtml, type Fact, facts, htmlPage } from '../html.ts';
import { coinMark } from './pictures.ts';

const states = { pending: 'Pending', confirmed: 'Confirmed', failed: 'Failed' } as const;

/** Mocks of web sites that the app opens. Explorers show data from their chain, all others their own path and query. */
export const pages =
  (world: Surroundings): Handler =>
  async (request, path, query) => {
    if (path === '/maker/icon.png') return coinMark('KOVA');
    const transaction = /^\/explorer\/.*\/tx\/([^/]+)$/.exec(path)?.[1];
    if (transaction) return explorerPage(world, request.url, transaction, query.get('cluster') === 'devnet');
    // The last part of the path that isn't empty: "/maker/docs/first-steps" becomes "first steps",
    // and "/" becomes "home".
    const name = decodeURIComponent(path.split('/').findLast(Boolean) ?? 'home').replaceAll('-', ' ');
    return htmlPage(
      name,
      `<h1>${escapeHtml(name)}</h1><p>Stands in for the web page <b>${escapeHtml(path)}</b>.</p>${facts([...query])}`,
    );
  };

async function explorerPage(world: Surroundings, url: string, id: string, isDevnet: boolean): Promise<Response> {
  const { pathname } = new URL(url);
  // The added slash keeps a site at "/a" from matching a path under "/ab".
  const sites = Object.entries(production(world.url).EXPLORERS).filter(([, site]) =>
    pathname.startsWith(`${new URL(site).pathname}/`),
  );
  // The same explorer serves the main and the test network.
  const chainId = Number(sites.at(isDevnet || pathname.includes('testnet') ? -1 : 0)?.[0]);
  const found = await world.transaction(chainId, id);
  const rows: Fact[] = [
    ['Transaction', id],
    ['State', found ? states[found.status] : 'Unknown'],
    ['Block', String(found?.block ?? '–')],
  ];
  return htmlPage('Transaction', `<h1>Transaction</h1>${facts(rows)}`);
}
