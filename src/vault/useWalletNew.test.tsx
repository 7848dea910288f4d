/*
 * Imports a phrase that is too short through a minimal component, then checks the error dialog
 * that `useWalletNew` renders: it appears, doesn't contain the phrase's word "winner", and closes
 * again.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react';
import { Provider } from 'react-redux';
import { expect, test } from 'vitest';
import { stateStore } from '#/foundation/store/stateStore';
import { MainButton } from '#/ui/atoms/MainButton';
import { useTheme } from '#/ui/atoms/useTheme';
import { press } from '../../test/press';
import { useWalletNew } from './useWalletNew';

/**
 * What each `createWallet` call resolved to, kept outside the component for the test to read.
 */
const results: unknown[] = [];

function Import() {
  const { createWallet, errorModal } = useWalletNew();
  const { colors } = useTheme();
  const start = () => void createWallet({ seedPhrase: 'legal winner thank' }).then((wallet) => results.push(wallet));
  return (
    <>
      <MainButton colors={colors} text="Import" onPress={start} testID="import" />
      {errorModal}
    </>
  );
}

test('a failed import shows an error without any word of the phrase', async () => {
  render(
    <Provider store={stateStore}>
      <Import />
    </Provider>,
  );
  fireEvent.click(screen.getByTestId('import'));
  expect(await screen.findByText('Setup Failed', undefined, { timeout: 20_000 })).toBeTruthy();
  expect(document.body.textContent).not.toContain('winner');
  // One undefined entry: the promise resolved once and did not reject.
  expect(results).toEqual([undefined]);
  await press('wallet_error_close');
  await waitFor(() => expect(screen.queryByText('Setup Failed')).toBeNull());
});
