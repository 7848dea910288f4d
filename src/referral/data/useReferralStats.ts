import { stateStore } from '#/foundation/store/stateStore';
import { setUserRegisterData } from '#/vault/useUserWalletAll';
import { getReferralStats, type ReferralStats } from './endpoints';
import { useOwnAnswer } from './useOwnAnswer';

/** Updates the referral code and kind in the stored account, where screens read them, from the backend's answer. */
function keepAccount({ referralType, referralCode }: ReferralStats): void {
  const known = stateStore.getState().userWallet.userRegisterData?.userAccountId;
  if (!known || !referralType || !referralCode) return;
  if (known.referralCode && known.referralType === referralType) return;
  void setUserRegisterData({ userAccountId: { ...known, referralCode, referralType } });
}

async function fetchReferralStats(caller: Parameters<typeof getReferralStats>[0]) {
  const stats = await getReferralStats(caller);
  if (stats) keepAccount(stats);
  return stats;
}

/** Number of users who joined with the user's code, and his rewards. Amounts are in USD, and undefined until loaded. */
export function useReferralStats() {
  const { answer: referralStats, isLoading: loading, load } = useOwnAnswer(fetchReferralStats);
  return {
    referralStats,
    loading,
    withdrawableAmount: claimable(referralStats),
    totalWithdrawnAmount: referralStats && (referralStats.earningSummary?.totalWithdrawnUSD ?? 0),
    /** Reloads the stats, and returns the amount that can be claimed now. */
    reload: async () => claimable(await load()),
  };
}

const claimable = (stats: ReferralStats | undefined): number | undefined =>
  stats && (stats.earningSummary?.withdrawableUSD ?? 0);
