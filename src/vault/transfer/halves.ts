import { stringToObjectPhrase, type PhraseWordItem } from './phraseQuiz';

/** Splits a phrase in two halves; an odd word goes to the first. Words keep their numbers. */
export function halvesOf(phrase: string): [first: PhraseWordItem[], second: PhraseWordItem[]] {
  const words = stringToObjectPhrase(phrase);
  const half = Math.ceil(words.length / 2);
  return [words.slice(0, half), words.slice(half)];
}
