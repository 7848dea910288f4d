/** The screening side of the maker's API: coins with their verdicts and prices, and requests to judge one. */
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
  /** Those without a value are left out, so that the server doesn't filter by them. */
  variables: Readonly<Record<string, string | number | undefined>>;
  /** What is written to the log when there is no answer. */
  failure: string;
  /** About the user's own requests. */
  isOwn?: boolean;
}

/** The operation's one root field; nothing after any failure. */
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
  /** As the supported chain is called. */
  chainName?: string;
  search?: string;
}

/** One page of the screened coins, and how many fit the search in all. */
export async function getCoinsData({ pageNum = 0, pageSize = 30, ...search }: CoinSearch = {}) {
  const page = await coinPage(documents.CRYPTO_INSIGHTS_QUERY, { pageNum, pageSize, ...search });
  return page?.CryptoInsights && { coins: page.CryptoInsights, total: page.total ?? 0 };
}

/** Name, logo, price and market value of a coin. `null`: the server knows no such coin. */
export async function getTokenBasics(basics: { symbol: string; pageNum?: number; pageSize?: number }) {
  const { symbol, pageNum = 0, pageSize = 1 } = basics;
  const page = await coinPage(documents.CRYPTO_INSIGHTS_TOKEN_BASICS, { symbol, pageNum, pageSize });
  return page?.CryptoInsights && (page.CryptoInsights[0] ?? null);
}

/** All about one coin. No `coinData`: the server knows no such coin. */
export async function getCoinDataById({ id }: { id: number }) {
  const page = await coinPage(documents.CRYPTO_TOKEN_DETAILS_QUERY, { id });
  return page && { coinData: page.CryptoInsights?.[0], total: page.total };
}

/** The prices of a coin within a range. */
export async function getCoinGraphData({ id, interval }: { id: number; interval: PriceInterval }) {
  const page = await coinPage(documents.CRYPTO_TOKEN_GRAPH_QUERY, { id, interval });
  return page?.CryptoInsights?.[0];
}

const ranges = Object.entries(graphValueMap) as [PriceRange, PriceInterval][];
const year = ['historical_prices_1y', 'year_1'] as const;

/** The same for somebody who needs no more than the one series. */
export async function getCoinGraphDataId(wanted: { zovozizTokenIds: number; interval: string }) {
  const { zovozizTokenIds } = wanted;
  const [field, interval] = ranges.find(([, name]) => name === wanted.interval) ?? year;
  const query = documents.seriesByIds(zovozizTokenIds, interval, field);
  const page = await coinPage(query, { zovozizTokenIds, interval }, 'Crypto insights graph error');
  return page?.CryptoInsights?.[0];
}

export interface ScreeningOrder {
  paymentTokenId: number;
  /** The coin to judge. */
  tokenId: number;
  /** Who will pay. */
  walletAddr: string;
  /** The user's reason. */
  remarks?: string;
}

const readRequest = (request: ScreeningRequest): ScreeningRequest => ({
  ...withTexts(request, 'tokenAmount'),
  paymentTokenId: request.paymentTokenId && withTexts(request.paymentTokenId, 'symbol', 'name'),
});

/** What a request costs. The server writes it down as an order that waits for its payment. */
export const getScreeningRequestData = (order: ScreeningOrder): Promise<ScreeningRequest | undefined> =>
  ask('ScreeningRequest', {
    query: documents.SCREENING_REQUEST_MUTATION,
    variables: { ...order },
    isOwn: true,
    failure: 'API Error in getting screening request data',
  });

/** Tells the server which payment an order was paid with. */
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

/** One page of the user's requests, and how many there are. */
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

/** All of it, for components. Nothing here throws: without an answer there is no result. */
export const useCryptoInsights = () => client;
