/**
 * Cleans records from the backend or from storage: fields may be missing, or be numbers instead of texts. Anybody can
 * create a token or NFT with an odd name or none, and send it to anybody. One bad record must not hide all the others.
 */
import { isRecord } from '../data';
import type { AllUserTokens, HistoryItem, NftItem, ServerSettings, SupportedChain, UserToken } from '../types';

type List<Item> = readonly Item[] | null | undefined;

/** The records of a list, without nulls and other values. */
export const records = <Item>(list: List<Item>): readonly Item[] =>
  Array.isArray(list) ? list.filter((entry: Item) => isRecord(entry)) : [];

const text = (value: unknown): string => (typeof value === 'string' || typeof value === 'number' ? `${value}` : '');

/** Turns these fields into texts. A missing one becomes empty. */
export const withTexts = <Fields extends object>(record: Fields, ...names: readonly (keyof Fields)[]): Fields => ({
  ...record,
  ...Object.fromEntries(names.map((name) => [name, text(record[name])])),
});

export const readTokens = (tokens: List<UserToken>): UserToken[] =>
  records(tokens).map((token) => withTexts(token, 'symbol', 'name', 'address'));

export const readChains = (chains: List<SupportedChain>): SupportedChain[] =>
  records(chains).map((chain) => withTexts(chain, 'name', 'icon', 'nativeTokenSymbol'));

/** The tokens of each wallet. Entries without a wallet are left out. */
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

/** Coin type of an NFT that doesn't name its chain. */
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

/** A payment in a wallet's history. An unknown amount becomes empty. */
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
