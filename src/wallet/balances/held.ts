/** What the phone holds of the wallets' tokens: in the state store for the screens, and on disk for the next start. */
import { sortTokensList, TokenCheck } from '#/foundation/rules/tokens';
import { getAddresses, sameText } from '#/foundation/rules/wallets';
import type { ActiveTokensData, AllUserTokens, UserToken, WalletDetail, WalletTokens } from '#/foundation/types';

export type Entry = AllUserTokens['userWalletsTokens'][number];

export const entryOf = (entries: readonly Entry[], { masterPubKey }: WalletDetail): Entry | undefined =>
  entries.find(({ walletAddresses }) => sameText(walletAddresses.masterPubKey, masterPubKey));

/** An answer counts for a wallet as long as that has the addresses it was asked for. */
export const hasSameAddresses = (one: WalletDetail, other: WalletDetail): boolean =>
  JSON.stringify(getAddresses(one)) === JSON.stringify(getAddresses(other));

function listed(tokens: readonly UserToken[] | undefined, wallet: WalletDetail): UserToken[] {
  const own = (tokens ?? []).filter((token) => TokenCheck(wallet, token));
  sortTokensList(own);
  return own;
}

/** A wallet's tokens as the screens read them. */
export const walletTokens = (entry: Entry, wallet: WalletDetail): WalletTokens => ({
  time: Date.now(),
  userTokenListActive: listed(entry.userEnabledTokens, wallet),
  userCommodityListActive: listed(entry.userEnabledRWAs, wallet),
});

/** The first price of the day is enough for the change since then; whole series would fill a phone's store. */
const withoutSeries = (tokens: readonly UserToken[] = []): UserToken[] =>
  tokens.map((token) => ({
    ...token,
    graph: undefined,
    historicalPrices24h: token.historicalPrices24h?.slice(0, 1),
  }));

const sum = (amounts: readonly number[]): number => amounts.reduce((total, amount) => total + amount, 0);

/** What the next start shows before anything is loaded, online or not. */
export function storedForm(wallets: readonly WalletDetail[], tokens: ActiveTokensData): AllUserTokens {
  const userWalletsTokens = wallets.flatMap(({ id, masterPubKey, totalBalance = 0 }) => {
    const held = tokens[String(id)];
    return held?.userTokenListActive
      ? [
          {
            walletAddresses: { masterPubKey },
            totalWorthInUsd: totalBalance,
            userEnabledTokens: withoutSeries(held.userTokenListActive),
            userEnabledRWAs: withoutSeries(held.userCommodityListActive),
          },
        ]
      : [];
  });
  return {
    allWalletsWorthInUsd: totalWorth(wallets),
    userWalletsTokens,
  };
}

/** The worth of all wallets; nothing as long as that of one of them isn't known. */
export const totalWorth = (wallets: readonly WalletDetail[]): number | undefined =>
  wallets.length > 0 && wallets.every(({ totalBalance }) => totalBalance !== undefined)
    ? sum(wallets.map(({ totalBalance = 0 }) => totalBalance))
    : undefined;
