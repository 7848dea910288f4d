/**
 * The maker's endpoints, one function each: what is sent, and the piece of the answer that callers need. Nothing comes
 * back from a request that failed.
 */
import { CoinType, ReferralBalanceStatus, type ReferralWalletType } from '../enums';
import { numAdj } from '../format/numbers';
import { getAddresses } from '../rules/wallets';
import { settings } from '../settings/settings';
import type {
  AddressEntry,
  AddressesObj,
  AllUserTokens,
  FamilyAddresses,
  FeeLevels,
  GeoCountry,
  HistoryItem,
  NftItem,
  RegDeviceDetail,
  ServerSettings,
  SupportedChain,
  TxRecord,
  UserToken,
  WalletDetail,
} from '../types';
import { getAPIData, isSuccess, zemraAPI, zemraAPIFetch, type ApiEnvelope } from './client';
import { zemraGraphQL } from './graphql';
import { readHoldings, readPieces, readTokens } from './records';

type AuthToken = string | null | undefined;
type Reply<Data> = Promise<Data | undefined>;

interface Caller {
  authToken: AuthToken;
  isStaging?: boolean;
}

/** Leaves out what is empty, 0 or off. */
const given = (params: object): object => Object.fromEntries(Object.entries(params).filter(([, value]) => value));

/** What should be a list is one. */
const list = <Item>(value: readonly Item[] | undefined): readonly Item[] => (Array.isArray(value) ? value : []);

/** The user stands before a locked screen until these are answered, and what he does next waits for its turn. */
const patienceMs = 30_000;

const isDone = (envelope: ApiEnvelope | undefined): boolean => Number(envelope?.status) === 200;

// Tokens, prices and chains

interface TokenPage {
  authToken: AuthToken;
  /** From 0. */
  pageNo?: number;
  pageSize?: number;
  search?: string;
  blockChainValue?: number;
}

async function tokenPage(
  { authToken, pageNo: pageNumber, pageSize, search: searchValue, blockChainValue: blockChain }: TokenPage,
  filters: object,
) {
  const envelope = await zemraAPI<{ tokens?: readonly UserToken[] }>({
    url: '/supported/tokens',
    authToken,
    params: { pageSize, pageNumber, searchValue, blockChain, ...filters, version: 2 },
  });
  const tokens = envelope?.data?.tokens;
  return tokens ? { ...envelope, data: { tokens: readTokens(tokens) } } : envelope;
}

export const getAllSupportedTokens = ({
  pageNo = 0,
  pageSize = 100,
  changeNowSupported,
  enabledForScreening,
  isEnabledForKovaStore,
  ...page
}: TokenPage & { changeNowSupported?: boolean; enabledForScreening?: boolean; isEnabledForKovaStore?: boolean }) =>
  tokenPage({ pageNo, pageSize, ...page }, given({ changeNowSupported, enabledForScreening, isEnabledForKovaStore }));

export const getUserCommodityTokens = (page: TokenPage) => tokenPage(page, { isCommodityToken: true });

interface ActiveTokens {
  authToken: AuthToken;
  userTokenListActive: readonly UserToken[];
}

/** The native coin of a chain, from the active tokens if it is one of them. */
export async function getNativeTokenFromApi({
  blockChain,
  authToken,
  userTokenListActive,
}: ActiveTokens & { blockChain: number }): Reply<UserToken> {
  const active = userTokenListActive.find((token) => token.isNativeToken && token.blockChain === blockChain);
  if (active || !authToken) return active;
  const data = await zemraAPIFetch<{ tokens?: readonly UserToken[] }>({
    url: '/supported/tokens',
    authToken,
    params: { blockChain, isNativeToken: true, version: 2 },
  });
  return readTokens(data?.tokens)[0];
}

