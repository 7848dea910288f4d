/*
 * Renders the banner element from useWalletBanner inside the real store and a stubbed navigator,
 * then taps through it. Pressing "Add Wallet" swaps the banner for the add panel, so a second
 * quick press may land on a button that has just appeared.
 */
import { render } from '@testing-library/react';
import { Provider } from 'react-redux';
import { expect, test, vi } from 'vitest';
import { stateStore } from '#/foundation/store/stateStore';
import { ScreenNavigation } from '#/ui/navigation/ScreenNavigation';
import type { StackNavigation } from '#/ui/navigation/screens';
import { tapAt } from '../../test/press';
import { stillStack } from '../../test/stack';
import { useWalletBanner } from './useWalletBanner';

const Banner = () => useWalletBanner().walletBanner;

test('after "Add Wallet", the first press on "Import" counts, unless it is the second of a double tap', () => {
  vi.useFakeTimers();
  const navigate = vi.fn<StackNavigation['navigate']>();
  render(
    <Provider store={stateStore}>
      <ScreenNavigation value={{ ...stillStack, navigate }}>
        <Banner />
      </ScreenNavigation>
    </Provider>,
  );
  tapAt('add_wallet', 150);
  tapAt('arrow_button_Import', 155);
  expect(navigate).not.toHaveBeenCalled();
  tapAt('add_wallet_close', 100);
  tapAt('add_wallet', 150);
  // The close and reopen restore the state of the first attempt. Only the number passed with the
  // Import tap differs: 155 after 150 was ignored, 215 after 150 must count.
  tapAt('arrow_button_Import', 215);
  // Comparing the whole call list also proves that navigation happened exactly once.
  expect(navigate.mock.calls).toEqual([['importWallet', undefined]]);
});
