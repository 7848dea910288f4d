/**
 * The backend's endpoints, one function each. They return only the part of the answer that callers need, and nothing if
 * the request failed.
 */
import { numAdj } from '../format/numbers';
import { settings } from '../settings/settings';
import type { FeeLevels, GeoCountry, HistoryItem, ServerSettings, SupportedChain, UserToken } from '../types';
import { getAPIData, zemraAPI, zemraAPIFetch } from './client';
import { zemraGraphQL } from './graphql';
import { readTokens } from './records';
import { given, isDone, list, type AuthToken, type Caller, type Reply } from './request';

export interface TokenPage {
  authToken: AuthToken;
  /** From 0. */
  pageNo?: number;
  pageSize?: number;
  search?: string;
  blockChainValue?: number;
}

/** One page of the backend's tokens, filtered. */
export async function tokenPage(
  { authToken, pageNo: pageNumber, pageSize, search: searchValue, blockChainValue: blockChain }: TokenPage,
  filters: object,
) {
  // `version` comes last, so no filter can replace it, while a filter with the name of a page
  // field would win over that field. Fields left undefined don't reach the query.
  const envelope = await zemraAPI<{ tokens?: readonly UserToken[] }>({
    url: '/supported/tokens',
    authToken,
    params: { pageSize, pageNumber, searchValue, blockChain, ...filters, version: 2 },
  });
  const tokens = envelope?.data?.tokens;
  // Without tokens, the envelope is passed on as it came: the caller still gets the status and
  // message of an HTTP error's body, or undefined after a refusal or a lost connection.
  return tokens ? { ...envelope, data: { tokens: readTokens(tokens) } } : envelope;
}

/**
 * `given` drops false flags, so false means "don't filter" and not "only tokens without it": `{
 * enabledForScreening: false, isEnabledForKovaStore: true }` sends just
 * `isEnabledForKovaStore=true`. The page number bypasses `given`, as its 0 must be sent.
 */
export const getAllSupportedTokens = ({
  pageNo = 0,
  pageSize = 100,
  changeNowSupported,
  enabledForScreening,
  isEnabledForKovaStore,
  ...page
}: TokenPage & { changeNowSupported?: boolean; enabledForScreening?: boolean; isEnabledForKovaStore?: boolean }) =>
  tokenPage({ pageNo, pageSize, ...page }, given({ changeNowSupported, enabledForScreening, isEnabledForKovaStore }));

export interface ActiveTokens {
  authToken: AuthToken;
  userTokenListActive: readonly UserToken[];
}

/** The native coin of a chain, from the active tokens if it is there. */
export async function getNativeTokenFromApi({
  blockChain,
  authToken,
  userTokenListActive,
}: ActiveTokens & { blockChain: number }): Reply<UserToken> {
  const active = userTokenListActive.find((token) => token.isNativeToken && token.blockChain === blockChain);
  // Without a login no request is made, and a coin that isn't among the active tokens stays
  // undefined.
  if (active || !authToken) return active;
  const data = await zemraAPIFetch<{ tokens?: readonly UserToken[] }>({
    url: '/supported/tokens',
    authToken,
    params: { blockChain, isNativeToken: true, version: 2 },
  });
  // `readTokens` turns a missing list into an empty one, so a failed request gives undefined here
  // instead of throwing.
  return readTokens(data?.tokens)[0];
}

/** Prices in USD, by upper-case symbol. Bitcoin's is always included. */
export async function tokenPrices(symbols: readonly string[], isStaging?: boolean): Promise<Record<string, number>> {
  // JSON quoting escapes quotes and backslashes, so a symbol can't end the string and add to the
  // query. `['ETH']` becomes `"ETH,BTC"`.
  const symbol = JSON.stringify(`${symbols.join(',')},BTC`);
  const { data } = await zemraGraphQL<{ CryptoTokens?: readonly { symbol: string; price: number }[] }>({
    query: `{ CryptoTokens(symbol: ${symbol}) { symbol price } }`,
    isStaging,
  });
  // The answer may spell a symbol in another case: `eth` at 2500 becomes `{ ETH: 2500 }`. If two
  // entries share a symbol, the later one wins. A symbol without an entry is absent from the
  // result, and after a failed request the result is empty.
  return Object.fromEntries(
    list(data?.CryptoTokens).map(({ symbol: name, price }) => [String(name).toUpperCase(), price]),
  );
}

/** Units of a currency per US dollar, by upper-case currency code. */
export async function curRates(code: string, isStaging?: boolean): Promise<Record<string, number>> {
  const { data } = await zemraGraphQL<{ Fiat?: readonly { symbol: string; priceInUsd: number }[] }>({
    query: `{ Fiat(symbol: ${JSON.stringify(code)}) { name symbol priceInUsd } }`,
    isStaging,
  });
  // A missing or null list gives an empty record, so callers can't tell a failed request from an
  // unknown currency and must expect the code to be absent.
  return Object.fromEntries(
    list(data?.Fiat).map(({ symbol, priceInUsd }) => [String(symbol).toUpperCase(), numAdj.r(priceInUsd, 6)]),
  );
}

