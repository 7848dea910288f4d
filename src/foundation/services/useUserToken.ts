/** The tokens of each wallet, and the current wallet's lists for the screens. */
import { sortTokensList } from '../rules/tokens';
import { dispatcher } from '../store/dispatcher';
import { useAppSelector } from '../store/hooks';
import {
  addActiveUserTokenRedux,
  setAllTokensRedux,
  setAllUserTokensRedux,
  setChangeNowCoinsRedux,
  setFromToken,
  setGuardarianCoinsRedux,
  setSelectedUserToken,
  setShowBalanceRedux,
  setTokenFiltersRedux,
  setToToken,
  setUserCommodityListActiveRedux,
  setUserTokenListActiveRedux,
} from '../store/sections/userToken';
import { stateStore, type RootState } from '../store/stateStore';
import type { ActiveTokensData, UserToken, UserTokenObj, WalletDetail, WalletTokens } from '../types';

type WalletId = WalletDetail['id'] | null;

const setters = {
  setSelectedToken: dispatcher(setSelectedUserToken),
  setTokenFrom: dispatcher(setFromToken),
  setTokenTo: dispatcher(setToToken),
  setTokenFilters: dispatcher(setTokenFiltersRedux),
  setGuardarianCoins: dispatcher(setGuardarianCoinsRedux),
  setChangeNowCoins: dispatcher(setChangeNowCoinsRedux),
  setAllUserTokens: dispatcher(setAllUserTokensRedux),
  setShowBalance: dispatcher(setShowBalanceRedux),
};

const sorted = (tokens: readonly UserToken[]): UserToken[] => {
  const copy = [...tokens];
  sortTokensList(copy);
  return copy;
};

/**
 * Tokens by symbol and chain. Of two with the same name the later one wins, but never over the native coin: fees are
 * calculated with it, and anybody can create a token called SOL.
 */
function indexTokens(tokens: readonly UserToken[]): UserTokenObj {
  const index: Record<string, UserToken> = {};
  for (const token of tokens) {
    if (!token.symbol) continue;
    const key = token.symbol.toUpperCase() + token.blockChain;
    if (!index[key]?.isNativeToken || token.isNativeToken) index[key] = token;
  }
  return index;
}

/**
 * Copies a wallet's tokens into the lists that screens read, if it is the current wallet: a late answer can be for
 * another one. The lists are empty until its tokens have loaded.
 */
export function updateAllTokens({
  walletId,
  activeTokensDataUpdated = stateStore.getState().userToken.activeToken,
}: {
  walletId: WalletId;
  activeTokensDataUpdated?: ActiveTokensData;
}): void {
  if (walletId !== stateStore.getState().userWallet.currentWalletId) return;
  const { userTokenListActive = [], userCommodityListActive = [] } = entryOf(activeTokensDataUpdated, walletId);
  stateStore.dispatch(setUserCommodityListActiveRedux(userCommodityListActive));
  stateStore.dispatch(setUserTokenListActiveRedux(userTokenListActive));
  stateStore.dispatch(setAllTokensRedux(indexTokens(userTokenListActive)));
}

const entryOf = (all: ActiveTokensData, walletId: WalletId): WalletTokens => all[String(walletId)] ?? {};

function changeEntry(all: ActiveTokensData, walletId: WalletId, change: WalletTokens): ActiveTokensData {
  const changed = { ...all, [String(walletId)]: { ...entryOf(all, walletId), ...change } };
  addActiveUserTokensBulk({ activeTokensDataNew: changed, walletId });
  return changed;
}

/** Replaces the tokens of all wallets; `walletId` is the current one. */
export function addActiveUserTokensBulk({
  activeTokensDataNew,
  walletId,
}: {
  activeTokensDataNew: ActiveTokensData;
  walletId: WalletId;
}): void {
  stateStore.dispatch(addActiveUserTokenRedux(activeTokensDataNew));
  updateAllTokens({ walletId, activeTokensDataUpdated: activeTokensDataNew });
}

/** Replaces a wallet's enabled tokens. Returns the tokens of all wallets. */
export const addActiveUserTokens = (tokens: readonly UserToken[], walletId: WalletId): ActiveTokensData =>
  changeEntry(stateStore.getState().userToken.activeToken, walletId, {
    time: Date.now(),
    userTokenListActive: sorted(tokens),
  });

/** Replaces a wallet's real-world-asset tokens in `activeTokensData`, and stores the result for all wallets. */
export const setUserCommodityListActive = ({
  activeTokensData,
  activeTokens,
  walletId,
}: {
  activeTokensData: ActiveTokensData;
  activeTokens: readonly UserToken[];
  walletId: WalletId;
}): void => void changeEntry(activeTokensData, walletId, { userCommodityListActive: sorted(activeTokens) });

/** False until the current wallet's tokens have loaded: show that they are loading, and don't let the user send. */
export const areTokensLoaded = ({ userToken, userWallet }: RootState): boolean =>
  entryOf(userToken.activeToken, userWallet.currentWalletId).userTokenListActive !== undefined;

export function useUserToken() {
  return {
    activeTokensData: useAppSelector(({ userToken }) => userToken.activeToken),
    tokensLoaded: useAppSelector(areTokensLoaded),
    userTokenListActive: useAppSelector(({ userToken }) => userToken.userTokenListActive),
    userCommodityListActive: useAppSelector(({ userToken }) => userToken.userCommodityListActive),
    allTokens: useAppSelector(({ userToken }) => userToken.allTokens),
    selectedToken: useAppSelector(({ userToken }) => userToken.selectedToken),
    fromToken: useAppSelector(({ userToken }) => userToken.fromToken),
    toToken: useAppSelector(({ userToken }) => userToken.toToken),
    tokenFilters: useAppSelector(({ userToken }) => userToken.tokenFilters),
    guardarianCoins: useAppSelector(({ userToken }) => userToken.guardarianCoins),
    changeNowCoins: useAppSelector(({ userToken }) => userToken.changeNowCoins),
    allUserTokens: useAppSelector(({ userToken }) => userToken.allUserTokens),
    showBalance: useAppSelector(({ userToken }) => userToken.showBalance),
    updateAllTokens,
    addActiveUserTokens,
    addActiveUserTokensBulk,
    setUserCommodityListActive,
    ...setters,
  };
}
