import type { AddressTypes } from '#/foundation/enums';
import { setContactSelected } from '#/foundation/services/useContacts';
import { stateStore } from '#/foundation/store/stateStore';
import type { ContactEntry } from '#/foundation/types';
import { Navigation } from '#/ui/navigation/Navigation';
import type { StackNavigation } from '#/ui/navigation/screens';

const selected = () => stateStore.getState().contactsCache.contactSelected;

/**
 * Lets the user pick a contact for the screen that asks, and only for that one: contacts are opened elsewhere, too. Nothing
 * when he comes back without one.
 */
export function pickContact(stack: StackNavigation, addressType: AddressTypes): Promise<ContactEntry | undefined> {
  const before = selected();
  setContactSelected(null);
  return new Promise((resolve) => {
    const stop = stack.addListener('focus', () => {
      stop();
      const picked = selected();
      if (!picked) setContactSelected(before);
      resolve(picked ?? undefined);
    });
    Navigation.goToContacts(stack, { addressType });
  });
}
