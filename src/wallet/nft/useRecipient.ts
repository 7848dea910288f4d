/*
 * Keeps the recipient's address for an NFT transfer and checks it against the NFT's chain. Typing,
 * scanning and picking a contact all write to the same text. A scanned address is checked at once,
 * with a message if it is invalid; otherwise the check runs when the caller awaits `isPayable`.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { invalidAddress } from '#/chains/invalidAddress';
import { getAddressType } from '#/foundation/rules/tokens';
import { setContactSelected } from '#/foundation/services/useContacts';
import { useLang } from '#/foundation/services/useLang';
import { showToast } from '#/foundation/toast';
import type { NftItem } from '#/foundation/types';
import { fluent } from '#/i18n/fluent';
import type { StackNavigation } from '#/ui/navigation/screens';
import { pickContact } from '../people/pickContact';

/** The recipient of an NFT: typed, scanned, or picked from the contacts. */
export function useRecipient({ tokenMetadata }: NftItem, scanned: { importAddress?: string } | undefined) {
  const { langText } = useLang();
  const [text, setText] = useState('');
  /** The last invalid address. */
  const [refused, setRefused] = useState('');
  const { addressType, chainType } = getAddressType(tokenMetadata);

  // The scan result already taken over. Comparing objects during rendering applies each result
  // once, so later typing is not overwritten when the hook runs again.
  const [given, setGiven] = useState<typeof scanned>();
  if (scanned !== given) {
    setGiven(scanned);
    if (scanned?.importAddress) setText(scanned.importAddress);
  }
  // As an effect event it reads the current language without being a dependency, so changing the
  // language does not repeat the check and its message.
  const refuse = useEffectEvent((address: string) => {
    setRefused(address);
    showToast(fluent(`${langText.Invalid} ${langText.Address}`), 'long');
  });
  useEffect(() => {
    const recipientAddress = scanned?.importAddress;
    if (!recipientAddress) return;
    void invalidAddress({ recipientAddress, chainType }).then((isInvalid) => isInvalid && refuse(recipientAddress));
  }, [scanned, chainType]);

  // Ignores a contact that was selected for something else.
  useEffect(() => setContactSelected(null), []);

  return {
    text,
    type: (typed: string) => setText(typed.trim()),
    isRefused: text !== '' && text === refused,
    // Marks an invalid text as refused but shows no toast. The mark goes away once the text
    // differs.
    isPayable: async (): Promise<boolean> => {
      const isInvalid = await invalidAddress({ recipientAddress: text, chainType });
      if (isInvalid) setRefused(text);
      return !isInvalid;
    },
    pick: async (stack: StackNavigation): Promise<void> => {
      // Without a contact the text stays as it is.
      const contact = await pickContact(stack, addressType);
      if (contact) setText(contact.a ?? '');
    },
  };
}
