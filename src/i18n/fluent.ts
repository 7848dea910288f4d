import type { LangText, TextKey } from './keys';

/**
 * Screens join short texts with blanks, in the English order: `New` `Wallet`. Where that reads badly in a language, this
 * says how it should read: by the joined keys, such as `{ 'New Wallet': 'محفظة جديدة' }`.
 */
export type Phrases = Readonly<Record<string, string>>;

let phrases = new Map<string, string>();

/** Takes the phrases of the language that the app now speaks. */
export function speak({ langText, phrases: given = {} }: { langText: LangText; phrases?: Phrases }): void {
  const joined = (keys: string): string =>
    keys
      .split(' ')
      .map((key) => langText[key as TextKey])
      .join(' ');
  phrases = new Map(Object.entries(given).map(([keys, phrase]) => [joined(keys), phrase]));
}

/** A joined text as a speaker of the language would say it. */
export const fluent = (text: string): string => phrases.get(text) ?? text;
