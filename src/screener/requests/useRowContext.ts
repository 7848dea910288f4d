/*
 * Gathers theme, language, currency and chains from their hooks into the one object that the row
 * builders take.
 */
import { useMemo } from 'react';
import { useChain } from '#/foundation/services/useChain';
import { useCur } from '#/foundation/services/useCur';
import { useLang } from '#/foundation/services/useLang';
import { useTheme } from '#/ui/atoms/useTheme';
import type { RowContext } from './requestRows';

/** The context that all rows about requests need. */
export function useRowContext(): RowContext {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { curSign, curRate } = useCur();
  const { allChainsServer } = useChain();
  // Keeps the same object until one of the five values changes, so it can serve as a dependency or
  // prop without causing needless updates.
  return useMemo(
    () => ({ colors, langText, curSign, curRate, allChainsServer }),
    [colors, langText, curSign, curRate, allChainsServer],
  );
}
