/*
 * Runs the card screen for a bought order against a stubbed network that can be switched off and
 * on. Fake timers stand in for waiting, so failures and repeated attempts happen only as the test
 * advances the clock. The steps build on each other: a failed load, a recovery without user
 * action, then another failure that must not remove the numbers.
 */
import { act, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { KestroOrder } from '#/foundation/records/store';
import { kestroSetters } from '#/foundation/services/useKestro';
import { stateStore } from '#/foundation/store/stateStore';
import { ScreenNavigation } from '#/ui/navigation/ScreenNavigation';
import { coverableStack } from '../../../test/stack';
import { toasts } from '../../../test/toasts';
import KestroProductTerms from './KestroProductTerms';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test('number and PIN of a bought card come back by themselves after a failure, and survive the next one', async () => {
  vi.spyOn(console, 'debug').mockReturnValue();
  let isOnline = false;
  // Rejects with a TypeError, as the real fetch does when there is no connection. The PIN in the
  // answer is a number on purpose of the type check at runtime: the screen has to turn it into
  // text.
  vi.stubGlobal('fetch', async () => {
    if (!isOnline) throw new TypeError('No connection');
    return Response.json({ status: 200, data: { giftRedeem: [{ cardNumber: '6001 7002', pinCode: 4711 }] } });
  });
  const { navigation, show } = coverableStack();
  // Set before rendering, because the screen takes the order id from the shared selection. There
  // are no order details here, so the id 12 comes from the base order.
  kestroSetters.setSelectedOrder({ orderType: 'PRODUCT', baseOrder: { id: 12 } as KestroOrder });
  // Wrapped in act so that React applies the state changes caused by timers and promises before
  // the next expectation.
  const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));
  render(
    <Provider store={stateStore}>
      <ScreenNavigation value={navigation}>
        <KestroProductTerms />
      </ScreenNavigation>
    </Provider>,
  );
  await pass(12_000);
  expect(screen.getByText('Card Number')).toBeDefined();
  expect(screen.getByText('Unavailable')).toBeDefined();
  expect(toasts).toEqual(['Unavailable']);

  isOnline = true;
  // Nothing is pressed or refreshed here; passing time alone has to bring the second attempt.
  await pass(5000);
  expect(screen.getByTestId('store_card_number').textContent).toContain('6001 7002');
  expect(screen.getByTestId('store_card_pin').textContent).toContain('4711');
  expect(screen.queryByText('Unavailable')).toBeNull();

  isOnline = false;
  // Covering and uncovering the screen starts a new visit, now offline again. The former answer
  // must stay, and since the card is not missing, the toast count remains at one.
  show(false);
  show(true);
  await pass(12_000);
  expect(screen.getByTestId('store_card_pin').textContent).toContain('4711');
  expect(toasts).toHaveLength(1);
});
