/*
 * Runs the pre-order hook against a stubbed network and fake timers, to check a race between a
 * price renewal and a promo code. The promo request is answered at once, while the requests for an
 * order wait until the test resolves them, so it decides which answer comes last.
 */
import { act, renderHook } from '@testing-library/react';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { CoinType } from '#/foundation/enums';
import type { KestroPurchase } from '#/foundation/records/store';
import { kestroSetters } from '#/foundation/services/useKestro';
import { stateStore } from '#/foundation/store/stateStore';
import type { UserToken } from '#/foundation/types';
import { ScreenNavigation } from '#/ui/navigation/ScreenNavigation';
import { stillStack } from '../../../test/stack';
import { applyPromo } from './applyPromo';
import { usePreOrder } from './usePreOrder';

const token = { id: 7, decimals: 6, blockChain: CoinType.SOLANA } as UserToken;
const purchase: KestroPurchase = {
  kind: 'PRODUCT',
  itemId: 3,
  amount: 20,
  tokenId: 7,
  blockChain: CoinType.SOLANA,
  walletAddr: 'sol1',
};

beforeEach(() => void vi.useFakeTimers());
// The store is shared by the whole module, so an order left in it would be visible to a later
// test.
afterEach(() => {
  kestroSetters.setPreOrderDetails(null);
  vi.useRealTimers();
});

test('keeps a promo code that is applied while the order is being renewed', async () => {
  // Holds one resolver for each order request, in the order in which they were made; its length
  // also counts them.
  const answers: ((order: object) => void)[] = [];
  vi.stubGlobal('fetch', (url: string) =>
    url.endsWith('/kova/store/order')
      ? Promise.resolve(Response.json({ status: 200, data: { id: 900, orderCost: 18, discount: [{ value: 10 }] } }))
      : new Promise((resolve) => {
          answers.push((order) => resolve(Response.json({ status: 200, data: { order } })));
        }),
  );
  const { result, rerender } = renderHook(({ isHeld }) => usePreOrder(purchase, token, isHeld), {
    initialProps: { isHeld: false },
    wrapper: ({ children }: { children: ReactNode }) => (
      <Provider store={stateStore}>
        <ScreenNavigation value={stillStack}>{children}</ScreenNavigation>
      </Provider>
    ),
  });
  // Moves the fake clock and lets pending promises and state updates settle. One millisecond is
  // enough to run the hook's zero-delay timer.
  const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));
  await pass(1);
  answers[0]?.({ id: 900, orderCost: 20 });
  await pass(1);
  expect(result.current.payable).toBe('20');

  // After a minute the price is stale.
  await pass(60_000);
  // Time alone doesn't renew the price. Switching the hold on and off runs the effect again, which
  // then finds the order older than a minute and sends a second request.
  rerender({ isHeld: true });
  rerender({ isHeld: false });
  await pass(1);
  expect(answers).toHaveLength(2);
  // The old order is still in the store during the renewal, so the code has something to apply to.
  await act(async () => expect(await applyPromo('EID10')).toBe(true));
  // The late answer has a new id and the full price. The hook drops it because the stored order
  // has a discount, so order 900 at 18 remains and loading ends.
  answers[1]?.({ id: 901, orderCost: 20 });
  await pass(1);
  expect(result.current).toMatchObject({ payable: '18', isLoading: false, order: { id: 900 } });
});
