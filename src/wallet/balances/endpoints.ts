/** The backend's endpoints for tokens, balances and NFTs. */
import { zemraAPIFetch } from '#/foundation/api/client';
import { tokenPage, type TokenPage } from '#/foundation/api/endpoints';
import { readHoldings, readPieces, readTokens } from '#/foundation/api/records';
import { isDone, type AuthToken, type Caller, type Reply } from '#/foundation/api/request';
import { getAddresses } from '#/foundation/rules/wallets';
import type { AllUserTokens, NftItem, UserToken, WalletDetail } from '#/foundation/types';

/**
 * The key is required on top of what `getAddresses` accepts, but an id is not, so a wallet can be
 * asked about by its addresses alone.
 */
type Addressed = Parameters<typeof getAddresses>[0] & Pick<WalletDetail, 'masterPubKey'>;

/** Tokens and total values of several wallets. "register": the backend doesn't know this device any more. */
export async function getAllUserTokensAPI({
  authToken,
  isStaging,
  wallets,
}: Caller & { wallets: readonly Addressed[] }): Reply<AllUserTokens | 'register'> {
  // `raw` yields the whole envelope instead of its data, as the message and status are needed
  // below.
  const envelope = await zemraAPIFetch<AllUserTokens>({
    url: '/user/token',
    authToken,
    isStaging,
    raw: true,
    params: { walletsInfo: JSON.stringify(wallets.map((wallet) => getAddresses(wallet))), version: 4 },
  });
  if (!envelope) return undefined;
  // This comes before the status check: a refusal has status 403 and would otherwise end as
  // undefined, and `ask` in loads.ts would never renew the registration.
  if (envelope.message?.includes('Forbidden')) return 'register';
  return isDone(envelope) && envelope.data ? readHoldings(envelope.data) : undefined;
}

/** Commodities such as gold and silver. */
export const getUserCommodityTokens = (page: TokenPage) => tokenPage(page, { isCommodityToken: true });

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
  /**
   * 0 is sent like any other id; only undefined leaves the parameter out.
   */
  tokenId?: number;
  blockChain?: number;
  search?: string;
  pageSize?: number;
  pageNumber?: number;
}): Reply<readonly UserToken[]> {
  // `walletInfo` is handed over as an object and reaches the query as JSON text.
  const envelope = await zemraAPIFetch<{ userCustomTokens?: readonly UserToken[] }>({
    url: '/user/token/custom',
    authToken,
    raw: true,
    params: { version: 2, pageSize, pageNumber, walletInfo: getAddresses(walletDetail), tokenId, blockChain, search },
  });
  const tokens = envelope?.data?.userCustomTokens;
  // A reply without the list gives undefined, which `getCustomTokens` passes on as a failure. An
  // empty list stays a list and means that nothing was added.
  return tokens && readTokens(tokens);
}

/**
 * Names one token in one wallet. `switchToken` spreads these fields into the request's own
 * parameters, while `enableBulkTokens` sends a list of them under `tokens`.
 */
export interface TokenChoice {
  blockChain: number;
  tokenAddress: string;
  walletAddress: string;
}

/** Done when the envelope's `status` is 200. */
export const switchToken = (authToken: AuthToken, token: TokenChoice, enable = true) =>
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

export async function getNft(params: object, authToken: AuthToken): Reply<{ nfts: readonly NftItem[] }> {
  // Without `raw` the result is the data itself, so `nfts` is read directly from it. `version`
  // follows the spread, so a caller's params can't override it.
  const data = await zemraAPIFetch<{ nfts?: readonly NftItem[] }>({
    url: '/supported/addresses/nfts',
    authToken,
    params: { ...params, version: 3 },
  });
  return data && { nfts: readPieces(data.nfts) };
}
