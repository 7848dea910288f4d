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

vi.mock('#/foundation/api/endpoints', async (original) => ({
  ...(await original<object>()),
  getTransactionHistory: vi.fn<() => void>(),
  tokenPrices: async () => ({ ETH: 2000, BTC: 90_000 }),
  getContact: async () => [],
}));
const load = vi.mocked(getTransactionHistory);
// The machine may be busy.
configure({ asyncUtilTimeout: 20_000 });

const use = (addressEVM = wallet.evm) => {
  const detail: WalletDetail = {
    ...blankWallet,
    masterPubKey: String(addressEVM),
    addressEVM: addressEVM ?? '',
    name: 'Everyday',
  };
  return stateStore.dispatch(setUserWalletDetailRedux(detail));
};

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
const asked = () => load.mock.lastCall?.[0];
const press = (id: string) => userEvent.click(screen.getByTestId(id));

beforeEach(() => {
  load.mockReset().mockResolvedValue({ history: [payment()] });
  stateStore.dispatch(setAuthTokenRedux('abcdefghijkl'));
  use();
});
afterEach(cleanup);

test('another wallet is shown from its first page on, of all dates, and the chosen token stays', async () => {
  show();
  await screen.findByText('-0.5 ETH');
  await press('history_filter_token');
  await press('tokenSymbol_0');
  await userEvent.click(screen.getByText('filter'));
  await press('history_filter_date');
  const today = formatDate(Date.now());
  await press(`day_${today}`);
  await press(`day_${today}`);
  await userEvent.click(screen.getByText('filter'));
  const tokenAddr = { tokenAddress: '0xeth', chainType: 'evm' };
  await waitFor(() => expect(asked()).toMatchObject({ fromDate: today, toDate: today, tokenAddr }));

  act(() => void use('0xother'));
  const walletAddresses = [{ walletAddress: '0xother', chainType: 'evm' }];
  await waitFor(() => expect(asked()).toMatchObject({ walletAddresses, pageNumber: 0, tokenAddr }));
  expect(asked()).not.toHaveProperty('fromDate');
  expect(screen.getByTestId('history_filter_date').textContent).toBe('Select Date');

  // What else changes in the wallet's record, such as its worth, is no reason to load.
  const count = load.mock.calls.length;
  act(() => void use('0xother'));
  await screen.findByText('0.5 ETH');
  expect(load).toHaveBeenCalledTimes(count);
});

test('what was loaded last is there at once, and only for its own wallet', async () => {
  const { unmount } = show();
  await screen.findByText('-0.5 ETH');
  unmount();
  load.mockResolvedValue(undefined);
  show();
  await screen.findByText('-0.5 ETH');
  // It may lack what came since.
  await screen.findByText('Connection Error');
  expect(screen.getByText('-0.5 ETH')).toBeTruthy();
  act(() => void use('0xother'));
  await screen.findByText('Connection Error');
  expect(screen.queryByText('-0.5 ETH')).toBeNull();
});

test('a history that could not be loaded is not called empty, and a tap asks again', async () => {
  use('0xnew');
  load.mockResolvedValue(undefined);
  show();
  await userEvent.click(await screen.findByText('Connection Error'));
  await waitFor(() => expect(load).toHaveBeenCalledTimes(2));
  load.mockResolvedValue({ history: [] });
  await userEvent.click(await screen.findByText('Connection Error'));
  expect(await screen.findByText('No recent transactions')).toBeTruthy();
});

test('where nothing of a page belongs on the list, the next one comes by itself', async () => {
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

test('a payment stands in the history from its signature on, and its failure too', async () => {
  load.mockResolvedValue({ history: [] });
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
  await act(() => changeKept(id, (tx) => ({ ...tx, state: 'failed', isFinal: true })));
  expect(await screen.findByText('Failed')).toBeTruthy();
});
