/*
 * Takes the wallet and passcode from the store, decrypts in an effect and keeps the outcome as
 * state, a failure included.
 */
import { useEffect, useState } from 'react';
import { useAppSelector } from '#/foundation/store/hooks';
import type { WalletDetail } from '#/foundation/types';
import { openSecret } from './openSecret';

export interface OpenedSecret {
  /**
   * Stored together with its secret, so the two match even right after the store has moved to
   * another wallet.
   */
  wallet: WalletDetail;
  /** Undefined when it can't be decrypted. */
  secret: string | undefined;
}

/** Decrypts the current wallet's phrase or private key. Undefined while it does so. */
export function useCurrentSecret(): OpenedSecret | undefined {
  const wallet = useAppSelector(({ userWallet }) => userWallet.walletDetail);
  const password = useAppSelector(({ passcode }) => passcode.passCodeDetail.password);
  const [opened, setOpened] = useState<OpenedSecret>();
  useEffect(() => {
    if (!wallet || !password) return undefined;
    // Cleared by the cleanup, so a slow decryption for an earlier wallet or passcode can't
    // overwrite a newer result.
    let isWanted = true;
    openSecret(wallet, password).then(
      (secret) => isWanted && setOpened({ wallet, secret }),
      () => isWanted && setOpened({ wallet, secret: undefined }),
    );
    return () => void (isWanted = false);
  }, [wallet, password]);
  return opened;
}
