/*
 * Joins the routes of all mock servers in one table, by path. The backend itself is set up twice,
 * for production at the root and for staging under its own prefix, and each instance has its own
 * state. The remaining services exist once per world and are shared by both.
 */
import type { Routes } from '../httpServer.ts';
import type { Surroundings } from '../surroundings.ts';
import { deploy } from './deployment.ts';
import { governance } from './governance.ts';
import { graphqlApi } from './graphql.ts';
import { coinLogos, countryFlags } from './pictures.ts';
import { guardarianLists, transakPage } from './ramp.ts';
import { restApi } from './rest.ts';
import { pages } from './pages.ts';
import { signInPage } from './signIn.ts';
import { storeArt } from './store/art.ts';
import { letsExchangeApi } from './swap/letsExchange.ts';
import { exchangeMarks } from './swap/marks.ts';
import { topics } from './topics.ts';
import { coinPictures, coinPrices } from './vaults/prices.ts';
import { vaultSubgraphs } from './vaults/subgraphs.ts';

/** Mock servers: the maker's backend for production and staging, and small services of third parties. */
export const backend = (world: Surroundings): Routes => ({
  ...instance(world, '', false),
  ...instance(world, '/staging', true),
  '/governance': governance(world),
  '/pages': pages(world),
  '/pages/sign-in': signInPage,
  '/pages/transak': transakPage(world),
  '/outside/geolocation/ipgeo': () => Response.json({ country_code2: 'AE', country_name: 'United Arab Emirates' }),
  '/outside/coinmarketcap': coinLogos,
  '/outside/coingecko': coinPictures,
  '/outside/defillama': coinPrices(world),
  '/outside/flags': countryFlags,
  '/outside/exchanges': exchangeMarks,
  '/outside/store-art': storeArt,
  '/outside/guardarian': guardarianLists,
  '/outside/letsexchange': letsExchangeApi(world),
  ...vaultSubgraphs(world),
});

/**
 * `start` is put before both paths: '' gives '/api' and '/graphql', and '/staging' gives
 * '/staging/api' and '/staging/graphql'.
 */
function instance(world: Surroundings, start: string, isStaging: boolean): Routes {
  const deployment = deploy(world, isStaging);
  // Each topic is opened once, and REST and GraphQL get the same list. A change made through one
  // of them is thus visible through the other.
  const offered = topics.map((topic) => topic(deployment));
  return {
    [`${start}/api`]: restApi(offered, deployment.devices),
    [`${start}/graphql`]: graphqlApi(offered, deployment),
  };
}
