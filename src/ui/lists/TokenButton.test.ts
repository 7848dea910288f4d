/*
 * Checks the row that TokenButton builds from a token. It is called as a plain function, so the
 * tests compare the returned object and call its action directly, without rendering anything.
 */
import { expect, it, vi } from 'vitest';
import { onToast } from '#/foundation/toast';
import type { UserToken } from '#/foundation/types';
import { Themes } from '../atoms/themes';
import { TokenButton } from './TokenButton';

const allChainsServer = { 60: { icon: 'https://github.test/eth.png', chainValueForMob: 60 } };
const token: UserToken = {
  id: 1,
  symbol: 'eth',
  name: 'Ether',
  address: '0xdead',
  blockChain: 60,
  decimals: 18,
  bal: '1.5',
  price: 3412.5,
};
const row = (changes: Partial<UserToken> = {}, options = {}) =>
  TokenButton({ colors: Themes[0].colors, token: { ...token, ...changes }, allChainsServer, ...options });

it('shows price, balance and value in the display currency', () => {
  // The price is 3412.5 × 0.5 = 1706.25. The value is that times the balance of 1.5, so 2559.375,
  // which is shown without decimals.
  expect(row({}, { curSign: '€', curRate: 0.5 })).toMatchObject({
    t1: 'ETH',
    label: 'ETH',
    t2: '€1,706.25',
    t3: '1.5',
    t4: '€2,559',
    imgS: { uri: 'https://github.test/eth.png?raw=true' },
  });
  expect(row({ price: undefined, bal: undefined })).toMatchObject({ t2: '$0', t3: '0', t4: '$0' });
});

it('shows no amounts while balances are hidden', () => {
  const hidden = row({}, { showBalance: false });
  expect([hidden.t3, hidden.t4]).toEqual([undefined, undefined]);
});

it("explains why a token that the user added can't be chosen", () => {
  const action = vi.fn<() => void>();
  const toasts: string[] = [];
  const end = onToast(({ text }) => toasts.push(text));
  const own = row({ tokenType: 'CUSTOM' }, { disableCustom: 'Not this one', action });
  own.action?.();
  // Called before the expectations, since a failing one throws and would skip it.
  end();
  expect([own.fade, toasts, action.mock.calls.length]).toEqual([true, ['Not this one'], 0]);

  // Without `disableCustom` the same kind of token can be chosen. The mock had no calls until
  // here, so exactly one is expected.
  row({ tokenType: 'CUSTOM' }, { action }).action?.();
  expect(action).toHaveBeenCalledOnce();
});
