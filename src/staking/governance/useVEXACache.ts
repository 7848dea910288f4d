import { sameText } from '#/foundation/rules/wallets';
import { useAppSelector } from '#/foundation/store/hooks';

/** What the governance API last told. */
export const useVEXACache = () => ({
  /** Only the current wallet's: nobody writes in the name of the one before it. */
  profile: useAppSelector(({ vexa, userWallet }) =>
    sameText(vexa.profile?.walletAddress, userWallet.walletDetail?.addressEVM) ? vexa.profile : null,
  ),
  categories: useAppSelector(({ vexa }) => vexa.categories),
  proposalsData: useAppSelector(({ vexa }) => vexa.proposalsData),
  threadsData: useAppSelector(({ vexa }) => vexa.threadsData),
});
