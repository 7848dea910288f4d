/**
 * The backup quiz: to prove that the phrase is written down, the user finds the three words that don't belong to it.
 */
import { randomStringShuffle, stringToObjectPhrase, type PhraseWordItem } from './phraseQuiz';

const own = 5;
const foreign = 3;

/** The words of the quiz in random order. `others` are words of other phrases. */
export function quizTiles(phrase: string, others: readonly string[]): PhraseWordItem[] {
  const words = phrase.split(' ');
  const decoys = others.filter((word) => !words.includes(word)).slice(0, foreign);
  const known = randomStringShuffle([...words])
    .split(' ')
    .slice(0, own);
  return stringToObjectPhrase(randomStringShuffle([...known, ...decoys]));
}

/** Selects or deselects a word. */
export const toggleTile = (tiles: readonly PhraseWordItem[], index: number): PhraseWordItem[] =>
  tiles.map((tile) => (tile.itemIndex === index ? { ...tile, isSelected: !tile.isSelected } : tile));

/** Whether enough words are selected. */
export const isAnswered = (tiles: readonly PhraseWordItem[]): boolean =>
  tiles.filter(({ isSelected }) => isSelected).length >= foreign;

export function isSolved(tiles: readonly PhraseWordItem[], phrase: string): boolean {
  const words = phrase.split(' ');
  const chosen = tiles.filter(({ isSelected }) => isSelected);
  return chosen.length === foreign && chosen.every(({ word }) => !words.includes(word));
}
