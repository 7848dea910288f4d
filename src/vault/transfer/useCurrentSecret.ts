import { useEffect, useState } from 'react';
import { useAppSelector } from '#/foundation/store/hooks';
import type { WalletDetail } from '#/foundation/types';
import { openSecret } from './openSecret';

export interface OpenedSecret {
  wallet: WalletDetail;
  /** Nothing when it does not prove right. */
  secret: string | undefined;
}

/** The current wallet with its phrase or key in plain; nothing yet while it is being opened. */
export function useCurrentSecret(): OpenedSecret | undefined {
  const wallet = useAppSelector(({ userWallet }) => userWallet.walletDetail);
  const password = useAppSelector(({ passcode }) => passcode.passCodeDetail.password);
  const [opened, setOpened] = useState<OpenedSecret>();
  useEffect(() => {
    if (!wallet || !password) return undefined;
    let isWanted = true;
    openSecret(wallet, password).then(
      (secret) => isWanted && setOpened({ wallet, secret }),
      () => isWanted && setOpened({ wallet, secret: undefined }),
    );
    return () => void (isWanted = false);
  }, [wallet, password]);
  return opened;
}
