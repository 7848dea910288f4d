export interface PhraseWordItem {
  isSelected: boolean;
  word: string;
  itemIndex: number;
}

/** The words of a phrase, as selectable items. */
export const stringToObjectPhrase = (phrase: string | null | undefined): PhraseWordItem[] =>
  phrase ? phrase.split(' ').map((word, itemIndex) => ({ isSelected: false, word, itemIndex })) : [];

/** Shuffles the list in place (Fisher-Yates) and returns its words as one text. */
export function randomStringShuffle(words: string[]): string {
  for (let last = words.length - 1; last > 0; last -= 1) {
    const drawn = Math.floor(Math.random() * (last + 1));
    [words[last], words[drawn]] = [words[drawn] ?? '', words[last] ?? ''];
  }
  return words.join(' ');
}
