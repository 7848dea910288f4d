import type { UserToken } from '#/foundation/types';

/** "main": tokens that the backend lists. "custom": tokens that the user added. */
export type AssetTab = 'main' | 'custom';

interface EnabledAssets {
  /** The enabled tokens. */
  active: readonly UserToken[];
  tab: AssetTab;
  /** A coin type; absent: all chains. */
  chain?: number;
}

export const enabledAssets = ({ active, tab, chain }: EnabledAssets): readonly UserToken[] =>
  active.filter(
    ({ tokenType, blockChain }) =>
      (tokenType === 'CUSTOM') === (tab === 'custom') && (chain === undefined || blockChain === chain),
  );
