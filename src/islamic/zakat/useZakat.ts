import { useMemo } from 'react';
import { filterZakatTokens } from '#/foundation/rules/tokens';
import { useUserToken } from '#/foundation/services/useUserToken';

/** The current wallet's tokens that can pay zakat, most valuable first. */
export function useZakat() {
  const { userTokenListActive } = useUserToken();
  return { zakatEnabledTokens: useMemo(() => filterZakatTokens(userTokenListActive), [userTokenListActive]) };
}
