/*
 * Checks the banner's pure functions without drawing anything: how amounts are written, when a
 * total is known, which kinds of wallets a screen accepts, and what the rows of the switcher
 * contain. A thread through all of them is that a missing value must stay apart from zero.
 */
import { expect, test, vi } from 'vitest';
import { en } from '#/i18n/en';
import { Themes } from '#/ui/atoms/themes';
import { wallet } from '#/vault/core/testVault';
import { totalWorth } from '../balances/held';
import { balanceText } from './balanceText';
import { isAccepted } from './kinds';
import { switcherRows } from './switcherRows';

// Decimals are added only to short whole amounts: $12 has three characters and becomes $12.00,
// while $2,435,049 stays as it is. An amount that already has a point keeps its digits, as in
// $1,234.5. A rate of 0 counts as unknown.
test.each([
  [12, { sign: '$', rate: 1 }, '$12.00'],
  [1234.5, { sign: '$', rate: 1 }, '$1,234.5'],
  [1234.5, { sign: '€', rate: 0.5 }, '€617.25'],
  [0, { sign: '$', rate: 1 }, '$0.00'],
  [2435049, { sign: '$', rate: 1 }, '$2,435,049'],
  // Unknown is not zero.
  [undefined, { sign: '$', rate: 1 }, undefined],
  [12, { sign: '$', rate: 0 }, undefined],
])('%s USD in %o is written %s', (usd, cur, text) => expect(balanceText(usd, cur)).toBe(text));

test("the total value is known only when each wallet's is", () => {
  // No wallets give an unknown total, not 0.
  expect(totalWorth([])).toBeUndefined();
  expect(totalWorth([wallet({ totalBalance: 5 }), wallet()])).toBeUndefined();
  expect(totalWorth([wallet({ totalBalance: 5 }), wallet({ totalBalance: 0 })])).toBe(5);
});

// A wallet without a key kind fits everywhere, and a screen that names no kinds takes every
// wallet. One kind and a list of kinds are both allowed.
test.each([
  [undefined, 'EVM', true],
  ['BTC', 'EVM', false],
  ['BTC', ['EVM', 'BTC'], true],
  ['SOL', undefined, true],
  // Old records store `true` for an EVM key.
  [true, 'EVM', true],
  [true, ['BTC'], false],
] as const)('a wallet of kind %s where %s are accepted: %s', (isPrivateKey, accepted, expected) =>
  expect(isAccepted({ isPrivateKey }, accepted)).toBe(expected),
);

test('the list of wallets shows each balance, and fades those that cannot be chosen', () => {
  const first = wallet({ name: 'First', totalBalance: 1234.5 });
  // It has its own public key, so that it alone is marked as the current wallet.
  const second = wallet({ name: 'Second', masterPubKey: '02', isPrivateKey: 'BTC' });
  const choose = vi.fn<() => void>();
  const rows = switcherRows({
    wallets: [first, second],
    current: second,
    total: undefined,
    cur: { sign: '$', rate: 1 },
    accepted: 'EVM',
    choose,
    colors: Themes[0].colors,
    langText: en,
  });
  // Row 0 is the total, so wallet_0 is the second row. The current wallet has the border of 3. It
  // is faded too, as its kind is BTC and the screen accepts EVM.
  expect(rows).toMatchObject([
    { t1: 'Total Balance', t3: '...' },
    { t1: 'First', t3: '$1,235', fade: false, testId: 'wallet_0', style: { borderWidth: 1 } },
    { t1: 'Second', t3: '...', label: 'BTC', fade: true, testId: 'wallet_1', style: { borderWidth: 3 } },
  ]);
  // A faded row still reports the press. Refusing it is up to the callback.
  rows[2]?.action?.();
  expect(choose).toHaveBeenCalledWith(second);
});
