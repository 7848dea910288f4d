/** The screening API: coins with their verdicts and prices, and requests to screen one. */
import { zemraGraphQL } from '#/foundation/api/graphql';
import { records, withTexts } from '#/foundation/api/records';
import { authToken, isStaging } from '#/foundation/appState';
import type { CryptoInsightCoin, ZovozizStatus } from '#/foundation/records/screener';
import * as documents from './coins/documents';
import type { ScreeningRequest } from './lib/screeningRequest';
import {
  graphValueMap,
  type CryptoSortByType,
  type OrderByType,
  type PriceInterval,
  type PriceRange,
} from './lib/statuses';

interface Operation {
  query: string;
  /** Empty ones are left out, so that the server doesn't filter by them. */
  variables: Readonly<Record<string, string | number | undefined>>;
  /** Logged if there is no answer. */
  failure: string;
  /** For the user's own requests, which need his login. */
  isOwn?: boolean;
}

/** Returns the operation's only root field. Undefined after any failure. */
async function ask<Answer>(
  field: string,
  { query, variables, failure, isOwn }: Operation,
): Promise<Answer | undefined> {
  const given = Object.entries(variables).filter(([, value]) => value !== undefined && value !== '');
  const { data } = await zemraGraphQL<Readonly<Record<string, Answer | null>>>({
    query,
    parm: { variables: Object.fromEntries(given) },
    authToken: isOwn ? authToken() : undefined,
    isStaging: isStaging(),
  });
  const answer = data?.[field];
  if (!answer) console.debug(failure);
  return answer ?? undefined;
}

interface CoinPage {
  total?: number;
  CryptoInsights?: readonly CryptoInsightCoin[];
}

const coinPage = (query: string, variables: Operation['variables'], failure = 'API Error crypto insights') =>
  ask<CoinPage>('CryptoInsights', { query, variables, failure });

export interface CoinSearch {
  /** From 0. */
  pageNum?: number;
  pageSize?: number;
  sortBy?: keyof typeof CryptoSortByType & string;
  orderBy?: keyof typeof OrderByType & string;
  status?: ZovozizStatus | '';
  /** The supported chain's name. */
  chainName?: string;
  search?: string;
}

/** One page of screened coins, and the total for this search. */
export async function getCoinsData({ pageNum = 0, pageSize = 30, ...search }: CoinSearch = {}) {
  const page = await coinPage(documents.CRYPTO_INSIGHTS_QUERY, { pageNum, pageSize, ...search });
  return page?.CryptoInsights && { coins: page.CryptoInsights, total: page.total ?? 0 };
}

/** Name, logo, price and market cap of a coin. `null` if the server doesn't know it. */
export async function getTokenBasics(basics: { symbol: string; pageNum?: number; pageSize?: number }) {
  const { symbol, pageNum = 0, pageSize = 1 } = basics;
  const page = await coinPage(documents.CRYPTO_INSIGHTS_TOKEN_BASICS, { symbol, pageNum, pageSize });
  return page?.CryptoInsights && (page.CryptoInsights[0] ?? null);
}

/** All details of a coin. `coinData` is missing if the server doesn't know it. */
export async function getCoinDataById({ id }: { id: number }) {
  const page = await coinPage(documents.CRYPTO_TOKEN_DETAILS_QUERY, { id });
  return page && { coinData: page.CryptoInsights?.[0], total: page.total };
}

/** The prices of a coin in a time range. */
export async function getCoinGraphData({ id, interval }: { id: number; interval: PriceInterval }) {
  const page = await coinPage(documents.CRYPTO_TOKEN_GRAPH_QUERY, { id, interval });
  return page?.CryptoInsights?.[0];
}

const ranges = Object.entries(graphValueMap) as [PriceRange, PriceInterval][];
const year = ['historical_prices_1y', 'year_1'] as const;

/** The same, but the answer contains nothing else about the coin. */
export async function getCoinGraphDataId(wanted: { zovozizTokenIds: number; interval: string }) {
  const { zovozizTokenIds } = wanted;
  const [field, interval] = ranges.find(([, name]) => name === wanted.interval) ?? year;
  const query = documents.seriesByIds(zovozizTokenIds, interval, field);
  const page = await coinPage(query, { zovozizTokenIds, interval }, 'Crypto insights graph error');
  return page?.CryptoInsights?.[0];
}

export interface ScreeningOrder {
  paymentTokenId: number;
  /** The coin to screen. */
  tokenId: number;
  /** The address that will pay. */
  walletAddr: string;
  /** The user's reason. */
  remarks?: string;
}

const readRequest = (request: ScreeningRequest): ScreeningRequest => ({
  ...withTexts(request, 'tokenAmount'),
  paymentTokenId: request.paymentTokenId && withTexts(request.paymentTokenId, 'symbol', 'name'),
});

/** Requests a price. The server stores it as an order that waits for its payment. */
export const getScreeningRequestData = (order: ScreeningOrder): Promise<ScreeningRequest | undefined> =>
  ask('ScreeningRequest', {
    query: documents.SCREENING_REQUEST_MUTATION,
    variables: { ...order },
    isOwn: true,
    failure: 'API Error in getting screening request data',
  });

/** Tells the server which transaction paid an order. */
export const updateScreeningRequestData = (payment: {
  requestId: number;
  txHash: string;
}): Promise<Pick<ScreeningRequest, 'id' | 'txHash' | 'status'> | undefined> =>
  ask('ScreeningRequestPaymentUpdate', {
    query: documents.SCREENING_REQUEST_PAYMENT_MUTATION,
    variables: payment,
    isOwn: true,
    failure: 'API Error in updating screening request',
  });

/** One page of the user's requests, and their total. */
export async function fetchScreeningRequestList(page: { pageNum: number; pageSize: number; search?: string }) {
  const answer = await ask<{ total?: number; screeningRequests?: readonly ScreeningRequest[] }>('ScreeningRequests', {
    query: documents.SCREENING_REQUEST_LISTING,
    variables: page,
    isOwn: true,
    failure: 'API Error in getting screening request list',
  });
  return (
    answer?.screeningRequests && {
      requestList: records(answer.screeningRequests).map(readRequest),
      total: answer.total ?? 0,
    }
  );
}

const client = {
  getCoinsData,
  getTokenBasics,
  getCoinDataById,
  getCoinGraphData,
  getCoinGraphDataId,
  getScreeningRequestData,
  updateScreeningRequestData,
  fetchScreeningRequestList,
};

/** The whole API for components. Nothing throws: without an answer, results are undefined. */
export const useCryptoInsights = () => client;
