import { useEffect, useState } from 'react';
import { invalidAddress } from '#/chains/invalidAddress';
import type { ChainType } from '#/foundation/enums';
import { useLatest } from '#/foundation/timing/latest';

/** In ms. While the user is typing, half an address must not count as invalid. */
const typingMs = 500;

/** Whether an address can be paid; undefined while that is unknown for this very text. The check is debounced. */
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
