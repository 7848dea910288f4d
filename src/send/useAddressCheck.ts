import { useEffect, useState } from 'react';
import { invalidAddress } from '#/chains/invalidAddress';
import type { ChainType } from '#/foundation/enums';
import { useLatest } from '#/foundation/timing/latest';

/** People don't want to hear about half an address. */
const typingMs = 500;

/** Whether an address can be paid; undefined until that is known of this very text. It is asked once the user pauses. */
export function useAddressCheck(
  address: string,
  chainType: ChainType | undefined,
  pauseMs = typingMs,
): boolean | undefined {
  const [checked, setChecked] = useState<{ subject: string; isValid: boolean }>();
  const ask = useLatest();
  const subject = `${chainType} ${address}`;
  useEffect(() => {
    const isWanted = ask();
    if (!address || !chainType) return undefined;
    const check = async () => {
      const isInvalid = await invalidAddress({ recipientAddress: address, chainType }).catch(() => undefined);
      if (isWanted() && isInvalid !== undefined) setChecked({ subject, isValid: !isInvalid });
    };
    const timer = setTimeout(() => void check(), pauseMs);
    return () => clearTimeout(timer);
  }, [ask, address, chainType, subject, pauseMs]);
  return checked?.subject === subject ? checked.isValid : undefined;
}
