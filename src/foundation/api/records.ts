/**
 * Tokens and collectors' pieces out of an answer, or as an earlier run stored them. Anybody can make one, with an odd name
 * or none, and send it to anybody: a single one must not keep its owner from all the others. Whatever their type says,
 * fields may be missing here, and are there afterwards.
 */
import { isRecord } from '../data';
import type { AllUserTokens, NftItem, UserToken } from '../types';

type List<Item> = readonly Item[] | null | undefined;

const records = <Item>(list: List<Item>): readonly Item[] =>
  Array.isArray(list) ? list.filter((entry: Item) => isRecord(entry)) : [];

const text = (value: unknown): string => (typeof value === 'string' || typeof value === 'number' ? `${value}` : '');

export const readTokens = (tokens: List<UserToken>): UserToken[] =>
  records(tokens).map((token) => ({
    ...token,
    symbol: text(token.symbol),
    name: text(token.name),
    address: text(token.address),
  }));

/** What the wallets hold. */
export const readHoldings = (reply: AllUserTokens): AllUserTokens => ({
  ...reply,
  userWalletsTokens: records(reply.userWalletsTokens).map((wallet) => ({
    ...wallet,
    userEnabledTokens: readTokens(wallet.userEnabledTokens),
    userEnabledRWAs: readTokens(wallet.userEnabledRWAs),
  })),
});

/** In place of a coin type, for a piece that doesn't tell where it stands. */
export const unknownChain = -1;

export const readPieces = (pieces: List<NftItem>): NftItem[] =>
  records(pieces).map((piece) => ({
    ...piece,
    name: text(piece.name),
    tokenAddress: text(piece.tokenAddress),
    tokenMetadata: {
      ...piece.tokenMetadata,
      tokenName: text(piece.tokenMetadata?.tokenName),
      imageUrl: text(piece.tokenMetadata?.imageUrl),
      tokenId: text(piece.tokenMetadata?.tokenId ?? piece.tokenId),
      blockChain: piece.tokenMetadata?.blockChain ?? unknownChain,
    },
  }));
