/*
 * Checks the order and filtering of contacts and the parsing of coin types, on plain data passed
 * in directly.
 */
import { expect, test } from 'vitest';
import type { AddressTypes } from '#/foundation/enums';
import type { ContactEntry } from '#/foundation/types';
import { asCoinType, listedContacts } from './contactBook';

const entry = (id: number, n: string, c?: number): ContactEntry => ({ id, n, a: `address of ${n}`, c });
/**
 * The ids are not in order of name, so the sorting shows. Omar has no chain and must appear in
 * every list. Sorted by character code, "émir" would come last.
 */
const book = {
  1: entry(1, 'Zaynab', 60),
  2: entry(2, 'émir', 0),
  3: entry(3, 'Omar'),
  4: entry(4, 'Bilal', 501),
  5: entry(5, 'Fatima', 137),
};

test.each<[AddressTypes | undefined, string]>([
  [undefined, 'Bilal émir Fatima Omar Zaynab'],
  ['EVM', 'Fatima Omar Zaynab'],
  ['BTC', 'émir Omar'],
  ['SOL', 'Bilal Omar'],
])('a picker of %s addresses lists %s', (addressType, names) => {
  expect(
    listedContacts(book, addressType)
      .map(({ n }) => n)
      .join(' '),
  ).toBe(names);
});

// Number('') is 0, which would be Bitcoin, so the empty string needs its own case.
test.each([
  ['0', 0],
  [501, 501],
  ['', undefined],
  ['Ethereum', undefined],
  [undefined, undefined],
])('%j names the chain %j', (blockchain, coinType) => expect(asCoinType(blockchain)).toBe(coinType));
