import { expect, it } from 'vitest';
import { MainListSearch } from './MainListSearch';

const rows = [{ t1: 'Ethereum' }, { t2: 'on ETH' }, { t3: '2 eth' }, { t4: 'Eth' }, { t1: 'Bitcoin', label: 'ETH' }];
const search = (searchValue: string, data: typeof rows | [] | undefined = rows) =>
  MainListSearch({ data, searchValue, noItemsText: 'None' });

it('finds a text in any of the four places, in any case', () => {
  expect(search('eTh')).toEqual(rows.slice(0, 4));
  expect(search('')).toEqual(rows);
  // A blank counts: only two have one there.
  expect(search(' eth')).toEqual(rows.slice(1, 3));
});

it('says so in one row when there is nothing', () => {
  expect(search('doge')).toEqual([{ t2: 'None' }]);
  expect(search('', [])).toEqual([{ t2: 'None' }]);
});
