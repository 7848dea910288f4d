/*
 * Checks which rows a search text keeps, and which placeholder stands in when no row is left.
 */
import { expect, it } from 'vitest';
import { MainListSearch } from './MainListSearch';

/**
 * The last row has the text in its label, which isn't searched, so "eTh" keeps just the first
 * four.
 */
const rows = [{ t1: 'Ethereum' }, { t2: 'on ETH' }, { t3: '2 eth' }, { t4: 'Eth' }, { t1: 'Bitcoin', label: 'ETH' }];
const search = (searchValue: string, data: typeof rows | [] | undefined = rows) =>
  MainListSearch({ data, searchValue, noItemsText: 'None' });

it('finds a text in all four fields, whatever its case', () => {
  expect(search('eTh')).toEqual(rows.slice(0, 4));
  expect(search('')).toEqual(rows);
  // A space counts: only two rows have one there.
  expect(search(' eth')).toEqual(rows.slice(1, 3));
});

it('shows one row with a text if nothing is found', () => {
  expect(search('doge')).toEqual([{ t2: 'None' }]);
  expect(search('', [])).toEqual([{ t2: 'None' }]);
});
