/*
 * Plays the backup quiz from the draw to the verdict, and checks how a phrase is halved. The draw
 * is random, so the expected words are derived from the tiles themselves.
 */
import { expect, test } from 'vitest';
import { halvesOf } from './halves';
import { isSolved, quizTiles, toggleTile } from './quiz';

const phrase = 'legal winner thank year wave sausage worth useful action shell yellow bring';
const choose = (tiles: ReturnType<typeof quizTiles>, words: string[]) =>
  tiles.filter(({ word }) => words.includes(word)).reduce((all, { itemIndex }) => toggleTile(all, itemIndex), tiles);

test('exactly the three foreign words solve the quiz', () => {
  // "act" is part of "action", but no word of the phrase.
  const tiles = quizTiles(phrase, ['year', 'act', 'zoo', 'shell', 'abandon', 'ability']);
  const own = tiles.map(({ word }) => word).filter((word) => phrase.split(' ').includes(word));
  // 'year' and 'shell' belong to the phrase and are dropped as decoys; 'ability' would be a fourth
  // one, beyond the limit of three.
  expect(tiles.map(({ word }) => word).sort()).toEqual([...own, 'act', 'zoo', 'abandon'].sort());
  expect(own).toHaveLength(5);

  const solved = choose(tiles, ['act', 'zoo', 'abandon']);
  expect(isSolved(solved, phrase)).toBe(true);
  expect(isSolved(choose(tiles, ['act', 'zoo']), phrase)).toBe(false);
  const [first = ''] = own;
  const tooMany = choose(solved, [first]);
  expect(isSolved(tooMany, phrase)).toBe(false);
  // Choosing the same word again deselects it, which brings the four selected tiles back to three.
  expect(isSolved(choose(tooMany, [first]), phrase)).toBe(true);
});

test.each([
  [12, 6],
  [15, 8],
  [24, 12],
])('of %i words the first half has %i, and the numbering goes on in the second', (length, first) => {
  const words = Array.from({ length }, (_, at) => `w${at}`).join(' ');
  const [one, other] = halvesOf(words);
  // For 15 words, 7.5 is rounded up to 8, so the second half runs from index 8 to 14.
  expect([one.length, other[0]?.itemIndex, other.at(-1)?.itemIndex]).toEqual([first, first, length - 1]);
});
