/*
 * Loads the coins and currencies that Guardarian sells and puts them in the store.
 * loadGuardarianCoins ends at once if the store has them; otherwise load dispatches the saved copy
 * while it is less than 4 hours old, or asks Guardarian's API for both lists. readCoinLists turns
 * the two replies into one record, with coins keyed by upper-case ticker and their chains given as
 * coin types.
 */
import { getAPIData } from '#/foundation/api/client';
import { currenciesData } from '#/foundation/constants';
import { isRecord } from '#/foundation/data';
import { timeAdj } from '#/foundation/format/time';
import type { RampCoins } from '#/foundation/records/swap';
import { settings } from '#/foundation/settings/settings';
import { readData, saveData } from '#/foundation/storage/cache';
import { setGuardarianCoinsRedux } from '#/foundation/store/sections/userToken';
import { stateStore } from '#/foundation/store/stateStore';
import { inTime } from '#/foundation/timing/inTime';
import { GuardarianServerId } from './providerChains';

const freshMs = 4 * timeAdj.oneHr;

interface Currency {
  ticker: string;
  name: string;
  networks: readonly { network: string }[];
}

const isCurrency = (entry: unknown): entry is Currency =>
  isRecord(entry) && typeof entry.ticker === 'string' && Array.isArray(entry.networks);

/**
 * The keys are coin types, so that a token's blockChain can be looked up directly. Networks that
 * GuardarianServerId lacks share the key 'unknown', which matches no coin type.
 */
const chainsOf = ({ networks }: Currency): Record<string, true> =>
  Object.fromEntries(networks.map(({ network }) => [GuardarianServerId[network] ?? 'unknown', true]));

/** Reads Guardarian's coins, and those of its currencies that the app has. Undefined without both lists. */
export function readCoinLists(crypto: unknown, fiat: unknown): RampCoins | undefined {
  if (!Array.isArray(crypto) || !Array.isArray(fiat)) return undefined;
  const coins = crypto.filter(isCurrency);
  const currencies = fiat.filter(isCurrency).filter(({ ticker }) => ticker.toUpperCase() in currenciesData);
  return {
    tickersData: Object.fromEntries(
      coins.map((coin) => [coin.ticker.toUpperCase(), { name: coin.name, networks: chainsOf(coin) }]),
    ),
    fiatData: currencies.map(({ ticker, networks: [first] }) => ({ ticker, network: first?.network })),
  };
}

async function load(): Promise<void> {
  // Taken before the requests, so that the age of the saved lists counts from when they were asked
  // for.
  const time = Date.now();
  const saved = await readData('GuardarianCoins');
  if (saved?.time && time - saved.time < freshMs) {
    stateStore.dispatch(setGuardarianCoinsRedux(saved));
    return;
  }
  const ask = (kind: string) =>
    getAPIData<unknown>({ url: `${settings().GUARDARIAN_API_URL}/v1/currencies/${kind}?available=true` });
  const lists = readCoinLists(...(await Promise.all([ask('crypto'), ask('fiat')])));
  // A failure isn't cached: the next caller loads again.
  if (!lists) return;
  // The store comes before the storage, so the lists can be used even if saving them fails.
  stateStore.dispatch(setGuardarianCoinsRedux(lists));
  await saveData('GuardarianCoins', { ...lists, time });
}

/** Time limit, so that a request without an answer doesn't block the next one. */
const patienceMs = 10_000;

let loading: Promise<void> | undefined;

/** Loads what Guardarian sells, unless it is cached. Concurrent calls are deduplicated. */
export function loadGuardarianCoins(): Promise<void> {
  if (stateStore.getState().userToken.guardarianCoins) return Promise.resolve();
  // Cleared once the load settles, in whatever way. Otherwise a failed load would be handed to
  // later callers, and none of them could try again.
  loading ??= inTime(load(), patienceMs).finally(() => (loading = undefined));
  return loading;
}
