/** Cleans and checks typed text. */
import type { RegexType } from './enums';
import { numAdj } from './format/numbers';
import { showToast } from './toast';

const patterns: Partial<Record<RegexType, RegExp>> = {
  email: /^[\w.-]+@([\w-]+\.)+[\w-]{2,4}$/,
  url: /^https?:\/\/(www\.)?[\w.-]+\.[a-z]{2,}(\/.*)?$/i,
  // These match what to remove.
  numericOnly: /\D/g,
  decimalOnly: /[^\d.]/g,
  dotOnly: /\./g,
};

export const getRegex = (type: RegexType): RegExp | undefined => patterns[type];

/** Arabic and Urdu keyboards have digits of their own. */
export const westernDigits = (text: string): string =>
  text.replace(/[٠-٩۰-۹]/g, (digit) => String(digit.charCodeAt(0) % 16));

export const filterNumericInput = (text: string): string => text.replace(/\D/g, '');

export const filterDecimalInput = (text: string): string => text.replace(/[^\d.]/g, '');

/** Digits and one point, while the user types: ".5" becomes "0.5". */
export function sanitizeNumericInput(text: string | null | undefined): string {
  const [whole = '', ...fractions] = filterDecimalInput(text ?? '').split('.');
  return fractions.length ? `${whole || '0'}.${fractions.join('')}` : whole;
}

/** The same for an amount of coins: without decimals that the coin doesn't have. */
export function typedAmount(text: string, decimals: number): string {
  const amount = sanitizeNumericInput(text);
  const [, fraction = ''] = amount.split('.');
  return fraction.length > decimals ? numAdj.decimalLimit(amount, decimals) : amount;
}

export function inputValueValidation(text: string): string {
  const trimmed = text.trim();
  return trimmed.startsWith('.') ? `0${trimmed}` : trimmed;
}

/** The number in a typed amount, or undefined. */
export function parseDecimalInput(text: string | null | undefined): number | undefined {
  const digits = (text ?? '').replaceAll(',', '').trim().replace(/\.$/, '');
  const number = Number(digits);
  return digits && Number.isFinite(number) ? number : undefined;
}

/** Cuts a text to its maximum length, and shows a message if it was longer. */
export function handleInputWithLimit(
  text: string,
  max: number,
  langText: { Max: string },
  unit = 'characters',
): { isValid: boolean; limitedValue: string } {
  if (text.length <= max) return { isValid: true, limitedValue: text };
  showToast(`${langText.Max} ${max} ${unit} allowed`, 'short');
  return { isValid: false, limitedValue: text.slice(0, max) };
}
