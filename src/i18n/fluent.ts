import type { LangText, TextKey } from './keys';

/**
 * Translations (i18n) of joined texts. Screens join short texts in the English order: `New` `Wallet`. Where that reads
 * badly in a language, this gives the right wording by the joined keys, such as `{ 'New Wallet': 'محفظة جديدة' }`. A
 * `#` stands for a name or number in Latin letters: `{ 'Low # Balance': 'رصيد # منخفض' }`. Coloured words of a slogan
 * are between asterisks.
 */
export type Phrases = Readonly<Record<string, string>>;

let phrases = new Map<string, string>();
let phrasesWithNames: readonly { pattern: RegExp; phrase: string }[] = [];

/** Numbers can be wrapped in direction marks, which keep their order in Arabic text. */
const name = String.raw`([ -~\u2066\u2069]+)`;
const literally = (text: string): string => text.replaceAll(/[$()*+.?[\\\]^{|}]/g, String.raw`\$&`);

/** Loads the phrases of the current language. */
export function speak({ langText, phrases: given = {} }: { langText: LangText; phrases?: Phrases }): void {
  const joined = (keys: string): string => keys.replaceAll(/\w+/g, (key) => langText[key as TextKey]);
  phrases = new Map(Object.entries(given).map(([keys, phrase]) => [joined(keys), phrase]));
  phrasesWithNames = [...phrases]
    .filter(([text]) => text.includes('#'))
    .map(([text, phrase]) => ({ pattern: new RegExp(`^${literally(text).replaceAll('#', name)}$`), phrase }));
}

/**
 * Translates a text that is joined from several keys, as a speaker of the language would say it. Call it where the
 * parts are joined. Pass names and other outside text separately, with a `#` in their place, as they could look like a
 * phrase.
 *
 *     fluent(`${langText.New} ${langText.Wallet}`)
 *     fluent(`${langText.Remove} #`, wallet.name)
 */
export function fluent(text: string, ...names: readonly (string | undefined)[]): string {
  const phrase = phrases.get(text) ?? withNames(text) ?? text;
  const left = [...names];
  return phrase.replaceAll('#', (mark) => (left.length > 0 ? (left.shift() ?? '') : mark));
}

function withNames(text: string): string | undefined {
  for (const { pattern, phrase } of phrasesWithNames) {
    const names = pattern.exec(text)?.slice(1);
    if (names) return phrase.replaceAll('#', () => names.shift() ?? '');
  }
}
