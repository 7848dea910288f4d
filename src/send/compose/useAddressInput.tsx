import { useState } from 'react';
import { getAddressType } from '#/foundation/rules/tokens';
import type { UserToken } from '#/foundation/types';
import { isTokenItself } from '../lib/checks';
import { useAddressCheck } from '../useAddressCheck';

interface AddressOptions {
  token: UserToken | null;
  /** Handed over by another screen; a new object each time. */
  handedOver: { walletAddress?: string } | undefined;
}

/** The recipient's address in the field, and whether it is valid. */
export function useAddressInput({ token, handedOver }: AddressOptions) {
  const [{ text, isTyped }, setEntry] = useState({ text: '', isTyped: false });

  const family = token ? getAddressType(token).chainType : undefined;
  const [former, setFormer] = useState(family);
  if (family !== former) {
    setFormer(family);
    // An address is valid for one chain family only.
    if (former) setEntry({ text: '', isTyped: false });
  }
  const [given, setGiven] = useState<AddressOptions['handedOver']>();
  if (handedOver !== given) {
    setGiven(handedOver);
    if (handedOver?.walletAddress) setEntry({ text: handedOver.walletAddress.trim(), isTyped: false });
  }

  // An address that was not typed is complete, so it is checked at once.
  const isPayable = useAddressCheck(text, family, isTyped ? undefined : 0);
  const isValid = token && isTokenItself(token, text) ? false : isPayable;
  return {
    text,
    /** Empty until the address is known to be valid. */
    recipientAddress: isValid ? text : '',
    isInvalid: isValid === false,
    type: (typed: string) => setEntry({ text: typed.trim(), isTyped: true }),
    pick: (address: string) => setEntry({ text: address, isTyped: false }),
    clearRecipient: () => setEntry({ text: '', isTyped: false }),
  };
}