/** USD */
export async function getKOVATokenPrice({ userTokenListActive, authToken }: ActiveTokens): Reply<number> {
  const blockChainValue = CoinType.SMARTCHAIN;
  const active = userTokenListActive.find(
    ({ symbol, blockChain }) => symbol === 'KOVA' && blockChain === blockChainValue,
  );
  if (active) return active.price;
  const envelope = await getAllSupportedTokens({ authToken, pageSize: 1, search: 'KOVA', blockChainValue });
  return envelope?.data?.tokens?.[0]?.price;
}

/** USD by upper-case symbol. Bitcoin's price is always among them. */
export async function tokenPrices(symbols: readonly string[], isStaging?: boolean): Promise<Record<string, number>> {
  const symbol = JSON.stringify(`${symbols.join(',')},BTC`);
  const { data } = await zemraGraphQL<{ CryptoTokens?: readonly { symbol: string; price: number }[] }>({
    query: `{ CryptoTokens(symbol: ${symbol}) { symbol price } }`,
    isStaging,
  });
  return Object.fromEntries(
    list(data?.CryptoTokens).map(({ symbol: name, price }) => [String(name).toUpperCase(), price]),
  );
}

/** How much of a currency one US dollar is, by upper-case currency code. */
export async function curRates(code: string, isStaging?: boolean): Promise<Record<string, number>> {
  const { data } = await zemraGraphQL<{ Fiat?: readonly { symbol: string; priceInUsd: number }[] }>({
    query: `{ Fiat(symbol: ${JSON.stringify(code)}) { name symbol priceInUsd } }`,
    isStaging,
  });
  return Object.fromEntries(
    list(data?.Fiat).map(({ symbol, priceInUsd }) => [String(symbol).toUpperCase(), numAdj.r(priceInUsd, 6)]),
  );
}

type Addressed = Parameters<typeof getAddresses>[0] & Pick<WalletDetail, 'masterPubKey'>;

async function userTokens({ authToken, isStaging, wallets }: Caller & { wallets: readonly Addressed[] }) {
  const envelope = await zemraAPIFetch<AllUserTokens>({
    url: '/user/token',
    authToken,
    isStaging,
    raw: true,
    params: { walletsInfo: JSON.stringify(wallets.map((wallet) => getAddresses(wallet))), version: 4 },
  });
  return envelope?.data ? { ...envelope, data: readHoldings(envelope.data) } : envelope;
}

const isForbidden = (envelope: ApiEnvelope): boolean => Boolean(envelope.message?.includes('Forbidden'));

/** Tokens and worth of several wallets. "register": the backend doesn't know this device any more. */
export async function getAllUserTokensAPI(
  request: Parameters<typeof userTokens>[0],
): Reply<AllUserTokens | 'register'> {
  const envelope = await userTokens(request);
  if (!envelope) return undefined;
  if (isForbidden(envelope)) return 'register';
  return isDone(envelope) ? envelope.data : undefined;
}

export type WalletTokensReply = Partial<AllUserTokens['userWalletsTokens'][number]> & { invalidId: boolean };

/** Tokens and worth of one wallet. `invalidId`: the backend answered, and knows no such wallet. */
export async function getEnableUserTokens({
  wallet,
  ...caller
}: Caller & { wallet: Addressed }): Reply<WalletTokensReply> {
  const envelope = await userTokens({ ...caller, wallets: [wallet] });
  if (!envelope) return undefined;
  const tokens = isDone(envelope) && !isForbidden(envelope) ? envelope.data?.userWalletsTokens?.[0] : undefined;
  return { ...tokens, invalidId: !tokens };
}

/** Tokens that the user added by their address. */
export async function getUserCustomToken({
  authToken,
  walletDetail,
  tokenId,
  blockChain,
  search,
  pageSize = 20,
  pageNumber = 0,
}: {
  authToken: AuthToken;
  walletDetail: Addressed;
  tokenId?: number;
  blockChain?: number;
  search?: string;
  pageSize?: number;
  pageNumber?: number;
}): Reply<readonly UserToken[]> {
  const envelope = await zemraAPIFetch<{ userCustomTokens?: readonly UserToken[] }>({
    url: '/user/token/custom',
    authToken,
    raw: true,
    params: { version: 2, pageSize, pageNumber, walletInfo: getAddresses(walletDetail), tokenId, blockChain, search },
  });
  const tokens = envelope?.data?.userCustomTokens;
  return tokens && readTokens(tokens);
}

