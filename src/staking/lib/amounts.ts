/** Amounts of KOVA as people type them: exact decimal text. */
import { Decimal } from '#/foundation/format/decimal';
import { numAdj } from '#/foundation/format/numbers';
import { sanitizeNumericInput } from '#/foundation/inputs';

const decimals = 18;

/** What was typed, without what is no part of an amount. */
export function typedKOVA(text: string): string {
  const amount = sanitizeNumericInput(text);
  const [, fraction = ''] = amount.split('.');
  return fraction.length > decimals ? numAdj.decimalLimit(amount, decimals) : amount;
}

/** What keeps an amount from being taken out of a balance. */
export function amountProblem(amount: string, balance: string): 'missing' | 'low balance' | undefined {
  const wanted = new Decimal(amount || 0);
  if (!wanted.gt(0)) return 'missing';
  return wanted.gt(balance) ? 'low balance' : undefined;
}
