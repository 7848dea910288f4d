import { getNativeTokenFromApi } from '../api/endpoints';
import { activeTokens, authToken } from '../appState';

/** A chain's native coin: from the current wallet, else from the backend. */
export const nativeTokenOf = (blockChain: number) =>
  getNativeTokenFromApi({ blockChain, authToken: authToken(), userTokenListActive: activeTokens() });