export interface TokenChoice {
  blockChain: number;
  tokenAddress: string;
  walletAddress: string;
}

/** Done when the envelope's `status` is 200. */
export const enableUserToken = (authToken: AuthToken, token: TokenChoice, enable = true) =>
  zemraAPIFetch({
    url: `/user/token/${enable ? 'enable' : 'disable'}`,
    method: enable ? 'POST' : 'PUT',
    authToken,
    raw: true,
    params: { ...token, version: 2 },
  });

/** Done when the envelope's `status` is 200. */
export const enableBulkTokens = ({ authToken, tokens }: { authToken: AuthToken; tokens: readonly TokenChoice[] }) =>
  zemraAPIFetch({
    url: '/user/token/bulk/enable',
    method: 'POST',
    authToken,
    raw: true,
    params: { version: 2, tokens },
  });

/** Gwei */
export async function getCurrentGasPrices(
  authToken: AuthToken,
  blockChain: number | undefined,
): Reply<Record<FeeLevels, number>> {
  const envelope = await zemraAPI<Record<'standard' | 'fast' | 'instant', number | string>>({
    url: '/supported/chains/gas/price',
    authToken,
    params: { blockChain },
  });
  if (!envelope?.data) return undefined;
  const { standard, fast, instant } = envelope.data;
  return { low: Number(standard), medium: Number(fast), high: Number(instant) };
}

export const getSupportChains = (isStaging?: boolean) =>
  zemraAPIFetch<readonly SupportedChain[]>({ url: '/supported/chains/wallet', isStaging });

// Device, wallets and settings

export async function getAppSetting(isStaging?: boolean): Reply<ServerSettings> {
  const envelope = await zemraAPIFetch<{ zemraInfo?: ServerSettings }>({ url: '/zemrainfo', isStaging, raw: true });
  return isDone(envelope) ? envelope?.data?.zemraInfo : undefined;
}

export interface RegisteredWallets {
  userWalletId: readonly { id: number; masterPubKey: string }[];
}

export interface DeviceRegistration {
  userApp: 'ZEMRA';
  deviceId: string;
  deviceType: 'IOS' | 'ANDROID';
  usersWalletsInfo: readonly AddressesObj[];
  fcmToken: string;
  userAccountId?: string | number;
  countryId?: number;
  referralCode?: string;
  isForUpdate?: true;
}

/** Registers the device. The new auth token is `callSecret` of `user.userDeviceId`. */
export const userRegBulkStart = ({ params, isStaging }: { params: DeviceRegistration; isStaging?: boolean }) =>
  zemraAPIFetch<{ user?: RegisteredWallets & { userDeviceId: RegDeviceDetail } }>({
    url: '/user/bulk/register',
    patienceMs,
    method: 'POST',
    isStaging,
    raw: true,
    params: { ...params, version: 2 },
  });

/** Adds wallets to a registered device. */
export const userRegBulk = ({ usersWalletsInfo, ...caller }: Caller & { usersWalletsInfo: readonly AddressesObj[] }) =>
  zemraAPIFetch<{ user?: RegisteredWallets }>({
    url: '/user/bulk/register/wallet',
    patienceMs,
    method: 'POST',
    ...caller,
    params: { usersWalletsInfo },
  });

/** Done when the envelope's `status` is 200. */
export const removeWallet = ({
  authToken,
  walletAddressInfo,
}: {
  authToken: AuthToken;
  walletAddressInfo: readonly AddressEntry[];
}) =>
  zemraAPIFetch({
    url: '/user/logout',
    patienceMs,
    method: 'POST',
    authToken,
    raw: true,
    params: { walletAddressInfo, version: 2 },
  });

/** Turns push messages on or off, whichever they are not. */
export const pushNotification = (authToken: AuthToken) =>
  zemraAPIFetch<{ userDeviceId?: { pushNotification: boolean } }>({
    url: '/user/toggleNotification',
    method: 'PUT',
    authToken,
    params: { version: 2 },
  });

