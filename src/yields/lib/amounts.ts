/** Amounts of deposits and withdrawals. */
import { countDecimals } from '#/foundation/display';
import { Decimal } from '#/foundation/format/decimal';
import { numAdj } from '#/foundation/format/numbers';
import { fromCoin, toCoin } from '#/foundation/format/units';
import type { VaultToken } from '#/foundation/records/vaults';
import type { LangText } from '#/i18n/keys';

export const availableOf = ({ balanceWei, decimals }: Pick<VaultToken, 'balanceWei' | 'decimals'>): string =>
  toCoin(balanceWei, decimals);

export interface TypedAmount {
  text: string;
  /** Max: use the exact balance, not the rounded text. */
  isMax: boolean;
}

const digits = 6;

export const wholeBalance = (token: VaultToken): TypedAmount => ({
  text: numAdj.str(numAdj.r(availableOf(token), digits, true)),
  isMax: true,
});

/** The typed amount in base units. */
export const unitsOf = ({ text, isMax }: TypedAmount, { balanceWei, decimals }: VaultToken): string =>
  isMax ? balanceWei : fromCoin(text, decimals);

export const isAboveBalance = ({ text, isMax }: TypedAmount, token: VaultToken): boolean =>
  !isMax && new Decimal(text).gt(availableOf(token));

/** Error message for an amount that can't be used; undefined if it can. */
export function refusalOf(amount: TypedAmount, token: VaultToken, texts: LangText): string | undefined {
  const value = new Decimal(amount.text);
  if (!value.gt(0)) return texts.enter_valid_amount;
  if (!BigInt(token.balanceWei)) return texts.insufficient_balance;
  if (isAboveBalance(amount, token)) return texts.greater_than_balance_note;
  // Trailing zeros don't count as decimals.
  const isTooFine = !amount.isMax && countDecimals(value.toFixed()) > token.decimals;
  return isTooFine ? `${texts.invalid_decimal_note} ${token.decimals}` : undefined;
}
