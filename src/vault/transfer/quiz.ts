/** Whether the owner of a phrase has written it down: he tells three foreign words from its own. */
import { randomStringShuffle, stringToObjectPhrase, type PhraseWordItem } from './phraseQuiz';

const own = 5;
const foreign = 3;

/** The words to choose from, in any order. `others` are words of other phrases. */
export function quizTiles(phrase: string, others: readonly string[]): PhraseWordItem[] {
  const words = phrase.split(' ');
  const decoys = others.filter((word) => !words.includes(word)).slice(0, foreign);
  const known = randomStringShuffle([...words])
    .split(' ')
    .slice(0, own);
  return stringToObjectPhrase(randomStringShuffle([...known, ...decoys]));
}

/** The tiles after one of them was touched. */
export const toggleTile = (tiles: readonly PhraseWordItem[], index: number): PhraseWordItem[] =>
  tiles.map((tile) => (tile.itemIndex === index ? { ...tile, isSelected: !tile.isSelected } : tile));

/** Whether as many words are chosen as are to be found. */
export const isAnswered = (tiles: readonly PhraseWordItem[]): boolean =>
  tiles.filter(({ isSelected }) => isSelected).length >= foreign;

export function isSolved(tiles: readonly PhraseWordItem[], phrase: string): boolean {
  const words = phrase.split(' ');
  const chosen = tiles.filter(({ isSelected }) => isSelected);
  return chosen.length === foreign && chosen.every(({ word }) => !words.includes(word));
}
