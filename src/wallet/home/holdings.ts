import type { TokenFilters, UserToken } from '#/foundation/types';

interface Holdings {
  tokens: readonly UserToken[];
  /** A coin type; absent: all chains. */
  chain?: number;
  /** Tokens without a balance, unless the wallet has nothing else. */
  small: TokenFilters['small'];
  isEmptyWallet: boolean;
}

/** The tokens that the wallet's screen lists. */
export const listedTokens = ({ tokens, chain, small = true, isEmptyWallet }: Holdings): readonly UserToken[] =>
  tokens.filter(
    ({ isEnabled, blockChain, bal }) =>
      isEnabled && (chain === undefined || blockChain === chain) && (isEmptyWallet || small || Number(bal) !== 0),
  );
