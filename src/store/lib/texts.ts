import { STORE_AMOUNT_DECIMAL } from '#/foundation/constants';
import { parsedJson } from '#/foundation/data';

/** Instructions as suppliers write them, in paragraphs: some are quoted, some have characters of a web page. */
export function cleanText(text: string | undefined = ''): string {
  const unquoted = parsedJson(text);
  return (typeof unquoted === 'string' ? unquoted : text)
    .replaceAll('&#13;', '\n\n')
    .replaceAll('&#39;', "'")
    .replaceAll('\n\n', '\n')
    .replaceAll('\n', '\n\n');
}

/** In one line, whatever breaks it had. */
export const inOneLine = (text: string | undefined): string | undefined => text?.replaceAll(/\s+/g, ' ');

/** What stands under a list of values for one of them. */
export const describedAs = (
  descriptions: Readonly<Record<string, string>> | undefined,
  value: number,
): string | undefined => inOneLine(descriptions?.[value.toFixed(STORE_AMOUNT_DECIMAL)]);