// Notifications, history, NFTs and contacts

export interface AppNotification {
  id: number;
  title: string;
  content: string;
  /** HTML */
  rawContent?: string;
  createdAt: string;
  isRead: boolean;
}

interface Notifications {
  notifications?: readonly AppNotification[];
}

/** Newest first. */
export async function getNotifications({
  authToken,
  params,
}: {
  authToken: AuthToken;
  params: { pageNum: number; pageSize: number; scope: 'Individual' | 'Global' };
}): Reply<readonly AppNotification[]> {
  const data = await zemraAPIFetch<Notifications>({
    url: '/notifications',
    authToken,
    params: { ...params, version: 2 },
  });
  return data?.notifications;
}

export async function readNotifications({
  authToken,
  ids,
}: {
  authToken: AuthToken;
  ids: readonly number[];
}): Reply<readonly AppNotification[]> {
  const envelope = await zemraAPIFetch<Notifications>({
    url: '/notifications',
    method: 'PUT',
    authToken,
    raw: true,
    params: { ids, version: 2 },
  });
  return envelope?.data?.notifications;
}

export const getTransactionHistory = (params: object, authToken: AuthToken) =>
  zemraAPIFetch<{ history?: readonly HistoryItem[] }>({ url: '/transaction/history', authToken, params });

/** Done when the envelope's `status` is 200. */
export const insertTx = ({ data, authToken }: { data: TxRecord; authToken: AuthToken }) =>
  zemraAPIFetch({
    url: '/transaction/history/bulk/insert',
    method: 'POST',
    authToken,
    raw: true,
    params: { insertionSecret: data.insertionSecret, bulkTxns: [data] },
  });

export async function getNft(params: object, authToken: AuthToken): Reply<{ nfts: readonly NftItem[] }> {
  const data = await zemraAPIFetch<{ nfts?: readonly NftItem[] }>({
    url: '/supported/addresses/nfts',
    authToken,
    params: { ...params, version: 3 },
  });
  return data && { nfts: readPieces(data.nfts) };
}

export interface ServerContact {
  name?: string;
  walletAddress?: string;
  walletAddresses?: readonly { walletAddress?: string }[];
}

export async function getContact(authToken: AuthToken): Promise<readonly ServerContact[]> {
  if (!authToken) return [];
  const envelope = await zemraAPI<readonly ServerContact[]>({ url: '/user/contacts', authToken });
  return list(envelope?.data);
}

// Solana relay, geography, on-ramp and referral

/**
 * Hands over a transaction that the relay pays for. `data.txHash` is its id. Gives refusals too, with their status: only
 * then are they told from an answer that got lost.
 */
export const sendGaslessTx = (authToken: AuthToken, params: { serializedTxBase64: string }) =>
  zemraAPIFetch<{ txHash?: string }>({
    url: '/solana/gas/relayer/tx',
    method: 'POST',
    authToken,
    params,
    raw: true,
  });

/** The token account that fees in a token go to; empty when there is none. */
export async function getFeeReceiverATA(authToken: AuthToken, mintAddress: string): Promise<string> {
  const envelope = await zemraAPI<{ associatedTokenAccount?: string }>({
    url: '/solana/associated/token/account',
    authToken,
    params: { mintAddress },
  });
  return envelope?.data?.associatedTokenAccount ?? '';
}

/** The upper-case code of the country that this phone's address belongs to. */
export async function detectCountry(): Reply<string> {
  const { IP_GEOLOCATION_URL, IP_GEOLOCATION } = settings();
  const answer = await getAPIData<{ country_code2?: string }>({
    url: `${IP_GEOLOCATION_URL}/ipgeo?apiKey=${IP_GEOLOCATION}`,
  });
  return answer?.country_code2?.toUpperCase();
}

