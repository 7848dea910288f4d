import { stateStore } from '#/foundation/store/stateStore';
import { setUserRegisterData } from '#/vault/useUserWalletAll';
import { getReferralStats, type ReferralStats } from './endpoints';
import { useOwnAnswer } from './useOwnAnswer';

/** The screens read the account's code and kind from its stored record, which follows when the backend knows better. */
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

/** Who joined by the user's code, and what that brought him. Amounts are USD, and unknown until they are there. */
export function useReferralStats() {
  const { answer: referralStats, isLoading: loading, load } = useOwnAnswer(fetchReferralStats);
  return {
    referralStats,
    loading,
    withdrawableAmount: claimable(referralStats),
    totalWithdrawnAmount: referralStats && (referralStats.earningSummary?.totalWithdrawnUSD ?? 0),
    /** Loads them anew, and gives what can be claimed now. */
    reload: async () => claimable(await load()),
  };
}

const claimable = (stats: ReferralStats | undefined): number | undefined =>
  stats && (stats.earningSummary?.withdrawableUSD ?? 0);
