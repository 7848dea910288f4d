/*
 * Picks the current wallet's addresses from the store as one stable object, which matters to hooks
 * that compare it by identity or use it as an effect's dependency.
 */
import { useMemo } from 'react';
import { getAddressesOnly } from '#/foundation/rules/wallets';
import { useAppSelector } from '#/foundation/store/hooks';
import type { FamilyAddresses } from '#/foundation/types';

/** The current wallet's addresses. The object stays the same until one of them changes. */
export function useOwnAddresses(): FamilyAddresses {
  // Selected one by one, so that a change of the wallet's name or colour doesn't produce a new
  // object.
  const addressEVM = useAppSelector(({ userWallet }) => userWallet.walletDetail?.addressEVM);
  const addressBTC = useAppSelector(({ userWallet }) => userWallet.walletDetail?.addressBTC);
  const addressSolana = useAppSelector(({ userWallet }) => userWallet.walletDetail?.addressSolana);
  return useMemo(
    () => getAddressesOnly({ addressEVM, addressBTC, addressSolana }),
    [addressEVM, addressBTC, addressSolana],
  );
}
