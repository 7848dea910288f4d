/**
 * API client of the portfolio server, with one function per endpoint. Nothing here throws or shows a message. If a
 * request fails or is refused, the result is undefined; an empty list is a valid answer.
 */
import { isSuccess, zemraAPIFetch, type ApiEnvelope, type ApiRequest } from '#/foundation/api/client';
import { creationMs } from '#/foundation/api/request';
import { isRecord, parsedJson } from '#/foundation/data';
import type { PVCoinsets, PVPortfolio, PVTrades } from '#/foundation/records/automation';
import { backtestsIn, coinsetsIn, portfoliosIn, type Amounts, type Settings } from '../lib/answers';
import type { PayTxs } from '../lib/quote';

type Asked = Pick<ApiRequest, 'url' | 'authToken' | 'params' | 'method' | 'keepsGaps' | 'patienceMs'>;
type PortId = string | number;

async function envelopeOf<Data>({ url, ...request }: Asked): Promise<ApiEnvelope<Data> | undefined> {
  const reply = await zemraAPIFetch<Data>({ ...request, url: `/parvanta/${url}`, raw: true });
  // Never log the request: it contains the user's API keys.
  if (reply?.data == null) console.debug('No data from the portfolio server', url, reply?.status, reply?.message);
  return reply;
}

/** Returns the `data` of a successful answer, null if it has none, and undefined after a failure. */
async function dataOf<Data>(request: Asked): Promise<Data | null | undefined> {
  const reply = await envelopeOf<Data>(request);
  return isSuccess(reply) ? (reply?.data ?? null) : undefined;
}

/** Returns the `data` of a successful answer, or else undefined. */
const pvAPICall = async <Data>(request: Asked): Promise<Data | undefined> => (await dataOf<Data>(request)) ?? undefined;

/** Ids come as numbers or as text. */
const isSame = (one: PortId | undefined, other: PortId): boolean => one !== undefined && String(one) === String(other);

type Named = { portId?: PortId };
type Auth = ApiRequest['authToken'];

export interface Keys {
  exchId: string;
  /** The API key. */
  k1: string;
  /** The API secret. */
  k2: string;
}

const refusals: readonly unknown[] = ['api_invalid', 'api_renew'];

async function portAPI({ authToken, ...keys }: { authToken: Auth; portId: PortId } & Keys) {
  const params = { ...keys, version: 2 };
  const reply = await envelopeOf<Named & { e?: string; holdings?: Amounts }>({
    url: 'portfolios/api',
    method: 'POST',
    authToken,
    params,
  });
  const { e, portId, holdings = {} } = reply?.data ?? {};
  if (refusals.includes(e)) return false;
  return isSuccess(reply) && isSame(portId, keys.portId) ? holdings : undefined;
}

async function portDelete({ authToken, portId }: { authToken: Auth; portId: PortId }): Promise<true | undefined> {
  const params = { portId, version: 2 };
  const data = await pvAPICall<Named>({ url: 'portfolios/delete', method: 'DELETE', authToken, params });
  return isSame(data?.portId, portId) || undefined;
}

async function portUpdate({ authToken, portId, settings }: { authToken: Auth; portId: PortId; settings: PVPortfolio }) {
  const params = { ...settings, portId, version: 2 };
  const data = await pvAPICall<Named>({ url: 'portfolios/update', method: 'PUT', authToken, params });
  return isSame(data?.portId, portId) ? portId : undefined;
}

export interface NewPortfolio extends Keys {
  authToken: Auth;
  coinSetId: string;
  lst: readonly string[];
  wal: Settings['wal'];
}

/** Result of creating a portfolio. */
export type Created =
  | { portId: string; settings: Settings; holdings: Amounts }
  /** Not created. `isRefused`: the keys were refused. `isLeft`: the server may still have the portfolio. */
  | { portId?: undefined; isRefused: boolean; isLeft: boolean };

export const pvClient = {
  coinSets: async (authToken: Auth): Promise<PVCoinsets | undefined> =>
    coinsetsIn(await pvAPICall<unknown>({ url: 'coinsets/all', authToken })),

  backtests: async ({ authToken, exchId }: { authToken: Auth; exchId: string }) =>
    backtestsIn(await pvAPICall<unknown>({ url: 'coinsets/backtest/all', authToken, params: { exchId } })),

  /** Null: the server left `data` out, as it may for a user without portfolios. */
  portfolios: async (authToken: Auth) => {
    const data = await dataOf<unknown>({ url: 'portfolios/all', authToken, params: { version: 2 } });
    return data === null ? null : portfoliosIn(data, parsedJson);
  },

  /** Null as for `portfolios`. */
  trades: async (authToken: Auth): Promise<Readonly<Record<string, PVTrades>> | null | undefined> => {
    const data = await dataOf<Record<string, PVTrades>>({
      url: 'portfolios/trades',
      authToken,
      params: { version: 2 },
    });
    return data && Object.fromEntries(Object.entries(data).filter(([, trading]) => isRecord(trading)));
  },

  portUpdate,
  portDelete,
  portAPI,

  /** Creates a portfolio that trades, and sends its API keys. If they aren't accepted, it is deleted again. */
  portNew: async ({ authToken, k1, k2, ...chosen }: NewPortfolio): Promise<Created> => {
    const settings: Settings = { rb: 1, ...chosen };
    const data = await pvAPICall<Named>({
      url: 'portfolios/add',
      method: 'POST',
      authToken,
      params: settings,
      patienceMs: creationMs,
    });
    if (data?.portId === undefined) return { isRefused: false, isLeft: false };
    const portId = String(data.portId);
    const holdings = await portAPI({ authToken, portId, exchId: chosen.exchId, k1, k2 });
    if (holdings) return { portId, settings, holdings };
    const isDeleted = await portDelete({ authToken, portId });
    return { isRefused: holdings === false, isLeft: !isDeleted };
  },

  /** Switches trading on or off, and returns the new settings. */
  tradeToggle: async ({ authToken, portId, portSettings, wal }: ToggleRequest): Promise<PVPortfolio | undefined> => {
    const settings: PVPortfolio = { ...portSettings, rb: portSettings.rb ? 0 : 1, wal };
    return (await portUpdate({ authToken, portId, settings })) === undefined ? undefined : settings;
  },

  pvPayTx: ({ authToken, quantity }: { authToken: Auth; quantity: string }) =>
    pvAPICall<PayTxs>({
      url: 'portfolios/pay/txs',
      method: 'POST',
      authToken,
      params: { quantity, version: 2 },
      keepsGaps: true,
    }),

  /**
   * Reports a payment. Returns until when the portfolio is paid, in ms, or undefined while the server doesn't know the
   * payment.
   */
  pvPayDone: async ({
    authToken,
    walletAddress,
    portId,
  }: {
    authToken: Auth;
    walletAddress: string;
    portId: string;
  }) => {
    const params = { payingWallet: walletAddress, portId, version: 2 };
    const time = Number(await pvAPICall<unknown>({ url: 'portfolios/pay/done', method: 'POST', authToken, params }));
    return time > 0 && Number.isFinite(time) ? time : undefined;
  },
};

interface ToggleRequest {
  authToken: Auth;
  portId: PortId;
  portSettings: PVPortfolio;
  wal: PVPortfolio['wal'];
}
