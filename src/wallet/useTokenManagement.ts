import { useEffect } from 'react';
import { useAppSelector } from '#/foundation/store/hooks';
import { enableAllTokens, enableTokens, enableUserToken } from './tokens/enable';
import { readTokenFilters, saveTokenFilters } from './tokens/filters';

const service = { enableUserToken, enableTokens, enableAllTokens, saveTokenFilters };

/** Enables and disables tokens of the current wallet, and stores the filters of token lists. */
export function useTokenManagement() {
  useEffect(() => void readTokenFilters(), []);
  return { ...service, tokenFilters: useAppSelector(({ userToken }) => userToken.tokenFilters) };
}
