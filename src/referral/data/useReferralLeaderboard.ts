import { useUserWallet } from '#/foundation/services/useUserWallet';
import { rankedUsers } from '../lib/ranking';
import { getReferralLeaderboard } from './endpoints';
import { useOwnAnswer } from './useOwnAnswer';

/** Ranking of the users who invite most friends, among users of the same kind. */
export function useReferralLeaderboard() {
  const { answer: leaderboardData, isLoading: loading } = useOwnAnswer(getReferralLeaderboard);
  const { userRegisterData } = useUserWallet();
  const getAllUsers = () => rankedUsers(leaderboardData, userRegisterData?.userAccountId?.referralType);
  return { leaderboardData, loading, getAllUsers, getTopUsers: () => getAllUsers().slice(0, 3) };
}
