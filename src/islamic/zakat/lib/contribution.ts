import { Decimal } from '#/foundation/format/decimal';
import { filterDecimalInput } from '#/foundation/inputs';

/** The text of the contribution field after a key press. */
export function typedContribution(before: string, typed: string): string {
  // Drop leading zeros: "05" becomes "5".
  const text = filterDecimalInput(typed).replace(/^0+(?=\d)/, '');
  if (text.split('.').length > 2) return before;
  // Keep "0." and "0.0": more digits may follow.
  return text.endsWith('.') || Number(text) > 0 || /^0\.0*$/.test(text) ? text : '0';
}

/** Adds or subtracts 1, but never goes below 0. */
export const stepContribution = (contribution: string, step: 1 | -1): string =>
  Decimal.max(new Decimal(contribution || 0).plus(step), 0).toFixed();
