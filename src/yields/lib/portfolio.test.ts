/*
 * Follows a wallet's shares through heldEntries, valued and portfolioOf, from raw balances to one
 * total and one average return. The fixtures put one vault id on two chains and leave another id
 * unlisted.
 */
import { expect, test } from 'vitest';
import { heldEntries, portfolioOf, valued } from './portfolio';
import { entryWith, vault } from './testVault';

const one = entryWith({ vaultROI: 0.1 });
const other = entryWith({ vaultROI: 0.2, totalValue: 10 }, { id: '0xother' });
/**
 * Same id as `other`, but with 500 locked against 10, so the entry on chain 137 must win.
 */
const otherHome = entryWith({ vaultROI: 0.3, chainId: 137, totalValue: 500 }, { id: '0xother' });
const allVaults = { 56: { [vault.id]: one, '0xother': other }, 137: { '0xother': otherHome } };

test('counts a vault once, on the chain with the highest locked value, and skips unknown and empty vaults', () => {
  const shares = { [vault.id]: '100000000', '0xother': '300000000', '0xunknown': '1' };
  const entries = heldEntries(allVaults, shares);
  expect(entries).toEqual([one, otherHome]);
  expect(valued(entries, { ...shares, [vault.id]: '0' }, {}).map(({ entry }) => entry)).toEqual([otherHome]);
});

test('the average return is weighted by value', () => {
  const worth = (first: string, second: string, prices = {}) =>
    portfolioOf(valued([one, other], { [vault.id]: first, '0xother': second }, prices));
  const { total, averageROI } = worth('100000000', '300000000');
  // 100 at 0.1 and 300 at 0.2 give 10 + 60 = 70, and 70 / 400 is 0.175.
  expect([total, averageROI.toFixed(6)]).toEqual([400, '0.175000']);
  expect(worth('100000000', '0', { USDT: 0.5 })).toEqual({ total: 50, averageROI: 0.1 });
  expect(worth('0', '0')).toEqual({ total: 0, averageROI: 0 });
});
