import { useEffect, useEffectEvent, useState } from 'react';
import type { WalletKitClient } from '#/foundation/store/sections/walletConnect';
import { useCustomTokens } from '#/wallet/useCustomTokens';
import { keyOf, type Waiting } from './lib/line';
import { outlineOf, type Outline } from './outline';

/** What has to be known of a request before it can be shown. */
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
      // What comes back to the user is looked at anew: its fee may be another one by then.
      setKnown(undefined);
    };
  }, [key]);
  return known?.key === key ? known?.outline : undefined;
}
