import { sameText } from '#/foundation/rules/wallets';
import type { HistoryItem, UserToken } from '#/foundation/types';

/**
 * The token that a payment was made in. Anybody can make a token with the name of another, so its address decides; a
 * chain's own coin has none, and backends write different things in its place.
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
