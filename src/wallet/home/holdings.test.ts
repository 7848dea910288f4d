/*
 * Checks which tokens listedTokens keeps, in which order, by running it on one fixed list with a
 * different filter per row and comparing the joined symbols.
 */
import { expect, test } from 'vitest';
import type { UserToken } from '#/foundation/types';
import { listedTokens } from './holdings';

const token = (symbol: string, blockChain: number, bal: string, isEnabled = true) =>
  ({ id: 1, symbol, name: '', address: '', decimals: 8, blockChain, bal, isEnabled }) satisfies UserToken;
/**
 * USDT has no balance, so it tells the small filter apart. OFF has a balance but is disabled, so
 * no expected list contains it.
 */
const tokens = [token('BTC', 0, '0.5'), token('ETH', 60, '1'), token('USDT', 60, '0'), token('OFF', 60, '9', false)];

// With chain 60 and small false, ETH (1) stays and USDT (0) drops out, which leaves "ETH".
test.each([
  ['all enabled tokens', { small: undefined, isEmptyWallet: false }, 'BTC ETH USDT'],
  ['only tokens with a balance', { small: false, isEmptyWallet: false }, 'BTC ETH'],
  ['all of them in an empty wallet', { small: false, isEmptyWallet: true }, 'BTC ETH USDT'],
  // Bitcoin's coin type 0 must not count as "all chains".
  ['one chain', { chain: 0, small: true, isEmptyWallet: false }, 'BTC'],
  ['another chain', { chain: 60, small: false, isEmptyWallet: false }, 'ETH'],
])('lists %s', (_, filter, expected) =>
  expect(
    listedTokens({ tokens, ...filter })
      .map(({ symbol }) => symbol)
      .join(' '),
  ).toBe(expected),
);
