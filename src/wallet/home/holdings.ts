import type { TokenFilters, UserToken } from '#/foundation/types';

interface Holdings {
  tokens: readonly UserToken[];
  /** A coin type; absent: all chains. */
  chain?: number;
  /** Includes tokens without a balance. An empty wallet always shows them. */
  small: TokenFilters['small'];
  isEmptyWallet: boolean;
}

/** Filters the tokens that the wallet screen lists. */
export const listedTokens = ({ tokens, chain, small = true, isEmptyWallet }: Holdings): readonly UserToken[] =>
  tokens.filter(
    ({ isEnabled, blockChain, bal }) =>
      isEnabled && (chain === undefined || blockChain === chain) && (isEmptyWallet || small || Number(bal) !== 0),
  );
