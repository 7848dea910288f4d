/*
 * Runs useQuote against a fake server and a fake clock to pin down when an order is requested,
 * shown and payable. The test holds back each answer until it wants it, so the states between
 * typing, asking and receiving can be observed one by one.
 */
import { act, renderHook } from '@testing-library/react';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { CoinType } from '#/foundation/enums';
import { setUserWalletDetailRedux } from '#/foundation/store/sections/userWallet';
import { stateStore } from '#/foundation/store/stateStore';
import type { UserToken, WalletDetail } from '#/foundation/types';
import { useQuote } from './useQuote';

// The wait after typing is 500 ms; with a fake clock the test can stop exactly 1 ms before its
// end.
beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test('while a reason is typed, the price stays until the server is asked, but can’t be paid', async () => {
  // Each request leaves a function here that delivers its answer when called.
  const answers: (() => void)[] = [];
  const remarks: (string | undefined)[] = [];
  vi.stubGlobal('fetch', (_: string, { body }: { body: string }) => {
    const { variables } = JSON.parse(body) as { variables: { paymentTokenId: number; remarks?: string } };
    // `push` returns the new length, so the requests are numbered from 1: the first order costs
    // '10', the second '20'.
    const id = remarks.push(variables.remarks);
    const order = { id, tokenAmount: `${id}0`, paymentTokenId: { id: variables.paymentTokenId } };
    return new Promise((resolve) => {
      answers.push(() => resolve(Response.json({ data: { ScreeningRequest: order } })));
    });
  });
  // Without an address of its own, the wallet would get no quote at all.
  stateStore.dispatch(setUserWalletDetailRedux({ addressEVM: '0xabc' } as WalletDetail));
  // Creates a new object on each call, as only the token's id may decide whether a new order is
  // needed.
  const token = (id: number) => ({ id, blockChain: CoinType.SMARTCHAIN }) as UserToken;
  const { result, rerender } = renderHook(
    (typed: { reason: string; token: UserToken }) => useQuote({ coinId: 5, isPaying: false, ...typed }),
    {
      initialProps: { reason: '', token: token(7) },
      wrapper: ({ children }: { children: ReactNode }) => <Provider store={stateStore}>{children}</Provider>,
    },
  );
  const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));
  const price = () => [result.current.shown?.tokenAmount, result.current.order?.tokenAmount];
  await pass(500);
  answers[0]?.();
  await pass(1);
  expect(price()).toEqual(['10', '10']);

  // Each change restarts the wait. After 499 ms nothing has been sent, so the old price is still
  // shown but no order can be paid.
  for (const reason of ['d', 'da', 'dates']) {
    rerender({ reason, token: token(7) });
    await pass(499);
    expect(price()).toEqual(['10', undefined]);
  }
  // Completes the 500 ms for 'dates'. The request goes out, and the old price disappears until the
  // answer arrives.
  await pass(1);
  expect(price()).toEqual([undefined, undefined]);
  answers[1]?.();
  await pass(1);
  expect(price()).toEqual(['20', '20']);
  // Two requests in all: 'd' and 'da' were never sent, and the empty reason was left out of the
  // first one.
  expect(remarks).toEqual([undefined, 'dates']);

  // The price in another token is not known yet.
  rerender({ reason: 'dates', token: token(8) });
  // Checked without any wait: a price in token 7 must not appear next to token 8, not even for a
  // moment.
  expect(price()).toEqual([undefined, undefined]);
});
