/*
 * Tests ContactUpdate with the address check replaced by promises that the test settles by hand.
 * One test gives a mounted form new parameters, the other types new addresses before and after
 * earlier checks are answered. Both use the same store, so each sets the selected contact before
 * it renders.
 */
import { act, cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { Provider } from 'react-redux';
import { afterEach, expect, test, vi } from 'vitest';
import { setContactSelected } from '#/foundation/services/useContacts';
import { stateStore } from '#/foundation/store/stateStore';
import { stillStack } from '../../../test/stack';
import ContactUpdate from './ContactUpdate';

const checks: { address: string; answer: (isInvalid: boolean) => void }[] = [];
// Vitest moves this call above the imports. That works because the factory touches checks only
// when invalidAddress is called, long after the array exists.
vi.mock('#/chains/invalidAddress', () => ({
  invalidAddress: ({ recipientAddress: address }: { recipientAddress: string }) =>
    new Promise((answer) => checks.push({ address, answer })),
}));

afterEach(cleanup);

const form = (params?: { walletAddress?: string; blockchain?: string }) => (
  <Provider store={stateStore}>
    <ContactUpdate navigation={stillStack} route={{ key: 'form', name: 'addcontact', params }} />
  </Provider>
);
const field = (name: string) => screen.getByTestId<HTMLInputElement>(`input_field_${name}`);
const typed = () => [field('name').value, field('wallet').value];

test('an open form never mixes two contacts', () => {
  setContactSelected({ id: 1, n: 'Amina', a: '0x1', c: 60 });
  const { rerender } = render(form({ walletAddress: '' }));
  fireEvent.change(field('name'), { target: { value: 'Amina R.' } });
  // An address without a blockchain counts as a scan: the typed name survives and only the address
  // changes.
  rerender(form({ walletAddress: '0xscanned' }));
  expect(typed()).toEqual(['Amina R.', '0xscanned']);

  // Another contact is added from a receipt.
  act(() => setContactSelected(null));
  rerender(form({ walletAddress: '0xstranger', blockchain: '0' }));
  expect(typed()).toEqual(['', '0xstranger']);
  expect(screen.queryByTestId('contact_delete')).toBeNull();
});

test('a stale answer about an earlier address is ignored', async () => {
  setContactSelected(null);
  render(form());
  fireEvent.change(field('name'), { target: { value: 'Bilal' } });
  // Waits until the check for this address is the last one asked, then returns it, so the test can
  // answer exactly that one.
  const type = async (address: string) => {
    fireEvent.change(field('wallet'), { target: { value: address } });
    await waitFor(() => expect(checks.at(-1)?.address).toBe(address), { timeout: 20_000 });
    return checks.at(-1);
  };
  const save = () => screen.getByTestId('contact_save');
  const first = await type('0xgood');
  const second = await type('0xbad');
  // False means "not invalid", but it concerns 0xgood while the field already holds 0xbad.
  await act(async () => first?.answer(false));
  expect(save().textContent).toBe('Invalid Address');
  await act(async () => second?.answer(true));
  expect(save().textContent).toBe('Invalid Address');
  const third = await type('0xgood');
  await act(async () => third?.answer(false));
  expect(save().textContent).toBe('Add Contact');
});
