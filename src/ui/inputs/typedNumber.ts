import type { KeyboardTypeOptions } from 'react-native';

const numericKeyboards: readonly (KeyboardTypeOptions | undefined)[] = ['numeric', 'decimal-pad', 'number-pad'];

export const isNumeric = (keyboard: KeyboardTypeOptions | undefined): boolean => numericKeyboards.includes(keyboard);

/**
 * What a numeric field's text means after a change. Many keyboards offer a comma where others have the point, and a
 * comma that gets lost makes 0,5 a 5. So a typed comma is the point, and so is the one comma of a pasted text, unless
 * three digits behind it make it look like 1,234.
 */
export function typedNumber(before: string, after: string): string {
  if (after.includes('.')) return after;
  if (after.endsWith(',')) return `${after.slice(0, -1)}.`;
  if (after.length < before.length) return after;
  const typed = typedPlace(before, after);
  if (typed === undefined) return pastedNumber(after);
  return after[typed] === ',' ? `${after.slice(0, typed)}.${after.slice(typed + 1)}` : after;
}

/** Where one character was added; undefined when more than that changed. */
function typedPlace(before: string, after: string): number | undefined {
  const place = Array.from(after).findIndex((character, index) => character !== before[index]);
  return before === after.slice(0, place) + after.slice(place + 1) ? place : undefined;
}

function pastedNumber(text: string): string {
  const [whole = '', decimals, ...more] = text.split(',');
  if (decimals === undefined || more.length > 0) return text;
  // No group of thousands begins with a lone 0.
  const isGrouped = decimals.replace(/\D/g, '').length === 3 && Number(whole) !== 0;
  return isGrouped ? text : `${whole}.${decimals}`;
}
