import { sameText } from '#/foundation/rules/wallets';
import { useAppSelector } from '#/foundation/store/hooks';

/** The latest data from the governance API. */
export const useVEXACache = () => ({
  /** Only the current wallet's profile, so that nobody posts as the previous wallet. */
  profile: useAppSelector(({ vexa, userWallet }) =>
    sameText(vexa.profile?.walletAddress, userWallet.walletDetail?.addressEVM) ? vexa.profile : null,
  ),
  categories: useAppSelector(({ vexa }) => vexa.categories),
  proposalsData: useAppSelector(({ vexa }) => vexa.proposalsData),
  threadsData: useAppSelector(({ vexa }) => vexa.threadsData),
});