export async function getGeoCountries(caller: Partial<Caller>): Promise<readonly GeoCountry[]> {
  const data = await zemraAPIFetch<{ countries?: readonly GeoCountry[] }>({ url: '/geo/countries', ...caller });
  return list(data?.countries);
}

/** Who waits for one provider's page can't choose another meanwhile. */
const pagePatienceMs = 10_000;

export const createCoinbaseSession = ({ authToken, isStaging, evm, btc, svm }: Caller & FamilyAddresses) =>
  zemraAPIFetch<{ token?: string }>({
    url: '/coinbase/session/token',
    patienceMs: pagePatienceMs,
    authToken,
    isStaging,
    raw: true,
    params: { evm, btc, svm },
  });

export const createTransakWidgetUrl = ({
  authToken,
  isStaging,
  defaultFiatAmount,
  ...fields
}: Caller &
  FamilyAddresses & {
    defaultCryptoCurrency?: string;
    defaultFiatCurrency?: string;
    defaultFiatAmount?: number | string;
    defaultNetwork?: string;
    networks?: string;
  }) =>
  zemraAPIFetch<{ widgetUrl?: string }>({
    url: '/transak/widget/url',
    patienceMs: pagePatienceMs,
    authToken,
    isStaging,
    raw: true,
    params: { ...given(fields), defaultFiatAmount: defaultFiatAmount?.toString() },
  });

export interface ReferralStats {
  referralType: ReferralWalletType;
  referralCode: string;
  earningSummary: { withdrawableUSD: number; totalWithdrawnUSD: number };
  referredUsers: { total: number; users: readonly { userAccountId: string | number; createdAt: string }[] };
  /** The user may apply to become an ambassador. */
  allowAmbReq?: boolean;
}

export const getReferralStats = (caller: Caller) =>
  zemraAPIFetch<ReferralStats>({ url: '/user/referral/stats', ...caller, params: { version: 2 } });

type Ranking = readonly { userAccountId: string | number }[];

export const getReferralLeaderboard = ({ month, ...caller }: Caller & { month?: string }) =>
  zemraAPIFetch<{ ambassadors?: Ranking; simpleReferrals?: Ranking }>({
    url: '/revenue/leaderboard',
    ...caller,
    params: { ...given({ month }), version: 2 },
  });

export interface ReferralEarning {
  supportedTokenId: Pick<UserToken, 'id' | 'symbol' | 'blockChain' | 'address' | 'logoURI'>;
  amount: number | string;
  usdAmount?: number;
  /** Words joined by "_". */
  balanceStatus: string;
  createdAt: string;
}

export const getReferralEarningHistory = ({
  authToken,
  isStaging,
  pageNum,
  pageSize,
  balanceStatus,
  ...filters
}: Caller & {
  pageNum: number;
  pageSize: number;
  supportedTokenId?: number;
  /** YYYY-MM-DD */
  startDate?: string;
  endDate?: string;
  balanceStatus?: ReferralBalanceStatus;
}) =>
  zemraAPIFetch<{ earningHistory?: readonly ReferralEarning[] }>({
    url: '/revenue/earning/history',
    authToken,
    isStaging,
    params: {
      pageNum,
      pageSize,
      ...given({ ...filters, balanceStatus: balanceStatus && ReferralBalanceStatus[balanceStatus] }),
      version: 2,
    },
  });

/** Asks for the earnings to be paid to an EVM address. True once the backend has agreed. */
export async function requestReferralEarningWithdrawal({
  evm,
  ...caller
}: Caller & { evm?: string }): Promise<boolean> {
  if (!evm) return false;
  const envelope = await zemraAPIFetch({
    url: '/revenue/earning/withdrawal/request',
    method: 'POST',
    ...caller,
    raw: true,
    params: { evm, version: 2 },
  });
  return isSuccess(envelope) && Boolean(envelope?.data);
}

export const submitAmbassadorRequest = ({ params, ...caller }: Caller & { params: object }) =>
  zemraAPIFetch({
    url: '/user/ambassador/request',
    method: 'POST',
    ...caller,
    raw: true,
    params: { ...params, version: 2 },
  });
