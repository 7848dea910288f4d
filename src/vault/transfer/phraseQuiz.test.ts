/*
 * Checks how a phrase becomes numbered items, and that the shuffle is complete.
 */
import { expect, test } from 'vitest';
import { randomStringShuffle, stringToObjectPhrase } from './phraseQuiz';

test('a phrase is split into selectable words', () => {
  expect(stringToObjectPhrase('one two')).toEqual([
    { isSelected: false, word: 'one', itemIndex: 0 },
    { isSelected: false, word: 'two', itemIndex: 1 },
  ]);
  expect(stringToObjectPhrase('')).toEqual([]);
});

test('shuffling loses no word and reaches every order', () => {
  const orders = new Set<string>();
  // Three words have six orders; the chance that 500 fair rounds miss a given one is (5/6)^500,
  // practically zero.
  for (let round = 0; round < 500; round += 1) {
    const words = ['a', 'b', 'c'];
    orders.add(randomStringShuffle(words));
    expect(words.toSorted()).toEqual(['a', 'b', 'c']);
  }
  expect(orders.size).toBe(6);
});
