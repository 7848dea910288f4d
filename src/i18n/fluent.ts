import type { LangText, TextKey } from './keys';

/**
 * Screens join short texts with blanks, in the English order: `New` `Wallet`. Where that reads badly in a language, this
 * says how it should read: by the joined keys, such as `{ 'New Wallet': 'محفظة جديدة' }`. A `#` stands for a name or a
 * figure in Latin letters: `{ 'Low # Balance': 'رصيد # منخفض' }`. Coloured words of a slogan stand between asterisks.
 */
export type Phrases = Readonly<Record<string, string>>;

let phrases = new Map<string, string>();
let phrasesWithName: readonly { before: string; after: string; phrase: string }[] = [];

/** Takes the phrases of the language that the app now speaks. */
export function speak({ langText, phrases: given = {} }: { langText: LangText; phrases?: Phrases }): void {
  const joined = (keys: string): string => keys.replaceAll(/\w+/g, (key) => langText[key as TextKey]);
  phrases = new Map(Object.entries(given).map(([keys, phrase]) => [joined(keys), phrase]));
  phrasesWithName = [...phrases]
    .filter(([text]) => text.includes('#'))
    .map(([text, phrase]) => {
      const [before = '', after = ''] = text.split('#');
      return { before, after, phrase };
    });
}

/** A joined text as a speaker of the language would say it. */
export const fluent = (text: string): string => phrases.get(text) ?? aroundName(text) ?? text;

function aroundName(text: string): string | undefined {
  for (const { before, after, phrase } of phrasesWithName) {
    if (!text.startsWith(before) || !text.endsWith(after)) continue;
    const name = text.slice(before.length, text.length - after.length);
    if (/^[ -~]+$/.test(name)) return phrase.replace('#', () => name);
  }
}
