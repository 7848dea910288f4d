import type { KeyboardTypeOptions } from 'react-native';
import { westernDigits } from '#/foundation/inputs';

const numericKeyboards: readonly (KeyboardTypeOptions | undefined)[] = ['numeric', 'decimal-pad', 'number-pad'];

export const isNumeric = (keyboard: KeyboardTypeOptions | undefined): boolean => numericKeyboards.includes(keyboard);

/**
 * What a numeric field's text means after a change. Many keyboards offer a comma where others have the point, and a
 * comma that gets lost makes 0,5 a 5. So a typed comma is the point, and so is the one comma of a pasted text, unless
 * three digits behind it make it look like 1,234.
 */
export function typedNumber(before: string, typed: string): string {
  const after = westernNumber(typed);
  const { start, text } = addedPart(before, after);
  if (text.length > 1) return isOtherNumber(after) ? before : pastedNumber(after);
  if (after.includes('.')) return after;
  if (after.endsWith(',')) return `${after.slice(0, -1)}.`;
  return text === ',' ? `${after.slice(0, start)}.${after.slice(start + 1)}` : after;
}

/** Arabic and Urdu have points and commas of their own, too. */
const westernNumber = (text: string): string =>
  westernDigits(text).replaceAll('٬', '').replaceAll('٫', '.').replaceAll('،', ',');

/** -5, 1e3, 4..0 and 1.2.3 would become another amount, as a field keeps only digits. */
const isOtherNumber = (text: string): boolean => /(^|\D)[-−]\s*[.\d]|\de[-+]?\d|[.,][.,]|\.\d{1,2}\./i.test(text);

/** What a change put into a text, between what was there before it and behind it. */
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
  // Of both signs the last one is the point; a sign that comes twice parts groups of thousands.
  if (comma > point && point >= 0) return `${text.slice(0, comma).replace(/[.,]/g, '')}.${text.slice(comma + 1)}`;
  if (text.indexOf('.') < point) return text.replaceAll('.', '');
  const [whole = '', decimals, ...more] = text.split(',');
  if (point >= 0 || decimals === undefined || more.length > 0) return text;
  // No group of thousands begins with a lone 0.
  const isGrouped = decimals.replace(/\D/g, '').length === 3 && Number(whole) !== 0;
  return isGrouped ? text : `${whole}.${decimals}`;
}
