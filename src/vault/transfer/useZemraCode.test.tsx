/*
 * Renders the hook against the real store and checks that a change of wallets or passcode blanks
 * the code at once and that a usable code follows.
 */
import { act, renderHook, waitFor } from '@testing-library/react';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { expect, test } from 'vitest';
import { setPassCodeDetail } from '#/foundation/store/sections/passcode';
import { setAllWallets } from '#/foundation/store/sections/wallet';
import { stateStore } from '#/foundation/store/stateStore';
import { wallet } from '../core/testVault';
import { useZemraCode } from './useZemraCode';
import { openZemraCode } from './zemraCode';

const wrapper = ({ children }: { children: ReactNode }) => <Provider store={stateStore}>{children}</Provider>;

test.each([
  [
    'a wallet came',
    () => stateStore.dispatch(setAllWallets([wallet(), wallet()].map((walletDetail) => ({ walletDetail })))),
  ],
  ['the passcode changed', () => stateStore.dispatch(setPassCodeDetail({ password: '246810' }))],
])('a code from before %s is replaced', async (_, change) => {
  // The store is shared, so each case first undoes what the previous one changed.
  stateStore.dispatch(setPassCodeDetail({ password: '135790' }));
  stateStore.dispatch(setAllWallets([{ walletDetail: wallet() }]));
  const { result } = renderHook(useZemraCode, { wrapper });
  await waitFor(() => expect(result.current.zemraCode).not.toBe(''), { timeout: 20_000 });

  act(() => void change());
  // Not awaited on purpose: the hook compares contents while rendering, so the old code must be
  // gone before a new one exists.
  expect(result.current.zemraCode).toBe('');

  await waitFor(() => expect(result.current.zemraCode).not.toBe(''), { timeout: 20_000 });
  // Read after the change, as it is 246810 in one case and still 135790 in the other.
  const { password: passcode = '' } = stateStore.getState().passcode.passCodeDetail;
  expect(openZemraCode(result.current.zemraCode, { passcode })).toHaveProperty('payload');
});
