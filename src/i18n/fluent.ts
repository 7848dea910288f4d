import type { LangText, TextKey } from './keys';

/**
 * Screens join short texts with blanks, in the English order: `New` `Wallet`. Where that reads badly in a language, this
 * says how it should read: by the joined keys, such as `{ 'New Wallet': 'محفظة جديدة' }`. A `#` stands for a name or a
 * figure in Latin letters: `{ 'Low # Balance': 'رصيد # منخفض' }`. Coloured words of a slogan stand between asterisks.
 */
export type Phrases = Readonly<Record<string, string>>;

let phrases = new Map<string, string>();
let phrasesWithNames: readonly { pattern: RegExp; phrase: string }[] = [];

/** Figures may stand in marks that keep their order among Arabic letters. */
const name = String.raw`([ -~\u2066\u2069]+)`;
const literally = (text: string): string => text.replaceAll(/[$()*+.?[\\\]^{|}]/g, String.raw`\$&`);

/** Takes the phrases of the language that the app now speaks. */
export function speak({ langText, phrases: given = {} }: { langText: LangText; phrases?: Phrases }): void {
  const joined = (keys: string): string => keys.replaceAll(/\w+/g, (key) => langText[key as TextKey]);
  phrases = new Map(Object.entries(given).map(([keys, phrase]) => [joined(keys), phrase]));
  phrasesWithNames = [...phrases]
    .filter(([text]) => text.includes('#'))
    .map(([text, phrase]) => ({ pattern: new RegExp(`^${literally(text).replaceAll('#', name)}$`), phrase }));
}

/**
 * A text that the app joins from its own ones, as a speaker of the language would say it. It belongs where the parts are
 * joined. Names and somebody else's words could look like a phrase: a `#` keeps their place until the text is found.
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
