/*
 * Runs the payment confirmation through the real sheet: `authorise()` opens it in a mounted
 * `AuthoriseHost`, and typed keys or a tap on Cancel settle the promise. Each test starts with a
 * passcode set and confirmation switched on.
 */
import { cleanup, render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { Provider } from 'react-redux';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { setLocalSettings } from '#/foundation/services/useAppSettings';
import { setUpPasscode } from '#/foundation/services/usePasscode';
import { stateStore } from '#/foundation/store/stateStore';
import { authorise } from './authorise';
import { AuthoriseHost } from './AuthoriseHost';
import { reinstall, toasts } from './core/testVault';

beforeEach(async () => {
  await setUpPasscode({ isActive: true, password: '135790' });
  await setLocalSettings({ initiated: true, txAuthRequired: true });
  render(
    <Provider store={stateStore}>
      <AuthoriseHost />
    </Provider>,
  );
});
afterEach(async () => {
  // Unmounting unregisters the host, which also cancels a request that is still open.
  cleanup();
  await reinstall();
});

const boxes = () => screen.getByTestId('passcode_boxes').getAttribute('aria-valuenow');

test('the passcode sheet opens over any screen, and only the right passcode confirms', async () => {
  // Not awaited yet, as it settles only after the input below.
  const answer = authorise();
  // The field takes the focus without a tap.
  expect(await screen.findByLabelText('Enter Passcode')).toBe(document.activeElement);
  await userEvent.keyboard('13579');
  expect(boxes()).toBe('5');
  // The sixth digit completes 135791, which is wrong: a toast appears and the boxes empty, so the
  // next attempt starts from zero.
  await userEvent.keyboard('1');
  await expect.poll(() => toasts).toEqual(['Invalid Passcode']);
  await expect.poll(boxes).toBe('0');
  await userEvent.keyboard('135790');
  expect(await answer).toBe(true);
});

test('cancelling refuses the payment', async () => {
  const answer = authorise();
  await userEvent.click(await screen.findByText('Cancel'));
  expect(await answer).toBe(false);
});
