/** What a request is paid with. */
import { CoinType } from '#/foundation/enums';
import type { UserToken, WalletDetail } from '#/foundation/types';

/** The coin with the discount, if the wallet shows it. */
export const findKova = (tokens: readonly UserToken[]): UserToken | undefined =>
  tokens.find(
    ({ symbol, blockChain, enabledForScreening }) =>
      symbol === 'KOVA' && blockChain === CoinType.SMARTCHAIN && enabledForScreening,
  );

const findSolanaDollars = (tokens: readonly UserToken[]): UserToken | undefined =>
  tokens.find(
    ({ symbol, blockChain, enabledForScreening }) =>
      symbol === 'USDT' && blockChain === CoinType.SOLANA && enabledForScreening,
  );

/** Wallets made of a single Solana key pay in one token only. */
export const hasChoice = (wallet: Pick<WalletDetail, 'isPrivateKey'> | null): boolean => wallet?.isPrivateKey !== 'SOL';

export const isPayable = (wallet: Choice['wallet'], tokens: readonly UserToken[]): boolean =>
  hasChoice(wallet)
    ? tokens.some(({ enabledForScreening }) => enabledForScreening)
    : Boolean(findSolanaDollars(tokens));

interface Choice {
  wallet: Pick<WalletDetail, 'isPrivateKey'> | null;
  /** What the wallet shows. */
  tokens: readonly UserToken[];
  selected: UserToken | null | undefined;
}

/** The selected token as the wallet has it now, or nothing when the reviewers don't take it. */
export function paymentToken({ wallet, tokens, selected }: Choice): UserToken | undefined {
  if (!hasChoice(wallet)) return findSolanaDollars(tokens);
  return tokens.find(({ id, enabledForScreening }) => id === selected?.id && enabledForScreening);
}
