/** The tokens that the backend knows, and those that the user added; none of them with a balance. */
import { getAllSupportedTokens } from '#/foundation/api/endpoints';
import { CoinType } from '#/foundation/enums';
import { TokenCheck } from '#/foundation/rules/tokens';
import { getAddresses, sameText } from '#/foundation/rules/wallets';
import { stateStore } from '#/foundation/store/stateStore';
import type { NftItem, UserToken, WalletDetail } from '#/foundation/types';
import { getNft, getUserCommodityTokens, getUserCustomToken } from './endpoints';

const current = () => stateStore.getState().userWallet;

/** A wallet made of one key is asked about its own chain unless another is named. */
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
  /** From 0. */
  pageNo?: number;
  pageSize?: number;
  searchValue?: string;
  /** Gold, silver and the like before the others. */
  isCommodity?: boolean;
  blockChainValue?: number;
}

export interface CataloguePage {
  tokens: readonly UserToken[];
  /** Of the backend's page, before the tokens that the current wallet can't hold were left out. */
  responseLength?: number;
  errorMsg?: string;
}

/** One page of the backend's tokens, as far as the current wallet can hold them. */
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

/** Each token once: the catalogue can shift between two pages. */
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

/** What a wallet holds of collectors' pieces. Nothing when that could not be learned. */
export async function getNFTs(wallet: WalletDetail): Promise<readonly NftItem[] | undefined> {
  const { authToken } = current();
  // Such pieces stand on other chains than Bitcoin.
  if (wallet.isPrivateKey === 'BTC') return [];
  if (!authToken) return undefined;
  const data = await getNft({ pageNumber: 0, pageSize: 100, walletsInfo: getAddresses(wallet) }, authToken);
  return data?.nfts;
}

/** A token by its id, or by its symbol on the chain named: the current wallet's own, else the backend's. */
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
