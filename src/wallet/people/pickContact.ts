import type { AddressTypes } from '#/foundation/enums';
import { setContactSelected } from '#/foundation/services/useContacts';
import { stateStore } from '#/foundation/store/stateStore';
import type { ContactEntry } from '#/foundation/types';
import { Navigation } from '#/ui/navigation/Navigation';
import type { StackNavigation } from '#/ui/navigation/screens';

const selected = () => stateStore.getState().contactsCache.contactSelected;

/**
 * Opens the contacts to pick one, and resolves with it when the user returns. Undefined without a choice. Only the
 * calling screen gets it, as other screens select contacts, too.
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
