/** The amount of a deposit or a withdrawal. */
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
  /** Everything there is, whatever the text shows of it. */
  isMax: boolean;
}

const digits = 6;

export const wholeBalance = (token: VaultToken): TypedAmount => ({
  text: numAdj.str(numAdj.r(availableOf(token), digits, true)),
  isMax: true,
});

/** Base units */
export const unitsOf = ({ text, isMax }: TypedAmount, { balanceWei, decimals }: VaultToken): string =>
  isMax ? balanceWei : fromCoin(text, decimals);

export const isAboveBalance = ({ text, isMax }: TypedAmount, token: VaultToken): boolean =>
  !isMax && new Decimal(text).gt(availableOf(token));

/** Why an amount can't be used; nothing when it can. */
export function refusalOf(amount: TypedAmount, token: VaultToken, texts: LangText): string | undefined {
  const value = new Decimal(amount.text);
  if (!value.gt(0)) return texts.enter_valid_amount;
  if (!BigInt(token.balanceWei)) return texts.insufficient_balance;
  if (isAboveBalance(amount, token)) return texts.greater_than_balance_note;
  // Zeros at the end are no decimals.
  const isTooFine = !amount.isMax && countDecimals(value.toFixed()) > token.decimals;
  return isTooFine ? `${texts.invalid_decimal_note} ${token.decimals}` : undefined;
}
