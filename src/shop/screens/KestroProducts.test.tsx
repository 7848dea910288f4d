/*
 * Checks that a card in the route parameters is selected and sent to the right next screen, also
 * when the parameters change under a mounted screen. Three cards are passed in turn, and the real
 * state store and a recorded navigate function show the outcome. The list of calls grows through
 * the test, so the later expectations depend on the earlier steps.
 */
import { cleanup, render } from '@testing-library/react';
import { Provider } from 'react-redux';
import { afterEach, expect, test, vi } from 'vitest';
import type { KestroItem } from '#/foundation/records/store';
import { ROOT } from '#/foundation/routes';
import { stateStore } from '#/foundation/store/stateStore';
import { press } from '../../../test/press';
import { stillStack } from '../../../test/stack';
import KestroProducts from './KestroProducts';

afterEach(cleanup);

test('selects each card in the route parameters, also while the screen is mounted', async () => {
  // Requests stay without an answer.
  vi.stubGlobal('fetch', () => new Promise(() => {}));
  const navigate = vi.fn<(name: string, params?: object) => void>();
  // Component type and position stay the same for each item, so rerender updates the mounted
  // screen instead of creating a new one.
  const shelf = (item: KestroItem) => (
    <Provider store={stateStore}>
      <KestroProducts
        navigation={{ ...stillStack, navigate }}
        route={{ key: 'shelf', name: ROOT.KESTRO_PRODUCTS, params: { item } }}
      />
    </Provider>
  );
  const opened = () => navigate.mock.calls.map(([name]) => name);
  const chosen = () => stateStore.getState().kestro.selectedProduct?.id;

  const { rerender } = render(shelf({ id: 1, name: 'Open range' }));
  // No denomination is given, so the amount has to be typed.
  expect([chosen(), opened()]).toEqual([1, [ROOT.KESTRO_SELECT_AMOUNT]]);

  const fixed = { type: 'FIXED', fixedRecipient: [20, 50] };
  rerender(shelf({ id: 2, name: 'Two values', denomination: fixed }));
  // Two fixed values leave a choice, which leads to the item selector.
  expect([chosen(), opened().at(-1)]).toEqual([2, ROOT.KESTRO_ITEM_SELECTOR]);

  rerender(shelf({ id: 3, name: 'Only in Spain', denomination: fixed, allowedCountries: 'Spain' }));
  // The limited card is selected at once, but there are still only two navigations, as the
  // countries notice comes first.
  expect([chosen(), opened()]).toEqual([3, [ROOT.KESTRO_SELECT_AMOUNT, ROOT.KESTRO_ITEM_SELECTOR]]);
  await press('store_countries_confirm');
  // Confirming the notice makes the third navigation.
  expect(opened()).toHaveLength(3);
});