/** The chain's gas prices in gwei. */
export async function getCurrentGasPrices(
  authToken: AuthToken,
  blockChain: number | undefined,
): Reply<Record<FeeLevels, number>> {
  const envelope = await zemraAPI<Record<'standard' | 'fast' | 'instant', number | string>>({
    url: '/supported/chains/gas/price',
    authToken,
    params: { blockChain },
  });
  // An HTTP error also returns an envelope, which may have no `data`.
  if (!envelope?.data) return undefined;
  const { standard, fast, instant } = envelope.data;
  // The backend's names move to our levels: standard is low, fast is medium, instant is high.
  // Prices may come as texts, so '12.5' becomes 12.5. A missing price becomes NaN, not 0.
  return { low: Number(standard), medium: Number(fast), high: Number(instant) };
}

/**
 * Needs no login, so `isStaging` is all that this call offers to choose the environment.
 */
export const getSupportChains = (isStaging?: boolean) =>
  zemraAPIFetch<readonly SupportedChain[]>({ url: '/supported/chains/wallet', isStaging });

export async function getAppSetting(isStaging?: boolean): Reply<ServerSettings> {
  const envelope = await zemraAPIFetch<{ zemraInfo?: ServerSettings }>({ url: '/zemrainfo', isStaging, raw: true });
  // With `raw`, refusals arrive here too, without a message to the user, so the status has to be
  // checked before the data is used. Only exactly 200 counts, unlike the 200 to 299 of
  // `isSuccess`.
  return isDone(envelope) ? envelope?.data?.zemraInfo : undefined;
}

export interface AppNotification {
  id: number;
  title: string;
  content: string;
  /** HTML */
  rawContent?: string;
  createdAt: string;
  isRead: boolean;
}

/** Newest first. */
export async function getNotifications({
  authToken,
  params,
}: {
  authToken: AuthToken;
  params: { pageNum: number; pageSize: number; scope: 'Individual' | 'Global' };
}): Reply<readonly AppNotification[]> {
  const data = await zemraAPIFetch<{ notifications?: readonly AppNotification[] }>({
    url: '/notifications',
    authToken,
    params: { ...params, version: 2 },
  });
  // Undefined means that the request failed or the answer had no list. An empty list means that
  // the page has no notifications.
  return data?.notifications;
}

export const getTransactionHistory = (params: object, authToken: AuthToken) =>
  zemraAPIFetch<{ history?: readonly HistoryItem[] }>({ url: '/transaction/history', authToken, params });

export interface ServerContact {
  name?: string;
  walletAddress?: string;
  walletAddresses?: readonly { walletAddress?: string }[];
}

/**
 * The list is also empty without a login, when nothing is sent, and after a failed request. An
 * empty result therefore doesn't prove that the user has no contacts.
 */
export async function getContact(authToken: AuthToken): Promise<readonly ServerContact[]> {
  if (!authToken) return [];
  const envelope = await zemraAPI<readonly ServerContact[]>({ url: '/user/contacts', authToken });
  return list(envelope?.data);
}

/**
 * Sends a transaction whose fee the relayer pays. Its id is in `data.txHash`. Refusals are returned with their status,
 * so that callers can tell them from a lost answer.
 */
export const sendGaslessTx = (authToken: AuthToken, params: { serializedTxBase64: string }) =>
  zemraAPIFetch<{ txHash?: string }>({
    url: '/solana/gas/relayer/tx',
    method: 'POST',
    authToken,
    params,
    raw: true,
  });

/** The token account that receives fees in a token. Empty if there is none. */
export async function getFeeReceiverATA(authToken: AuthToken, mintAddress: string): Promise<string> {
  const envelope = await zemraAPI<{ associatedTokenAccount?: string }>({
    url: '/solana/associated/token/account',
    authToken,
    params: { mintAddress },
  });
  // A failed request gives the empty text as well, so callers can't tell it from a token without
  // such an account.
  return envelope?.data?.associatedTokenAccount ?? '';
}

/** The upper-case country code of this phone's IP address. */
export async function detectCountry(): Reply<string> {
  const { IP_GEOLOCATION_URL, IP_GEOLOCATION } = settings();
  // `getAPIData` returns the body whatever the HTTP status, so an error answer in JSON gets this
  // far. It has no country code, and the result is undefined.
  const answer = await getAPIData<{ country_code2?: string }>({
    url: `${IP_GEOLOCATION_URL}/ipgeo?apiKey=${IP_GEOLOCATION}`,
  });
  return answer?.country_code2?.toUpperCase();
}

/**
 * Both fields of the caller may be missing, so this also works before login. A failure gives an
 * empty list.
 */
export async function getGeoCountries(caller: Partial<Caller>): Promise<readonly GeoCountry[]> {
  const data = await zemraAPIFetch<{ countries?: readonly GeoCountry[] }>({ url: '/geo/countries', ...caller });
  return list(data?.countries);
}
