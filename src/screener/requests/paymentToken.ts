/** The tokens that a request can be paid with. */
import { CoinType } from '#/foundation/enums';
import type { UserToken, WalletDetail } from '#/foundation/types';

/** The token with the discount, if the wallet shows it. */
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

/** Wallets with a single Solana key can only pay in one token. */
export const hasChoice = (wallet: Pick<WalletDetail, 'isPrivateKey'> | null): boolean => wallet?.isPrivateKey !== 'SOL';

export const isPayable = (wallet: Choice['wallet'], tokens: readonly UserToken[]): boolean =>
  hasChoice(wallet)
    ? tokens.some(({ enabledForScreening }) => enabledForScreening)
    : Boolean(findSolanaDollars(tokens));

interface Choice {
  wallet: Pick<WalletDetail, 'isPrivateKey'> | null;
  /** The tokens that the wallet shows. */
  tokens: readonly UserToken[];
  selected: UserToken | null | undefined;
}

/** The selected token with its current balance. Undefined if the reviewers don't take it. */
export function paymentToken({ wallet, tokens, selected }: Choice): UserToken | undefined {
  if (!hasChoice(wallet)) return findSolanaDollars(tokens);
  return tokens.find(({ id, enabledForScreening }) => id === selected?.id && enabledForScreening);
}
