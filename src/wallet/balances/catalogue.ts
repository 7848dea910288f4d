/** Lists of tokens without balances: those that the backend knows, and those that the user added. Also NFTs. */
import { getAllSupportedTokens } from '#/foundation/api/endpoints';
import { CoinType } from '#/foundation/enums';
import { TokenCheck } from '#/foundation/rules/tokens';
import { getAddresses, sameText } from '#/foundation/rules/wallets';
import { stateStore } from '#/foundation/store/stateStore';
import type { NftItem, UserToken, WalletDetail } from '#/foundation/types';
import { getNft, getUserCommodityTokens, getUserCustomToken } from './endpoints';

const current = () => stateStore.getState().userWallet;

/** The default chain filter for a wallet with a single Bitcoin or Solana key. */
function ownChain(): number | undefined {
  const kind = current().walletDetail?.isPrivateKey;
  if (kind === 'BTC') return CoinType.BITCOIN;
  return kind === 'SOL' ? CoinType.SOLANA : undefined;
}

export interface TokenFlags {
  changeNowSupported?: boolean;
  enabledForScreening?: boolean;
  isEnabledForKovaStore?: boolean;
}

export interface CatalogueQuery extends TokenFlags {
  /** Zero-based. */
  pageNo?: number;
  pageSize?: number;
  searchValue?: string;
  /** Adds commodities such as gold and silver, before the other tokens. */
  isCommodity?: boolean;
  blockChainValue?: number;
}

export interface CataloguePage {
  tokens: readonly UserToken[];
  /** The size of the backend's page, before tokens that the current wallet can't hold were removed. */
  responseLength?: number;
  errorMsg?: string;
}

/** One page of the backend's tokens that the current wallet can hold. */
export async function getAssetsAll({
  pageNo,
  pageSize = 50,
  searchValue: search,
  isCommodity = true,
  blockChainValue = ownChain(),
  ...flags
}: CatalogueQuery = {}): Promise<CataloguePage | undefined> {
  const { authToken, walletDetail } = current();
  if (!authToken) return undefined;
  const page = { authToken, pageNo, pageSize, search, blockChainValue };
  const [metals, others] = await Promise.all([
    isCommodity ? getUserCommodityTokens(page) : undefined,
    getAllSupportedTokens({ ...page, ...flags }),
  ]);
  const tokens = [...(metals?.data?.tokens ?? []), ...(others?.data?.tokens ?? [])];
  return {
    tokens: tokens.filter((token) => TokenCheck(walletDetail ?? {}, token)),
    responseLength: others?.data?.tokens?.length,
    errorMsg: others?.message,
  };
}

/** Removes duplicates, as the list can shift between two pages. */
export const withoutDoubles = (tokens: readonly UserToken[] | undefined): readonly UserToken[] | undefined =>
  tokens && [...new Map(tokens.map((token) => [token.id, token])).values()];

/** One page of the tokens that the user added to a wallet. */
export async function getCustomTokens({
  walletDetail,
  blockChain = ownChain(),
  searchValue: search,
  pageNumber = 0,
  pageSize = 50,
}: {
  walletDetail: WalletDetail;
  blockChain?: number;
  searchValue?: string;
  pageNumber?: number;
  pageSize?: number;
}): Promise<{ tokens: readonly UserToken[]; responseLength: number } | undefined> {
  const { authToken } = current();
  if (!authToken) return undefined;
  const tokens = await getUserCustomToken({ authToken, walletDetail, blockChain, search, pageNumber, pageSize });
  return tokens && { tokens, responseLength: tokens.length };
}

/** A wallet's NFTs. Undefined when they could not be loaded. */
export async function getNFTs(wallet: WalletDetail): Promise<readonly NftItem[] | undefined> {
  const { authToken } = current();
  // There are no NFTs on Bitcoin here.
  if (wallet.isPrivateKey === 'BTC') return [];
  if (!authToken) return undefined;
  const data = await getNft({ pageNumber: 0, pageSize: 100, walletsInfo: getAddresses(wallet) }, authToken);
  return data?.nfts;
}

/** Finds a token by id, or by symbol and chain: first among the current wallet's tokens, then in the backend's list. */
export async function getTokenData({
  id,
  symbol,
  serverChainId: blockChainValue,
}: {
  id?: number;
  symbol?: string;
  serverChainId?: number;
}): Promise<UserToken | undefined> {
  const own = stateStore.getState().userToken.userTokenListActive;
  const byId = id === undefined ? undefined : own.find((token) => token.id === id);
  if (byId || !symbol) return byId;
  const isMeant = (token: UserToken) =>
    sameText(token.symbol, symbol) && (blockChainValue === undefined || token.blockChain === blockChainValue);
  return (
    own.find(isMeant) ??
    (await getAssetsAll({ searchValue: symbol.toLowerCase(), blockChainValue }))?.tokens.find(isMeant)
  );
}
