/** Checks before a payment, in exact numbers. All amounts are in coin units of the token that is sent. */
import { CoinType } from '#/foundation/enums';
import { Decimal } from '#/foundation/format/decimal';
import { numAdj } from '#/foundation/format/numbers';
import { sameText } from '#/foundation/rules/wallets';
import type { UserToken } from '#/foundation/types';

/** A typed amount: digits, and at most one point. Anything else is NaN, such as an exponent or hexadecimal digits. */
export const parseAmount = (amount: string | number | undefined): Decimal => {
  const text = typeof amount === 'number' ? numAdj.str(amount) : (amount ?? '');
  return new Decimal(/^(\d+\.?\d*|\.\d+)$/.test(text) ? text : Number.NaN);
};

/** A balance from the backend; 0 while it is missing. */
export const balanceOf = (balance: string | undefined): Decimal => new Decimal(balance || 0);

/** The balance that can be sent now. Unconfirmed Bitcoin can't be sent yet. */
export function spendableOf({ bal, blockChain }: Pick<UserToken, 'bal' | 'blockChain'>, confirmedBTC: string): Decimal {
  const confirmed = balanceOf(blockChain === CoinType.BITCOIN ? confirmedBTC : undefined);
  return confirmed.isZero() ? balanceOf(bal) : confirmed;
}

/** Tokens sent to their own contract or mint are lost. */
export const isTokenItself = (
  { address, isNativeToken }: Pick<UserToken, 'address' | 'isNativeToken'>,
  recipient: string | undefined,
): boolean => !isNativeToken && Boolean(recipient) && sameText(address, recipient);

export const sumOf = (amounts: readonly { amount: string }[]): Decimal =>
  amounts.reduce((sum, { amount }) => sum.plus(parseAmount(amount)), new Decimal(0));

/** Why an amount can't be sent, fee aside. */
export function refusalOf(
  { bal, decimals }: Pick<UserToken, 'bal' | 'decimals'>,
  amount: string | number | undefined,
  spendable: Decimal,
): string | undefined {
  const asked = parseAmount(amount);
  if (!asked.gt(0)) return 'Please enter valid amount';
  if (!balanceOf(bal).gt(0)) return 'Balance is insufficient';
  if (asked.gt(spendable)) return 'Amount greater than balance';
  if ((asked.decimalPlaces() ?? 0) > decimals) return `Invalid decimal part. Max allowed decimals ${decimals}`;
  return undefined;
}

interface Costs {
  amounts: readonly string[];
  fee: Decimal;
  spendable: Decimal;
  /** The whole balance goes to the one recipient, whatever his amount is. */
  sendsAll: boolean;
  /** Why an amount is too small for the chain; empty when it is large enough. */
  tooLittle: (amount: string) => Promise<string> | string;
}

type CostTexts = Record<'fee_greater_amount' | 'amount_greater_balance' | 'fee_greater_balance', string>;

/** Why a payment can't be made at its fee; undefined when it can. */
export async function costRefusal(
  { amounts, fee, spendable, sendsAll, tooLittle }: Costs,
  texts: CostTexts,
): Promise<string | undefined> {
  let total = fee;
  for (const amount of amounts) {
    if (fee.gte(amount)) return texts.fee_greater_amount;
    const minimum = await tooLittle(amount);
    if (minimum) return minimum;
    total = total.plus(amount);
  }
  if (!sendsAll && total.gt(spendable)) return texts.amount_greater_balance;
  return fee.gte(spendable) ? texts.fee_greater_balance : undefined;
}
