/*
 * Checks that answers which come late, out of order or empty never pass for the answer to the
 * present question. The fee estimate and the address check are mocked by promises that stay open,
 * each queued with the function that resolves it, so a test chooses when and in which order they
 * are answered. The hooks run on the real state store. Tests find questions by their place in the
 * queues, so these must be empty at the start.
 */
import { act, cleanup, renderHook, waitFor } from '@testing-library/react';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { setUserWalletDetailRedux } from '#/foundation/store/sections/userWallet';
import { stateStore } from '#/foundation/store/stateStore';
import type { UserToken, WalletDetail } from '#/foundation/types';
import { useAddressInput } from './compose/useAddressInput';
import type { Estimate, EstimateRequest } from './engine/estimate';
import { useSend } from './useSend';

/** A question to a mocked function, and the way to answer it. */
interface Asked<Question, Answer> {
  question: Question;
  answer: (answer: Answer) => void;
}
const estimates: Asked<EstimateRequest, Estimate | undefined>[] = [];
const checks: Asked<string, boolean>[] = [];

// Vitest moves this call above the imports. That works because `estimates` is touched only when
// `estimate` is called, after the array exists.
vi.mock('./engine/estimate', () => ({
  estimate: (question: EstimateRequest) => new Promise((answer) => estimates.push({ question, answer })),
}));
// The answer true means that the address is invalid.
vi.mock('#/chains/invalidAddress', () => ({
  invalidAddress: ({ recipientAddress }: { recipientAddress: string }) =>
    new Promise((answer) => checks.push({ question: recipientAddress, answer })),
}));

const wrapper = ({ children }: { children: ReactNode }) => <Provider store={stateStore}>{children}</Provider>;

/**
 * With 2 decimals, a fee of 200 smallest units reads as 2 coins.
 */
const token = (id: number, symbol: string): UserToken => ({
  id,
  symbol,
  name: symbol,
  address: '',
  blockChain: 60,
  decimals: 2,
  price: 1,
});
const [eth, dai] = [token(1, 'ETH'), token(2, 'DAI')];
const wallet = { masterPubKey: 'me', addressEVM: '0x1' } as WalletDetail;

beforeEach(() => {
  estimates.length = 0;
  checks.length = 0;
  // Without a wallet in the store, `useFees` would ask for no estimate.
  stateStore.dispatch(setUserWalletDetailRedux(wallet));
});

// Unmounting clears a pending debounce timer, which could otherwise add a question to the next
// test's queue.
afterEach(cleanup);

test('a late fee estimate for another token is ignored', async () => {
  const { result, rerender } = renderHook(({ of }) => useSend(of), { wrapper, initialProps: { of: eth } });
  expect(result.current.isLoadingTx).toBe(true);
  // The question comes only after the debounce time, though loading shows at once.
  await waitFor(() => expect(estimates).toHaveLength(1));
  // `act` lets the state updates that follow the answer finish before the next expectation.
  const reply = (at: number, fee: string) =>
    act(async () => estimates[at]?.answer({ fees: { low: '1', medium: fee, high: '3' }, token: eth }));

  // The question for ETH stays open, so place 0 is ETH and place 1 is DAI.
  rerender({ of: dai });
  await waitFor(() => expect(estimates).toHaveLength(2));
  await reply(1, '200');
  expect(result.current).toMatchObject({ isLoadingTx: false, feeSelection: { amount: '2' } });
  // If this answer got through, the amount would be 9.
  await reply(0, '900');
  expect(result.current.feeSelection?.amount).toBe('2');

  // The late answer was dropped, not kept for later: back on ETH, there is no fee until a new
  // estimate comes.
  rerender({ of: eth });
  expect(result.current).toMatchObject({ isLoadingTx: true, feeSelection: undefined });
});

test('after a switch of the fee token, the fee in the old one is never shown, even if the new estimate fails', async () => {
  const { result, rerender } = renderHook(({ inToken }) => useSend(dai, false, 'medium', inToken), {
    wrapper,
    initialProps: { inToken: false },
  });
  // `pop` empties the queue again, so a length of 1 means a new question each time.
  const reply = async (fees?: Estimate['fees']) => {
    await waitFor(() => expect(estimates).toHaveLength(1));
    await act(async () => estimates.pop()?.answer(fees && { fees, token: eth }));
  };
  await reply({ low: '100', medium: '200', high: '300' });
  expect(result.current.feeSelection?.amount).toBe('2');

  rerender({ inToken: true });
  // Without fees the answer is undefined, as when no estimate can be made. The question still
  // counts as answered, so loading ends while the old fee stays hidden.
  await reply();
  expect(result.current).toMatchObject({ isLoadingTx: false, feeSelection: undefined });
});

test('an address is valid only by its own check, not by a late answer for another one', async () => {
  const { result } = renderHook(() => useAddressInput({ token: eth, handedOver: undefined }), { wrapper });
  act(() => result.current.pick('0xfirst'));
  await waitFor(() => expect(checks).toHaveLength(1));
  act(() => result.current.pick('0xsecond'));
  await waitFor(() => expect(checks).toHaveLength(2));

  // The first address is found valid, but the second is still being checked: it is neither handed
  // on nor marked invalid.
  await act(async () => checks[0]?.answer(false));
  expect(result.current).toMatchObject({ text: '0xsecond', recipientAddress: '', isInvalid: false });
  await act(async () => checks[1]?.answer(true));
  expect(result.current).toMatchObject({ recipientAddress: '', isInvalid: true });

  // An invalid address before it must not stop a new one from becoming valid.
  act(() => result.current.pick('0xthird'));
  await waitFor(() => expect(checks).toHaveLength(3));
  await act(async () => checks[2]?.answer(false));
  expect(result.current).toMatchObject({ recipientAddress: '0xthird', isInvalid: false });
});
