import { Decimal } from '#/foundation/format/decimal';
import { filterDecimalInput } from '#/foundation/inputs';

/** What a contribution reads after a change of its field. */
export function typedContribution(before: string, typed: string): string {
  // What is typed after the first 0 takes its place.
  const text = filterDecimalInput(typed).replace(/^0+(?=\d)/, '');
  if (text.split('.').length > 2) return before;
  // A point that was typed after a 0 has its digits still to come.
  return text.endsWith('.') || Number(text) > 0 || /^0\.0*$/.test(text) ? text : '0';
}

/** One more, or one less down to nothing. */
export const stepContribution = (contribution: string, step: 1 | -1): string =>
  Decimal.max(new Decimal(contribution || 0).plus(step), 0).toFixed();
