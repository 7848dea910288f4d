import { useEffect } from 'react';
import { useAppSelector } from '#/foundation/store/hooks';
import { enableAllTokens, enableTokens, enableUserToken } from './tokens/enable';
import { readTokenFilters, saveTokenFilters } from './tokens/filters';

const service = { enableUserToken, enableTokens, enableAllTokens, saveTokenFilters };

/** Turns tokens on and off for the current wallet, and keeps what the user wants lists of tokens to leave out. */
export function useTokenManagement() {
  useEffect(() => void readTokenFilters(), []);
  return { ...service, tokenFilters: useAppSelector(({ userToken }) => userToken.tokenFilters) };
}
