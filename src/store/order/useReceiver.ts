import { useEffect, useState } from 'react';
import { getAddressType } from '#/foundation/rules/tokens';
import type { UserToken } from '#/foundation/types';
import { kestroAPI, type KestroReceiverWallets } from '../data/kestroAPI';

/** Whom a payment in a token goes to, for its fee: a first payment to somebody can cost more than later ones. */
export function useReceiver(token: UserToken | undefined): string | undefined {
  const [wallets, setWallets] = useState<KestroReceiverWallets>();
  const isNeeded = token !== undefined;
  useEffect(() => {
    if (isNeeded) void kestroAPI.kestroWallets().then(setWallets);
  }, [isNeeded]);
  return token && wallets?.[getAddressType(token).chainType];
}
