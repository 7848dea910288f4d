import { sameText } from '#/foundation/rules/wallets';
import type { HistoryItem, UserToken } from '#/foundation/types';

/**
 * Finds the token of a payment by its address, as anybody can create a token with a known name. Native coins have no
 * address, and backends send various placeholders for it.
 */
export function tokenOf<Token extends UserToken>(
  tokens: readonly Token[],
  { symbol, blockChain, tokenAddress }: Pick<HistoryItem, 'symbol' | 'blockChain' | 'tokenAddress'>,
): Token | undefined {
  const onChain = tokens.filter((token) => token.blockChain === blockChain);
  return (
    onChain.find(({ address }) => sameText(address, tokenAddress)) ??
    onChain.find((token) => sameText(token.symbol, symbol) && (token.isNativeToken || !tokenAddress))
  );
}

export const nativeOf = (tokens: readonly UserToken[], { blockChain }: HistoryItem): UserToken | undefined =>
  tokens.find((token) => token.isNativeToken && token.blockChain === blockChain);
