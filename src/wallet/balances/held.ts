/** Converts balances between the backend's reply, the state store, and the copy stored for the next start. */
import { sortTokensList, TokenCheck, worth } from '#/foundation/rules/tokens';
import { getAddresses, sameText } from '#/foundation/rules/wallets';
import type { ActiveTokensData, AllUserTokens, UserToken, WalletDetail, WalletTokens } from '#/foundation/types';

export type Entry = AllUserTokens['userWalletsTokens'][number];

export const entryOf = (entries: readonly Entry[], { masterPubKey }: WalletDetail): Entry | undefined =>
  entries.find(({ walletAddresses }) => sameText(walletAddresses.masterPubKey, masterPubKey));

/** A balance reply is stale once the wallet has other addresses than it was requested for. */
export const hasSameAddresses = (one: WalletDetail, other: WalletDetail): boolean =>
  JSON.stringify(getAddresses(one)) === JSON.stringify(getAddresses(other));

function listed(tokens: readonly UserToken[] | undefined, wallet: WalletDetail): UserToken[] {
  const own = (tokens ?? []).filter((token) => TokenCheck(wallet, token));
  sortTokensList(own);
  return own;
}

/** A wallet's tokens in the form the screens read. */
export const walletTokens = (entry: Entry, wallet: WalletDetail): WalletTokens => ({
  time: Date.now(),
  userTokenListActive: listed(entry.userEnabledTokens, wallet),
  userCommodityListActive: listed(entry.userEnabledRWAs, wallet),
});

/**
 * Keeps only the first price of the day, which the 24-hour change needs. Whole price series would fill the phone's
 * storage.
 */
const withoutSeries = (tokens: readonly UserToken[] = []): UserToken[] =>
  tokens.map((token) => ({
    ...token,
    graph: undefined,
    historicalPrices24h: token.historicalPrices24h?.slice(0, 1),
  }));

const sum = (amounts: readonly number[]): number => amounts.reduce((total, amount) => total + amount, 0);

/** A wallet's total value in USD. Without the server's total, its tokens count. */
export const worthOf = ({ totalWorthInUsd, userEnabledTokens, userEnabledRWAs }: Entry): number =>
  Number(totalWorthInUsd ?? sum([...userEnabledTokens, ...userEnabledRWAs].map(worth)));

/** The copy that is stored, for the next start to show before anything is loaded. */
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

/** The total value of all wallets; undefined while one of them is unknown. */
export const totalWorth = (wallets: readonly WalletDetail[]): number | undefined =>
  wallets.length > 0 && wallets.every(({ totalBalance }) => totalBalance !== undefined)
    ? sum(wallets.map(({ totalBalance = 0 }) => totalBalance))
    : undefined;
