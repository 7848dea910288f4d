/** The backend's service for swaps and bridges: routes, steps, status. Nothing here throws or shows anything. */
import { zemraAPIFetch } from '#/foundation/api/client';
import type { SwapRoute, SwapSending, SwapStatus, SwapStepTx } from '#/foundation/records/swap';
import type { TextKey } from '#/i18n/keys';
import type { SwapRefusal } from './lib/refusals';
import { minimumIn, refusalIn, routesIn, stepsIn } from './lib/replies';

type AuthToken = string | null | undefined;

export interface QuoteParams {
  /** The backend's ids. */
  fromToken: number;
  toToken: number;
  fromAddress: string;
  toAddress: string;
  /** In coins of the token given. */
  amount: string;
  order: 'Preferred';
  /** Percent */
  slippage: number;
}

/** Routes, best first. A number is the minimum amount that can be swapped, in coins. */
export async function getQuote(params: QuoteParams, authToken: AuthToken): Promise<readonly SwapRoute[] | number> {
  if (!Number(params.amount) || Object.values(params).includes('')) return [];
  const reply = await zemraAPIFetch<{ routes?: unknown }>({
    url: '/swap/quote',
    authToken,
    raw: true,
    params,
  });
  const minimum = minimumIn(reply?.message);
  if (minimum) return minimum;
  const routes = routesIn(reply?.data?.routes);
  if (routes.length === 0) console.debug('No swap route', params, reply);
  return routes;
}

/** The steps of a route in order, or the reason why there are none, if the backend gives one. */
export async function getSwapTxs(
  { protocol, routesId }: Pick<SwapRoute, 'protocol' | 'routesId'>,
  authToken: AuthToken,
): Promise<readonly SwapStepTx[] | SwapRefusal | undefined> {
  const reply = await zemraAPIFetch({
    url: '/swap/transactions',
    method: 'POST',
    authToken,
    raw: true,
    params: { protocol, routesId, version: 2 },
    keepsGaps: true,
  });
  const steps = stepsIn(reply?.data);
  if (steps) return steps;
  console.debug('No swap steps', protocol, routesId, reply);
  return refusalIn(JSON.stringify(reply ?? ''));
}

export interface StatusParams {
  protocol?: string;
  /** For orders at an exchange, the id of the order. */
  txHash: string;
  /** Coin types */
  fromChain?: number;
  toChain?: number;
}

const statuses: Readonly<Record<string, SwapStatus>> = {
  DONE: 'DONE',
  REFUNDED: 'REFUNDED',
  PENDING: 'PENDING',
  NEW: 'PENDING',
  SENDING: 'PENDING',
  'WAIT DESTINATION TRANSACTION': 'PENDING',
  WAITING: 'PENDING',
  VERIFYING: 'PENDING',
};

/** Without an answer the swap is still pending: only the backend can end it. */
const translateStatus = (served: string | undefined): SwapStatus =>
  served === undefined ? 'PENDING' : (statuses[served] ?? 'FAILED');

export const swapStatusTexts: Readonly<Record<SwapStatus, TextKey>> = {
  DONE: 'Done',
  REFUNDED: 'Refunded',
  PENDING: 'Pending',
  FAILED: 'Failed',
};

export async function getSwapTxStatus(
  params: StatusParams,
  authToken: AuthToken,
): Promise<{ status: SwapStatus; sending?: SwapSending; isAnswered: boolean }> {
  const reply = await zemraAPIFetch<{ status?: string; sending?: SwapSending }>({
    url: '/swap/status',
    authToken,
    raw: true,
    params,
  });
  if (!reply?.data?.status) console.debug('No swap status', params, reply);
  const isAnswered = reply?.data !== undefined;
  return { ...reply?.data, status: translateStatus(reply?.data?.status || undefined), isAnswered };
}
