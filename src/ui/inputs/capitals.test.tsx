/*
 * Checks on Android that two fields meant for capitals keep the text as typed, while the logic
 * behind them accepts small letters. Two small components put the results of hooks on the page,
 * where the tests can read or click them. Both tests use the app's own store, and the referral
 * test also sends its link through it.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { afterEach, expect, test, vi } from 'vitest';
import { setDeepLinkRedux } from '#/foundation/store/sections/links';
import { stateStore } from '#/foundation/store/stateStore';
import { FirstChoices } from '#/shell/start/FirstChoices';
import { useReferralLink } from '#/shell/start/useReferralLink';
import { useGateSheet } from '#/vault/lock/useGateSheet';
import { deleteAllData } from '#/vault/removeWallets';

// Only platformOS is replaced; the rest of the module stays real. Vitest moves this call above the
// imports, so the fields see Android from the start.
vi.mock('#/platform/device', async (original) => ({ ...(await original()), platformOS: 'android' }));
// Lets the test see that a reset was confirmed without running the real deletion.
vi.mock('#/vault/removeWallets', () => ({ deleteAllData: vi.fn<typeof deleteAllData>() }));
afterEach(cleanup);

const nothing = () => undefined;

/**
 * An output element has the role "status", by which the test finds the code that would be sent.
 */
function Start() {
  const referral = useReferralLink(false);
  return (
    <>
      <FirstChoices referral={referral} onCreate={nothing} onImport={nothing} />
      <output>{referral.referralCode}</output>
    </>
  );
}
/**
 * The hook may give no sheet or no main action, so each step down to the action is optional.
 */
function ResetSheet() {
  const { content, buttons } = useGateSheet({ about: 'reset' }, nothing) ?? {};
  return (
    <>
      {content}
      <button onClick={() => buttons?.main?.action?.()}>Delete</button>
    </>
  );
}
/**
 * Sends the whole value as one change and returns the field, so that a test can read what the
 * field shows afterwards.
 */
const type = (id: string, value: string) => {
  const field = screen.getByTestId<HTMLInputElement>(`input_field_${id}`);
  fireEvent.change(field, { target: { value } });
  return field;
};

test('on Android, a referral code stays as typed, and is sent in small letters; one from a link is in capitals', () => {
  render(<Start />, { wrapper: ({ children }) => <Provider store={stateStore}>{children}</Provider> });
  const field = type('referral_code', 'abCd');
  const sent = () => screen.getByRole('status').textContent;
  expect([field.value, field.getAttribute('autocapitalize')]).toEqual(['abCd', 'characters']);
  expect(sent()).toBe('abcd');

  // The link arrives after typing and replaces the typed code: the field shows ALI7, but the code
  // to send is still in small letters.
  act(() => void stateStore.dispatch(setDeepLinkRedux('zemra://getstarted?referrer=ali7')));
  expect([field.value, sent()]).toEqual(['ALI7', 'ali7']);
});

test('on Android, the word that confirms a reset stays as typed, and small letters count', () => {
  render(<ResetSheet />, { wrapper: ({ children }) => <Provider store={stateStore}>{children}</Provider> });
  const confirm = () => fireEvent.click(screen.getByText('Delete'));
  expect(type('gate_reset_word', 'gxmcyj').value).toBe('gxmcyj');
  confirm();
  // The first word alone doesn't confirm; the whole phrase below does, whatever its case.
  expect(deleteAllData).not.toHaveBeenCalled();
  expect(type('gate_reset_word', 'gxmcyj Hnz').value).toBe('gxmcyj Hnz');
  confirm();
  expect(deleteAllData).toHaveBeenCalledOnce();
});
