/** Typed amounts of KOVA, as exact decimal text. */
import { Decimal } from '#/foundation/format/decimal';
import { typedAmount } from '#/foundation/inputs';

const decimals = 18;

/** Removes everything from typed text that doesn't belong to an amount. */
export const typedKOVA = (text: string): string => typedAmount(text, decimals);

/** Why an amount can't be taken from a balance; undefined if it can. */
export function amountProblem(amount: string, balance: string): 'missing' | 'low balance' | undefined {
  const wanted = new Decimal(amount || 0);
  if (!wanted.gt(0)) return 'missing';
  return wanted.gt(balance) ? 'low balance' : undefined;
}
