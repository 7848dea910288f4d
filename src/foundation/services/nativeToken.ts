import { getNativeTokenFromApi } from '../api/endpoints';
import { activeTokens, authToken } from '../appState';

/** A chain's own coin: as the current wallet has it, else as the backend knows it. */
export const nativeTokenOf = (blockChain: number) =>
  getNativeTokenFromApi({ blockChain, authToken: authToken(), userTokenListActive: activeTokens() });
