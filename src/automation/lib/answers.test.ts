/*
 * Checks that damaged parts of a server answer are skipped while the readable rest is kept.
 */
import { expect, test } from 'vitest';
import { parsedJson } from '#/foundation/data';
import { coinsetsIn, portfoliosIn } from './answers';

test('reads coin sets of several exchanges, or of the first one alone', () => {
  const sets = { 1: ['BTC', 'ETH'] };
  expect(coinsetsIn({ binance: sets, kucoin: { 7: ['SOL'] }, success: true })).toEqual({
    binance: sets,
    kucoin: { 7: ['SOL'] },
  });
  expect(coinsetsIn({ coinSets: sets })).toEqual({ binance: sets });
  expect(coinsetsIn(undefined)).toBeUndefined();
});

test.each([
  ['none', {}, []],
  ['one that is damaged', { 1: '{"lst":["BTC"],"rb":1}', 2: '{"lst"', 3: 'null' }, ['1']],
  ['nothing but damage', { 2: '{' }, undefined],
  ['no answer', undefined, undefined],
])('portfolios: %s', (_name, data, ids) => {
  // Keeps undefined apart from an empty list: no portfolios at all is a valid answer, while
  // nothing but damage must not look like it.
  const read = portfoliosIn(data, parsedJson);
  expect(read && Object.keys(read)).toEqual(ids);
});
