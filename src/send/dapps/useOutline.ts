import { useEffect, useEffectEvent, useState } from 'react';
import type { WalletKitClient } from '#/foundation/store/sections/walletConnect';
import { useCustomTokens } from '#/wallet/useCustomTokens';
import { keyOf, type Waiting } from './lib/queue';
import { outlineOf, type Outline } from './outline';

/** Loads the details of a request that the dialog shows. */
export function useOutline(client: WalletKitClient | null, waiting: Waiting | undefined): Outline | undefined {
  const { getTokenInfo } = useCustomTokens();
  const [known, setKnown] = useState<{ key: string; outline: Outline }>();
  const key = waiting && keyOf(waiting);
  const look = useEffectEvent(async (): Promise<Outline | undefined> => {
    if (!client || waiting?.kind !== 'request') return undefined;
    return outlineOf(client, waiting.request, getTokenInfo).catch((error: unknown): Outline => {
      console.debug('A request could not be read', error);
      return { refusal: 'damaged' };
    });
  });
  useEffect(() => {
    let isWanted = true;
    void look().then((outline) => {
      if (isWanted && key && outline) setKnown({ key, outline });
    });
    return () => {
      isWanted = false;
      // A request that comes back to the user is read again, as its fee may have changed.
      setKnown(undefined);
    };
  }, [key]);
  return known?.key === key ? known?.outline : undefined;
}
