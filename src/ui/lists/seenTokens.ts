import type { HistoryItem, UserToken } from '#/foundation/types';

/** The fields of a token that are needed to filter payments by it. */
export type FilterToken = Pick<UserToken, 'symbol' | 'blockChain' | 'address' | 'logoURI'> &
  Partial<Pick<UserToken, 'id'>>;
export type FilterTokens = Readonly<Record<string, FilterToken>>;

export const tokenKey = ({ symbol, blockChain }: FilterToken): string => symbol.toUpperCase() + blockChain;

/** Adds the tokens of these records. Returns the same object if there is no new one. */
export function withSeen(tokens: FilterTokens, records: readonly HistoryItem[]): FilterTokens {
  const seen = records.map(({ symbol, blockChain, tokenAddress, tokenIcon }) => ({
    symbol,
    blockChain,
    address: tokenAddress,
    logoURI: tokenIcon,
  }));
  const fresh = seen.filter((token) => !(tokenKey(token) in tokens));
  return fresh.length > 0
    ? { ...tokens, ...Object.fromEntries(fresh.map((token) => [tokenKey(token), token])) }
    : tokens;
}
