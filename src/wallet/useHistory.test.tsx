/*
 * Renders the history hook in a small component with the real store and checks what the user sees
 * as well as what is requested from the backend. The endpoint for the history is a mock that each
 * test programs; an undefined result plays a failed load. Wallets are switched by dispatching a
 * new record to the store. Store and cache outlive a single test, so the setup restores the
 * wallet, and tests that need an empty cache use an address of their own.
 */
import { act, cleanup, configure, render, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { Provider } from 'react-redux';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { changeKept, keepTx } from '#/chains/kept';
import { getTransactionHistory } from '#/foundation/api/endpoints';
import { formatDate } from '#/foundation/display';
import { blankWallet } from '#/foundation/rules/wallets';
import { setAuthTokenRedux, setUserWalletDetailRedux } from '#/foundation/store/sections/userWallet';
import { stateStore } from '#/foundation/store/stateStore';
import type { WalletDetail } from '#/foundation/types';
import { payment, wallet } from './activity/testRecord';
import { useHistory } from './useHistory';

// Vitest hoists this call above the imports, so the hook already gets the replaced endpoints. The
// others stay real. Fixed prices and an empty contact list keep the rows predictable.
vi.mock('#/foundation/api/endpoints', async (original) => ({
  ...(await original<object>()),
  getTransactionHistory: vi.fn<() => void>(),
  tokenPrices: async () => ({ ETH: 2000, BTC: 90_000 }),
  getContact: async () => [],
}));
const load = vi.mocked(getTransactionHistory);
// A busy machine needs more time.
configure({ asyncUtilTimeout: 20_000 });

/**
 * Builds a new record at each call, even for the same address. The key follows the address, so
 * another address means another wallet, while a repeated one only looks like an update of the same
 * wallet.
 */
const use = (addressEVM = wallet.evm) => {
  const detail: WalletDetail = {
    ...blankWallet,
    masterPubKey: String(addressEVM),
    addressEVM: addressEVM ?? '',
    name: 'Everyday',
  };
  return stateStore.dispatch(setUserWalletDetailRedux(detail));
};

/**
 * Stands in for the screen: it shows the list and the filter popup's content together, and gives
 * the popup's main action a plain button so that tests can apply a filter.
 */
function History() {
  const { historyList, historyRefresh, filterPopupRollup } = useHistory({ hasFilters: true });
  const { content, buttons } = filterPopupRollup;
  return (
    <>
      {historyList}
      {content}
      <button onClick={historyRefresh}>more</button>
      <button onClick={buttons?.main?.action}>filter</button>
    </>
  );
}
const show = () =>
  render(
    <Provider store={stateStore}>
      <History />
    </Provider>,
  );
/**
 * The parameters of the latest request, or undefined before the first one.
 */
const asked = () => load.mock.lastCall?.[0];
const press = (id: string) => userEvent.click(screen.getByTestId(id));

// The reset also clears the recorded calls, so each test counts from zero. The default answer is
// one payment.
beforeEach(() => {
  load.mockReset().mockResolvedValue({ history: [payment()] });
  stateStore.dispatch(setAuthTokenRedux('abcdefghijkl'));
  use();
});
afterEach(cleanup);

// Filters by token and then by date, switches the wallet, and compares the next request with the
// one before: the token stays, while page and dates start afresh.
test('switching the wallet resets pages and dates, and keeps the chosen token', async () => {
  show();
  await screen.findByText('-0.5 ETH');
  await press('history_filter_token');
  await press('tokenSymbol_0');
  await userEvent.click(screen.getByText('filter'));
  await press('history_filter_date');
  const today = formatDate(Date.now());
  // The first press sets the start of the range and the second its end, so both dates are today.
  await press(`day_${today}`);
  await press(`day_${today}`);
  await userEvent.click(screen.getByText('filter'));
  const tokenAddr = { tokenAddress: '0xeth', chainType: 'evm' };
  await waitFor(() => expect(asked()).toMatchObject({ fromDate: today, toDate: today, tokenAddr }));

  // The dispatch is wrapped in act so that React has applied the update before the assertions go
  // on. The arrow returns nothing because act would treat a returned promise as asynchronous work.
  act(() => void use('0xother'));
  const walletAddresses = [{ walletAddress: '0xother', chainType: 'evm' }];
  await waitFor(() => expect(asked()).toMatchObject({ walletAddresses, pageNumber: 0, tokenAddr }));
  expect(asked()).not.toHaveProperty('fromDate');
  expect(screen.getByTestId('history_filter_date').textContent).toBe('Select Date');

  // Other changes of the wallet's record, such as its balance, must not reload the history.
  const count = load.mock.calls.length;
  // Same address in a new object: the hook must react to the address and not to the identity of
  // the record.
  act(() => void use('0xother'));
  // The amount has no minus sign now, because this wallet isn't the sender of the payment.
  await screen.findByText('0.5 ETH');
  expect(load).toHaveBeenCalledTimes(count);
});

test('cached payments are shown at once, for their own wallet only', async () => {
  const { unmount } = show();
  await screen.findByText('-0.5 ETH');
  unmount();
  // From here on loading fails, so the row that appears after the second mount can only come from
  // the cache.
  load.mockResolvedValue(undefined);
  show();
  await screen.findByText('-0.5 ETH');
  // The cache may be stale, so the error shows as well.
  await screen.findByText('Connection Error');
  expect(screen.getByText('-0.5 ETH')).toBeTruthy();
  // The cached row must vanish with the switch, although the new wallet's own load fails too and
  // offers nothing to replace it.
  act(() => void use('0xother'));
  await screen.findByText('Connection Error');
  expect(screen.queryByText('-0.5 ETH')).toBeNull();
});

// The address occurs in no other test here, so no cached rows can hide the error.
test('a history that could not be loaded shows an error, not an empty list, and a tap retries', async () => {
  use('0xnew');
  load.mockResolvedValue(undefined);
  show();
  await userEvent.click(await screen.findByText('Connection Error'));
  // The first tap has triggered a second request, which fails again. Only after the next tap does
  // an empty but successful answer lead to the text for an empty history.
  await waitFor(() => expect(load).toHaveBeenCalledTimes(2));
  load.mockResolvedValue({ history: [] });
  await userEvent.click(await screen.findByText('Connection Error'));
  expect(await screen.findByText('No recent transactions')).toBeTruthy();
});

// Page 0 of the filtered history holds 15 payments from the wallet to itself, all hidden by the
// chosen tab. The only visible row is on page 1, so it appears only if the hook asks for that page
// by itself. Requests without a transfer type get an empty history, which keeps the row from
// showing up earlier.
test('when filters hide a whole page, the next one is loaded', async () => {
  const toSelf = payment({ fromAddr: wallet.evm, toAddr: wallet.evm });
  load.mockImplementation(async (params) => {
    const { pageNumber, transferType } = params as { pageNumber: number; transferType?: string };
    if (!transferType) return { history: [] };
    const received = payment({ fromAddr: '0xsomeone', toAddr: wallet.evm, amount: '3' });
    return { history: pageNumber === 0 ? Array.from({ length: 15 }, () => toSelf) : [received] };
  });
  show();
  await press('history_tab_2');
  expect(await screen.findByText('3 ETH')).toBeTruthy();
});

// The backend's history is empty throughout, so the row and its status come from the locally kept
// transaction alone.
test('a payment is listed as soon as it is signed, also when it fails', async () => {
  load.mockResolvedValue({ history: [] });
  // The hash is taken out of the row and becomes the id of the kept transaction, which is also the
  // key for changing it later.
  const { txHash: id, ...row } = payment({ txHash: '0xsigned', amount: '7', createdAt: new Date().toISOString() });
  const specs = { type: 'TRANSFER' } as const;
  await act(() =>
    keepTx({
      id,
      chainId: 1,
      isStaging: false,
      address: row.fromAddr,
      signedForm: '',
      signedAt: Date.now(),
      uses: ['1'],
      since: 1,
      state: 'open',
      purpose: { payments: [{ tokenId: 1, walletAddress: row.fromAddr, specs, row }] },
    }),
  );
  show();
  expect(await screen.findByText('-7 ETH')).toBeTruthy();
  expect(screen.getByText('Pending')).toBeTruthy();
  // The list is already mounted, so this checks that it follows a change of the kept record: open
  // was shown as pending, and the final failure replaces it.
  await act(() => changeKept(id, (tx) => ({ ...tx, state: 'failed', isFinal: true })));
  expect(await screen.findByText('Failed')).toBeTruthy();
});
