/**
 * Forecasts the voting weight and the earnings of a lock, in coins and whole weeks. For display only, never for amounts
 * that are sent.
 */

/** Possible durations in weeks, with the voting weight per locked KOVA. */
export const durations = [
  { duration: 13, coefficient: 0.1 },
  { duration: 26, coefficient: 0.21 },
  { duration: 52, coefficient: 0.45 },
  { duration: 104, coefficient: 1 },
] as const;

export const longestLock = 104;

export const weeks = durations.map(({ duration }) => ({ label: String(duration), value: String(duration) }));

/** Indexed by the locker contract's tier number. */
export const tiersText = ['Bronze', 'Silver', 'Gold'] as const;

/** A user's lock. All 0 without one. */
export interface VEXAStakePosition {
  unlockableAmount: number;
  endWeek: number;
  startWeek: number;
}

/** Requirements of the tiers: KOVA as decimal text, and weeks. */
export interface VEXATiers {
  goldAmount: string;
  goldTime: number;
  silverAmount: string;
  silverTime: number;
}

/** True for a lock without voting weight yet: it counts from next week on. */
export const isWeightPending = (own: { userData: VEXAStakePosition; userWeight: string }): boolean =>
  own.userData.unlockableAmount > 0 && Number(own.userWeight) < 1;

export const get_vKOVA = (amount: number, coefficient: number): number => amount * coefficient;

export function getNewCoef(duration: number | string): number {
  const length = Number(duration);
  return durations.findLast((one) => length >= one.duration)?.coefficient ?? durations[0].coefficient;
}

/** Voting weight after an extension. It doesn't change if the lock then runs for the longest time. */
export const getNew_vKOVA = (
  added: number | string,
  left: number | string,
  weight: number,
  amount: number,
  coefficient: number,
): number => (Number(added) + Number(left) >= longestLock ? weight : weight + get_vKOVA(amount, coefficient));

export const getTimeCoeffient = (weight: number, amount: number): number => weight / amount;

/** Yearly return from voting (vROI), in percent of the stake, with three decimals. */
export function getVROI(weight: number, total: number, staked: number, deposit: number): string | 0 {
  if (!(staked > 0)) return 0;
  const yearly = (weight / (total > 0 ? total : 1)) * deposit * 52;
  return Number.isFinite(yearly) ? ((yearly / staked) * 100).toFixed(3) : 0;
}

export const weeklyRewards = (deposit: number, total: number, weight: number, undistributed: number): number =>
  ((deposit + undistributed) * weight) / total;

/** The tier that a lock would reach. */
export function plannedTier(amount: number, duration: number, tiers: VEXATiers | undefined): string {
  const reaches = (leastAmount = '', leastTime = 0) => amount >= Number(leastAmount) && duration >= leastTime;
  if (!tiers) return 'BRONZE';
  if (reaches(tiers.goldAmount, tiers.goldTime)) return 'GOLD';
  return reaches(tiers.silverAmount, tiers.silverTime) ? 'SILVER' : 'BRONZE';
}

/** The week whose deposits are paid out in `week`: they reach the voters some weeks later. */
export const depositWeek = (week: number, delay: 4 | 5): number => Math.max(0, week - delay);
