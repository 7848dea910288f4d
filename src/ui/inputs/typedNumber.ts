import type { KeyboardTypeOptions } from 'react-native';
import { westernDigits } from '#/foundation/inputs';

const numericKeyboards: readonly (KeyboardTypeOptions | undefined)[] = ['numeric', 'decimal-pad', 'number-pad'];

export const isNumeric = (keyboard: KeyboardTypeOptions | undefined): boolean => numericKeyboards.includes(keyboard);

/**
 * Reads a numeric field after a change. Many keyboards have a comma where others have the point, and a lost comma would
 * turn 0,5 into 5. So a typed comma becomes a point, and so does a single comma in pasted text, unless three digits
 * follow as in 1,234.
 */
export function typedNumber(before: string, typed: string): string {
  const after = westernNumber(typed);
  const { start, text } = addedPart(before, after);
  if (text.length > 1) return isOtherNumber(after) ? before : pastedNumber(after);
  if (after.includes('.')) return after;
  if (after.endsWith(',')) return `${after.slice(0, -1)}.`;
  return text === ',' ? `${after.slice(0, start)}.${after.slice(start + 1)}` : after;
}

/** Converts digits, points and commas of Arabic and Urdu. */
const westernNumber = (text: string): string =>
  westernDigits(text).replaceAll('٬', '').replaceAll('٫', '.').replaceAll('،', ',');

/** Finds texts such as -5, 1e3, 4..0 and 1.2.3: they would become another amount, as a field keeps only digits. */
const isOtherNumber = (text: string): boolean => /(^|\D)[-−]\s*[.\d]|\de[-+]?\d|[.,][.,]|\.\d{1,2}\./i.test(text);

/** The text that a change has inserted. */
function addedPart(before: string, after: string): { start: number; text: string } {
  const shared = Math.min(before.length, after.length);
  let start = 0;
  while (start < shared && before[start] === after[start]) start++;
  let end = 0;
  while (end < shared - start && before.at(-1 - end) === after.at(-1 - end)) end++;
  return { start, text: after.slice(start, after.length - end) };
}

function pastedNumber(text: string): string {
  const [point, comma] = [text.lastIndexOf('.'), text.lastIndexOf(',')];
  // With both signs, the last one is the decimal point. A repeated sign separates thousands.
  if (comma > point && point >= 0) return `${text.slice(0, comma).replace(/[.,]/g, '')}.${text.slice(comma + 1)}`;
  if (text.indexOf('.') < point) return text.replaceAll('.', '');
  const [whole = '', decimals, ...more] = text.split(',');
  if (point >= 0 || decimals === undefined || more.length > 0) return text;
  // A group of thousands never starts with a single 0.
  const isGrouped = decimals.replace(/\D/g, '').length === 3 && Number(whole) !== 0;
  return isGrouped ? text : `${whole}.${decimals}`;
}
