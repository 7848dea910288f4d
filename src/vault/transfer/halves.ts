import { stringToObjectPhrase, type PhraseWordItem } from './phraseQuiz';

/** A phrase in two halves, the first one longer if need be. The words keep their places in the phrase. */
export function halvesOf(phrase: string): [first: PhraseWordItem[], second: PhraseWordItem[]] {
  const words = stringToObjectPhrase(phrase);
  const half = Math.ceil(words.length / 2);
  return [words.slice(0, half), words.slice(half)];
}
