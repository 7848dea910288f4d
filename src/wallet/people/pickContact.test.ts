/*
 * Checks how a pick settles when the calling screen regains focus. A fake stack keeps the
 * listeners in a set, and the tests fire them by hand. `pickContact` clears the selection and
 * subscribes before it returns, so a test must call it before selecting a contact or coming back.
 */
import { beforeEach, expect, test } from 'vitest';
import { setContactSelected } from '#/foundation/services/useContacts';
import { stateStore } from '#/foundation/store/stateStore';
import type { StackNavigation } from '#/ui/navigation/screens';
import { stillStack } from '../../../test/stack';
import { pickContact } from './pickContact';

const [amina, bilal] = [
  { id: 1, n: 'Amina', a: '0x1' },
  { id: 2, n: 'Bilal', a: '0x2' },
];
const listeners = new Set<() => void>();
const comeBack = () => listeners.forEach((listener) => listener());
const stack: StackNavigation = {
  ...stillStack,
  addListener: (_, listener) => {
    listeners.add(listener);
    return () => listeners.delete(listener);
  },
};

beforeEach(() => {
  listeners.clear();
  setContactSelected(amina);
});

test('the picked contact is returned, once', async () => {
  const picking = pickContact(stack, 'EVM');
  setContactSelected(bilal);
  comeBack();
  expect(await picking).toBe(bilal);
  // The listener has removed itself, so a later focus can't put back the old contact over a newer
  // choice.
  expect(listeners.size).toBe(0);
});

test('going back without a choice keeps the previous contact', async () => {
  const picking = pickContact(stack, 'EVM');
  comeBack();
  expect(await picking).toBeUndefined();
  expect(stateStore.getState().contactsCache.contactSelected).toBe(amina);
});
