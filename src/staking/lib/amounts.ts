/** Amounts of KOVA as people type them: exact decimal text. */
import { Decimal } from '#/foundation/format/decimal';
import { typedAmount } from '#/foundation/inputs';

const decimals = 18;

/** What was typed, without what is no part of an amount. */
export const typedKOVA = (text: string): string => typedAmount(text, decimals);

/** What keeps an amount from being taken out of a balance. */
export function amountProblem(amount: string, balance: string): 'missing' | 'low balance' | undefined {
  const wanted = new Decimal(amount || 0);
  if (!wanted.gt(0)) return 'missing';
  return wanted.gt(balance) ? 'low balance' : undefined;
}
