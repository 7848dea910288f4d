/*
 * Walks through the zakat screens as a user would, with the real store and a small replacement for
 * navigation. The test's open function renders one screen, and its push and navigate call open
 * again, so a press that navigates puts the next screen in place. The first test goes from entered
 * assets to the payment summary; the second checks that a missing silver price stops the
 * calculation. Both use the same store, so each sets the commodity list that it needs before
 * opening a screen.
 */
import { cleanup, render, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { Provider } from 'react-redux';
import { afterEach, expect, it, vi } from 'vitest';
import { ROOT } from '#/foundation/routes';
import { setUserCommodityListActiveRedux, setUserTokenListActiveRedux } from '#/foundation/store/sections/userToken';
import { stateStore } from '#/foundation/store/stateStore';
import * as toasts from '#/foundation/toast';
import type { UserToken } from '#/foundation/types';
import { en } from '#/i18n/en';
import { ScreenNavigation } from '#/ui/navigation/ScreenNavigation';
import type { Screen, StackNavigation } from '#/ui/navigation/screens';
import { press } from '../../../../test/press';
import ZakatAssets from './ZakatAssets';
import ZakatPay from './ZakatPay';
import ZakatSelected from './ZakatSelected';
import ZakatVerdict from './ZakatVerdict';

afterEach(cleanup);

const screens: Record<string, Screen> = {
  [ROOT.ZAKAT_ASSETS_LIST]: ZakatAssets,
  [ROOT.ZAKAT_SELECTED_ASSETS]: ZakatSelected,
  [ROOT.ZAKAT_CALCULATOR_VERDICT]: ZakatVerdict,
  [ROOT.ZAKAT_PAY]: ZakatPay,
};

/** Opens a screen. When it navigates, the next screen replaces it. */
function open(name: string, params?: object): void {
  // Unmounts the previous screen first, or its elements would still be found by their test ids.
  cleanup();
  const Screen = screens[name];
  if (!Screen) throw new Error(`No screen ${name}`);
  const navigation: StackNavigation = {
    push: open,
    navigate: open,
    pop: () => undefined,
    reset: () => undefined,
    goBack: () => undefined,
    canGoBack: () => true,
    isFocused: () => true,
    addListener: () => () => undefined,
  };
  render(
    <Provider store={stateStore}>
      <ScreenNavigation value={navigation}>
        <Screen navigation={navigation} route={{ key: name, name, params: params as never }} />
      </ScreenNavigation>
    </Provider>,
  );
}

/**
 * The given fields come last, so they override the defaults. The cast allows a token with only the
 * fields that a test needs.
 */
const token = (fields: Partial<UserToken>) => ({ decimals: 18, bal: '0', ...fields }) as UserToken;
const stableCoins = 'zakat_calculator_assets_3';

it('leads from entered assets to the payment summary', async () => {
  // useSilverPrice looks for an AGS entry with a price in this list first, so it needs no search
  // here.
  stateStore.dispatch(setUserCommodityListActiveRedux([token({ id: 1, symbol: 'AGS', price: 1.64 })]));
  // The balance of 500 at a price of 2 is worth $1000, enough for the payment below.
  const kova = token({ id: 2, symbol: 'KOVA', name: 'Kova', blockChain: 20000714, price: 2, bal: '500' });
  stateStore.dispatch(setUserTokenListActiveRedux([kova]));
  const user = userEvent.setup();
  open(ROOT.ZAKAT_ASSETS_LIST);
  await user.click(screen.getByTestId(`${stableCoins}_open`));

  // An invalid number shows an error and leads nowhere.
  const field = () => screen.getByTestId(`input_field_${stableCoins}`);
  // Two decimal points can't be parsed as a number, so the card must refuse the text.
  await user.type(field(), '4..0');
  await press(`${stableCoins}_main`);
  expect(screen.getByTestId(`${stableCoins}_refusal`).textContent).toBe('Invalid Amount');

  // Typing appends to the field, so the refused text has to go first.
  await user.clear(field());
  await user.type(field(), '4000');
  await press(`${stableCoins}_main`);
  await press('zakat_calculate');
  // 2.5% of the entered 4000 is 100.
  await waitFor(() => expect(screen.getByTestId('zakat_total').textContent).toBe('$100'));
  await press('zakat_pay');

  await user.click(await screen.findByTestId('stepper_right'));
  await waitFor(() => expect(screen.getByTestId('zakat_payment_button_3').textContent).toContain('$101'));
  // The zakat alone is $100, which at a price of 2 is 50 KOVA. The $101 in the other button gives
  // 101 / 2 = 50.5.
  expect(screen.getByTestId('zakat_payment_button_1').textContent).toContain('KOVA 50');
  expect(screen.getByTestId('zakat_payment_button_3').textContent).toContain('KOVA 50.5');
});

it('shows no result without a silver price', async () => {
  // Removes the AGS price that the first test left in the shared store. useSilverPrice then has to
  // search with getAssetsAll.
  stateStore.dispatch(setUserCommodityListActiveRedux([]));
  vi.stubGlobal('fetch', () => Promise.reject(new Error('offline')));
  const showToast = vi.spyOn(toasts, 'showToast');
  const user = userEvent.setup();
  open(ROOT.ZAKAT_ASSETS_LIST);
  await user.click(screen.getByTestId(`${stableCoins}_open`));
  await user.type(screen.getByTestId(`input_field_${stableCoins}`), '100');
  await press(`${stableCoins}_main`);
  await press('zakat_calculate');
  await waitFor(() => expect(showToast).toHaveBeenCalledWith(en.please_try_again));
  // queryByTestId returns null for a missing element, where getByTestId would throw.
  expect(screen.queryByTestId('zakat_total')).toBeNull();
});
