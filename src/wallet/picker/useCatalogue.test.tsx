/*
 * Checks when the catalogue hook shows the backend's message as a toast. It renders the hook with
 * the real store and a mocked page loader.
 */
import { renderHook, waitFor } from '@testing-library/react';
import { Provider } from 'react-redux';
import { expect, it, vi } from 'vitest';
import { stateStore } from '#/foundation/store/stateStore';
import { toasts } from '../../../test/toasts';
import { getAssetsAll } from '../balances/catalogue';
import { useCatalogue } from './useCatalogue';

// Only the loader is replaced, so `withoutDoubles` still runs for real.
vi.mock('../balances/catalogue', async (original) => ({
  ...(await original<object>()),
  getAssetsAll: vi.fn<() => void>(),
}));

// `responseLength` makes the difference: without it the message is an error and the tokens stay
// undefined; with 0 the list is merely empty and "Success" stays silent.
it.each([
  ['the reason why no list came', { tokens: [], errorMsg: 'Session expired' }, undefined, ['Session expired']],
  ['no message beside a list', { tokens: [], responseLength: 0, errorMsg: 'Success' }, [], []],
])('shows %s', async (_, page, tokens, shown) => {
  vi.mocked(getAssetsAll).mockResolvedValue(page);
  const wrapper = ({ children }: { children: React.ReactNode }) => <Provider store={stateStore}>{children}</Provider>;
  const { result } = renderHook(() => useCatalogue({ chain: undefined, changeNowSupported: false }), { wrapper });
  await waitFor(() => expect(result.current.isLoading).toBe(false));
  expect(result.current.tokens).toEqual(tokens);
  expect(toasts).toEqual(shown);
});
