import { parsedJson } from '#/foundation/data';
import { fluent } from '#/i18n/fluent';
import type { LangText } from '#/i18n/keys';
import { STORE_AMOUNT_DECIMAL } from './amounts';

export const storeName = ({ Store }: LangText): string => fluent(`KOVA ${Store}`);

/** Cleans suppliers' instructions and splits them into paragraphs. Some are quoted, some contain HTML entities. */
export function cleanText(text: string | undefined = ''): string {
  const unquoted = parsedJson(text);
  return (typeof unquoted === 'string' ? unquoted : text)
    .replaceAll('&#13;', '\n\n')
    .replaceAll('&#39;', "'")
    .replaceAll('\n\n', '\n')
    .replaceAll('\n', '\n\n');
}

/** Replaces line breaks by spaces. */
const inOneLine = (text: string | undefined): string | undefined => text?.replaceAll(/\s+/g, ' ');

/** The description of one of several fixed values. */
export const describedAs = (
  descriptions: Readonly<Record<string, string>> | undefined,
  value: number,
): string | undefined => inOneLine(descriptions?.[value.toFixed(STORE_AMOUNT_DECIMAL)]);

/** The store's own terms, in English for all languages. */
export const storeTerms = [
  'This item is non-refundable/exchange and cannot be exchanged for cash in part or full and is valid for single transaction only.',
  'This item cannot be replaced if lost, stolen or damaged.',
  'This item are valid till the claim-by-date.',
  'This item only to be used in their specific region.',
  'This item will be under terms and conditions of their brands.',
]
  .map((term) => `• ${term}`)
  .join('\n');
