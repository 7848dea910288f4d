/**
 * Records out of an answer, or as an earlier run stored them. Whatever their type says, fields may be missing here, or be a
 * number in place of a text; afterwards they are as the type says. Anybody can make a token or a collector's piece, with an
 * odd name or none, and send it to anybody: a single one must not keep its owner from all the others.
 */
import { isRecord } from '../data';
import type { AllUserTokens, HistoryItem, NftItem, ServerSettings, SupportedChain, UserToken } from '../types';

type List<Item> = readonly Item[] | null | undefined;

/** The records of a list, without nulls and other values. */
export const records = <Item>(list: List<Item>): readonly Item[] =>
  Array.isArray(list) ? list.filter((entry: Item) => isRecord(entry)) : [];

const text = (value: unknown): string => (typeof value === 'string' || typeof value === 'number' ? `${value}` : '');

/** The record with these fields as texts: one that is missing is empty, and a number is written out. */
export const withTexts = <Fields extends object>(record: Fields, ...names: readonly (keyof Fields)[]): Fields => ({
  ...record,
  ...Object.fromEntries(names.map((name) => [name, text(record[name])])),
});

export const readTokens = (tokens: List<UserToken>): UserToken[] =>
  records(tokens).map((token) => withTexts(token, 'symbol', 'name', 'address'));

export const readChains = (chains: List<SupportedChain>): SupportedChain[] =>
  records(chains).map((chain) => withTexts(chain, 'name', 'icon', 'nativeTokenSymbol'));

/** The tokens of each wallet. Entries that don't name their wallet are left out. */
export const readHoldings = (reply: AllUserTokens): AllUserTokens => ({
  ...reply,
  userWalletsTokens: records(reply.userWalletsTokens)
    .filter(({ walletAddresses }) => walletAddresses?.masterPubKey)
    .map((wallet) => ({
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

/** A payment of a wallet's history. An unknown amount is empty. */
export const readPayment = (payment: HistoryItem): HistoryItem => ({
  ...withTexts(payment, 'txHash', 'fromAddr', 'toAddr', 'tokenAddress', 'type'),
  symbol: text(payment.symbol).toUpperCase(),
  amount: payment.amount ?? '',
});

export const readHistory = (history: List<HistoryItem>): HistoryItem[] => records(history).map(readPayment);

export const readSettings = (served: ServerSettings): ServerSettings => {
  const { androidVersion, zakatCalc, screeningConfig } = served;
  return {
    ...served,
    androidVersion: text(androidVersion),
    zakatCalc: zakatCalc && {
      zakatOrgs: records(zakatCalc.zakatOrgs),
      feeReceiverWallets: zakatCalc.feeReceiverWallets ?? {},
    },
    screeningConfig: screeningConfig && { walletAddresses: records(screeningConfig.walletAddresses) },
  };
};
