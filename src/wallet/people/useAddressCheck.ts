import { useEffect, useState } from 'react';
import type { ChainType } from '#/foundation/enums';
import { useLatest } from '#/foundation/services/latest';
import { invalidAddress } from '#/send/invalidAddress';

/** People don't want to hear about half an address. */
const typingMs = 500;

/** Whether an address can be paid; undefined until that is known of this very text. */
export function useAddressCheck(address: string, chainType: ChainType): boolean | undefined {
  const [checked, setChecked] = useState<{ subject: string; isValid: boolean }>();
  const ask = useLatest();
  const subject = `${chainType} ${address}`;
  useEffect(() => {
    const isWanted = ask();
    if (!address) return undefined;
    const check = async () => {
      const isInvalid = await invalidAddress({ recipientAddress: address, chainType }).catch(() => undefined);
      if (isWanted() && isInvalid !== undefined) setChecked({ subject, isValid: !isInvalid });
    };
    const timer = setTimeout(() => void check(), typingMs);
    return () => clearTimeout(timer);
  }, [ask, address, chainType, subject]);
  return checked?.subject === subject ? checked.isValid : undefined;
}
