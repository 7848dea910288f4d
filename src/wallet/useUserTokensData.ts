import { getAssetsAll, getCustomTokens, getNFTs, getTokenData } from './balances/catalogue';
import { getAllUserTokensCache, getAssetsEnabled } from './balances/loads';
import { updateShowBalance } from './balances/restore';

const service = {
  getAllUserTokensCache,
  getAssetsEnabled,
  getAssetsAll,
  getCustomTokens,
  getNFTs,
  getTokenData,
  updateShowBalance,
};

/**
 * Loads tokens and balances into the state store; read them with `useUserToken`. Screens that load by themselves do so
 * only while in front. What the user started runs to its end.
 */
export const useUserTokensData = () => service;
