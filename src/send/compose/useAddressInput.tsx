import { useEffect, useState } from 'react';
import { getAddressType } from '#/foundation/rules/tokens';
import { useLatest } from '#/foundation/services/latest';
import type { UserToken } from '#/foundation/types';
import { invalidAddress } from '../invalidAddress';

interface AddressOptions {
  token: UserToken | null;
  /** Handed over by another screen: a new record each time. */
  handedOver: { walletAddress?: string } | undefined;
}

/** People don't want to hear about half an address. */
const typingPause = 500;

/** The recipient: what stands in the field, and whether it can be paid. */
export function useAddressInput({ token, handedOver }: AddressOptions) {
  const [{ text, isTyped }, setEntry] = useState({ text: '', isTyped: false });
  const [checked, setChecked] = useState<{ text: string; family: string; isInvalid: boolean }>();
  const ask = useLatest();

  const family = token ? getAddressType(token).chainType : undefined;
  const [former, setFormer] = useState(family);
  if (family !== former) {
    setFormer(family);
    // No address serves two chain families.
    if (former) setEntry({ text: '', isTyped: false });
  }
  const [given, setGiven] = useState<AddressOptions['handedOver']>();
  if (handedOver !== given) {
    setGiven(handedOver);
    if (handedOver?.walletAddress) setEntry({ text: handedOver.walletAddress.trim(), isTyped: false });
  }

  useEffect(() => {
    const isWanted = ask();
    if (!text || !family) return undefined;
    const check = async () => {
      const isInvalid = await invalidAddress({ recipientAddress: text, chainType: family }).catch(() => undefined);
      if (isWanted() && isInvalid !== undefined) setChecked({ text, family, isInvalid });
    };
    const timer = setTimeout(() => void check(), isTyped ? typingPause : 0);
    return () => clearTimeout(timer);
  }, [ask, text, family, isTyped]);

  // An answer counts for what was asked, and for nothing else.
  const answer = text && checked?.text === text && checked.family === family ? checked : undefined;
  return {
    text,
    /** Empty until it was found valid. */
    recipientAddress: answer?.isInvalid === false ? text : '',
    isInvalid: answer?.isInvalid === true,
    type: (typed: string) => setEntry({ text: typed.trim(), isTyped: true }),
    pick: (address: string) => setEntry({ text: address, isTyped: false }),
    clearRecipient: () => setEntry({ text: '', isTyped: false }),
  };
}
