import { getTransactionHistory } from '#/foundation/api/endpoints';
import { zemraAPIFetch } from '#/foundation/api/client';
import { readHistory } from '#/foundation/api/records';
import { formatDate } from '#/foundation/display';
import { CoinType } from '#/foundation/enums';
import { timeAdj } from '#/foundation/format/time';
import { getAddressType, getTokenAddressObj } from '#/foundation/rules/tokens';
import { sameText } from '#/foundation/rules/wallets';
import type { ContactEntry, FamilyAddresses, HistoryItem, UserToken } from '#/foundation/types';
import { isSamePayment, type HistoryTab } from './records';

export const pageSize = 15;

export interface HistoryQuery {
  wallet: FamilyAddresses;
  /** Zero-based. */
  pageNumber: number;
  tab?: HistoryTab;
  /** Days such as "2026-12-23". Ignored unless both are set. */
  fromDate?: string;
  toDate?: string;
  token?: Pick<UserToken, 'address' | 'blockChain'>;
  contact?: Pick<ContactEntry, 'a' | 'c'>;
  /** Also the trades with the gold and silver pools. */
  withPools?: boolean;
}

const transferTypes = { all: undefined, sent: 'OUTGOING', received: 'INCOMING' } as const;

/** The request parameters for the backend. */
export function historyParams({ wallet, pageNumber, tab = 'all', fromDate, toDate, ...filters }: HistoryQuery) {
  const { token, contact, withPools } = filters;
  const chainOf = ({ c = CoinType.ETHEREUM }: Pick<ContactEntry, 'c'>) => getAddressType({ blockChain: c }).chainType;
  return {
    version: 2,
    walletAddresses: Object.entries(wallet).map(([chainType, walletAddress]) => ({ walletAddress, chainType })),
    pageNumber,
    pageSize,
    ...(fromDate && toDate && { fromDate, toDate }),
    tokenAddr: getTokenAddressObj(token),
    getAllPoolsHistory: withPools ? true : undefined,
    transferType: transferTypes[tab],
    contactAddressesInfo: contact && [{ walletAddress: contact.a, chainType: chainOf(contact) }],
  };
}

interface PhoneFilters extends Pick<HistoryQuery, 'token' | 'fromDate' | 'toDate'> {
  /** The pools that sell the token. Buying it is a payment in dollars to one of them. */
  pools?: readonly string[];
}

/** Applies the query's filters to payments that the backend does not know yet. */
export function passes(
  { tokenAddress, toAddr, blockChain, createdAt }: HistoryItem,
  { token, pools = [], fromDate, toDate }: PhoneFilters,
): boolean {
  const isOfToken = token && token.blockChain === blockChain && sameText(token.address, tokenAddress);
  if (token && !isOfToken && !pools.some((pool) => sameText(pool, toAddr))) return false;
  const day = formatDate(timeAdj.ms(createdAt));
  return !fromDate || !toDate || (day >= fromDate && day <= toDate);
}

/** One page, newest first. Undefined when it could not be loaded. */
export async function loadHistory(
  query: HistoryQuery,
  authToken: string | null,
): Promise<readonly HistoryItem[] | undefined> {
  if (!authToken) return undefined;
  const data = await getTransactionHistory(historyParams(query), authToken);
  return data && readHistory(data.history);
}

/**
 * Loads the latest state of one payment; undefined while the backend doesn't know it. This is polled, so errors are not
 * shown.
 */
export async function loadAgain(
  record: HistoryItem,
  wallet: FamilyAddresses,
  authToken: string | null,
): Promise<HistoryItem | undefined> {
  const time = timeAdj.ms(record.createdAt);
  const query: HistoryQuery = {
    wallet,
    pageNumber: 0,
    // The backend may use another time zone for its days.
    fromDate: formatDate(time - timeAdj.oneDay),
    toDate: formatDate(time + timeAdj.oneDay),
    token: { address: record.tokenAddress, blockChain: record.blockChain },
    withPools: true,
  };
  const reply = await zemraAPIFetch<{ history?: readonly HistoryItem[] }>({
    url: '/transaction/history',
    authToken,
    raw: true,
    params: historyParams(query),
  });
  return readHistory(reply?.data?.history).find((listed) => isSamePayment(listed, record));
}
