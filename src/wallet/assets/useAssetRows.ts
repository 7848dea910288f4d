/*
 * Turns tokens into list rows by taking what TokenButton builds and replacing its icon with a
 * switch. The switch is on when the token's id is among the enabled ones, and a press calls toggle
 * with the token.
 */
import { useMemo } from 'react';
import { useChain } from '#/foundation/services/useChain';
import { useCur } from '#/foundation/services/useCur';
import type { UserToken } from '#/foundation/types';
import { switchIcon } from '#/ui/atoms/Switch';
import { useTheme } from '#/ui/atoms/useTheme';
import type { listButtonObj } from '#/ui/lists/listButtonObj';
import { TokenButton } from '#/ui/lists/TokenButton';
import { lazyRow } from '../lib/lazyRow';

interface AssetRows {
  tokens: readonly UserToken[];
  /** The enabled tokens. */
  active: readonly UserToken[];
  /**
   * Should keep its identity between renders, as should both arrays: a new one rebuilds all rows.
   */
  toggle: (token: UserToken) => void;
}

/** Rows of tokens, each with a switch. */
export function useAssetRows({ tokens, active, toggle }: AssetRows): readonly listButtonObj[] {
  const { colors } = useTheme();
  const { allChainsServer } = useChain();
  const { curSign, curRate } = useCur();
  return useMemo(() => {
    // A set of ids spares a search through the enabled tokens for each row. Tokens match by id
    // alone, not by address or chain.
    const on = new Set(active.map(({ id }) => id));
    return tokens.map((token) =>
      lazyRow(() => ({
        ...TokenButton({ colors, token, curSign, curRate, allChainsServer, action: toggle }),
        t3: undefined,
        t4: undefined,
        icon: switchIcon(on.has(token.id)),
        testId: `asset_${token.symbol}_${token.blockChain}`,
      })),
    );
  }, [tokens, active, toggle, colors, allChainsServer, curSign, curRate]);
}
