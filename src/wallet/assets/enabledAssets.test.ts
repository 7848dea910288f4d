/*
 * Runs enabledAssets over one fixed list and compares the symbols joined by spaces, so the order
 * of the result is checked too.
 */
import { expect, test } from 'vitest';
import type { UserToken } from '#/foundation/types';
import { enabledAssets } from './enabledAssets';

const token = (symbol: string, blockChain: number, tokenType?: UserToken['tokenType']): UserToken => ({
  id: 1,
  symbol,
  name: '',
  address: '',
  decimals: 8,
  blockChain,
  tokenType,
});
/**
 * ETH has no tokenType, which shows that a missing type counts as "main". Chain 60 holds a token
 * for each tab.
 */
const active = [
  token('BTC', 0, 'SYSTEM'),
  token('ETH', 60),
  token('SABR', 60, 'CUSTOM'),
  token('MIZAN', 501, 'CUSTOM'),
];

test.each([
  ['main', undefined, 'BTC ETH'],
  // Bitcoin's coin type 0 must not count as "all chains".
  ['main', 0, 'BTC'],
  ['custom', undefined, 'SABR MIZAN'],
  ['custom', 501, 'MIZAN'],
] as const)('tab %s on chain %s lists %s', (tab, chain, expected) =>
  expect(
    enabledAssets({ active, tab, chain })
      .map(({ symbol }) => symbol)
      .join(' '),
  ).toBe(expected),
);
