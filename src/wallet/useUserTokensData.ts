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
 * Loads tokens and balances. What it learns of the user's wallets stands in the state store: read it with `useUserToken`.
 * A screen that loads by itself does so only while it is in front; what a user has started runs to its end.
 */
export const useUserTokensData = () => service;
