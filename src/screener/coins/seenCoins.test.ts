/*
 * Checks that restoring drops stored coins whose symbol is a number or missing, and still keeps
 * the good one between them.
 */
import { expect, it } from 'vitest';
import { writeTexts } from '#/platform/store';
import { restoreFirst, seenFirst } from './seenCoins';

it('leaves out a stored coin that could not be drawn, so that the dashboard opens', async () => {
  const btc = { id: 1, symbol: 'BTC' };
  await writeTexts({ firstCoins: JSON.stringify([{ id: 2, symbol: 5 }, btc, { id: 3 }]) });
  await restoreFirst();
  expect(seenFirst(10)).toEqual([btc]);
});
