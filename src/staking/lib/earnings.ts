import type { StakingFigures } from '../contracts/figures';
import { getVROI, isWeightPending, weeklyRewards } from './maths';

/** Return and weekly reward of the user's lock; undefined while the figures of the session are missing. */
export function earningsOf({ own, totalWeight, session }: StakingFigures) {
  if (!session) return undefined;
  const { userData, userWeight } = own;
  const [weight, total] = isWeightPending(own)
    ? [session.weeklyWeight, session.nextTotalWeight]
    : [userWeight, totalWeight];
  const cents = (amount: number | string) => Math.round(Number(amount) * 100) / 100;
  const undistributed = Number(session.lastAmount) - Number(session.lastClaimable);
  return {
    vROI: getVROI(Number(weight), Number(total), cents(userData.unlockableAmount), cents(session.deposit)),
    reward: weeklyRewards(Number(session.deposit), Number(totalWeight), Number(session.weeklyWeight), undistributed),
  };
}
