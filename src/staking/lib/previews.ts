import { Decimal } from '#/foundation/format/decimal';
import { timeAdj } from '#/foundation/format/time';
import { isLocalMonday } from './cycle';
import {
  get_vKOVA,
  getNew_vKOVA,
  getNewCoef,
  getTimeCoeffient,
  getVROI,
  longestLock,
  plannedTier,
  type VEXAStakePosition,
  type VEXATiers,
} from './maths';

/** Input for the preview of a new lock. It is missing if the screen was opened without parameters. */
export interface StakeParams {
  kovaTokenBalance: string;
  tiers: VEXATiers;
  currentWeek: number;
  totalWeight: string;
  weeklyTotalWeight: string;
  depositAmount: string;
}

/** Preview of a new lock. */
export function stakePreview(amount: string, weeks: string, params: Partial<StakeParams>, now = Date.now()) {
  const { tiers, currentWeek, totalWeight, weeklyTotalWeight, depositAmount } = params;
  const kova = Number(amount) || 0;
  const coefficient = getNewCoef(weeks);
  const weight = get_vKOVA(Math.round(kova * 100) / 100, coefficient);
  // A lock made on a Monday counts at once, any other from next week on.
  const isMonday = isLocalMonday(now);
  const others = Number(currentWeek && !isMonday ? weeklyTotalWeight : totalWeight) || 0;
  return {
    coefficient,
    vROI: getVROI(weight, others + (isMonday ? 0 : weight), kova, Number(depositAmount) || 0),
    tier: plannedTier(kova, Number(weeks), tiers),
    locks: now,
    unlocks: now + Number(weeks) * 7 * timeAdj.oneDay,
  };
}

export interface ExtendParams {
  userData: VEXAStakePosition;
  userWeight: string;
  contractStartTime: number;
  currentWeek: number;
  totalWeight: string;
  depositAmount: string;
  tiers: VEXATiers;
}

/** Defaults for a screen that was opened without parameters. */
export const withoutLock: ExtendParams = {
  userData: { unlockableAmount: 0, startWeek: 0, endWeek: 0 },
  userWeight: '0',
  contractStartTime: 0,
  currentWeek: 0,
  totalWeight: '0',
  depositAmount: '0',
  tiers: { goldAmount: '0', goldTime: 0, silverAmount: '0', silverTime: 0 },
};

/** Preview of an extended lock. */
export function extendPreview(added: string, params: ExtendParams) {
  const { userData, userWeight, currentWeek, totalWeight, depositAmount, tiers } = params;
  const { unlockableAmount, startWeek, endWeek } = userData;
  const left = endWeek - currentWeek;
  const coefficient = getNewCoef(added);
  const weight = getNew_vKOVA(added, left, Number(userWeight), unlockableAmount, coefficient);
  return {
    left,
    coefficient,
    weight,
    vROI: getVROI(weight, Number(totalWeight), unlockableAmount, Number(depositAmount)),
    tier: plannedTier(unlockableAmount, Number(added) + endWeek - startWeek, tiers),
    isTooLong: left + Number(added) > longestLock,
  };
}

/** Voting weight of a lock after a top-up. */
export function toppedUpWeight(amount: string, userWeight: string, { unlockableAmount }: VEXAStakePosition): number {
  const coefficient = unlockableAmount > 0 ? getTimeCoeffient(Number(userWeight), unlockableAmount) : 0;
  return Number(userWeight) + get_vKOVA(Number(amount) || 0, coefficient);
}

/** A short amount for Max: the balance, rounded down. */
export function roundedMax(balance: string): string {
  const exact = new Decimal(balance);
  return (exact.gt(1000) ? exact.integerValue(Decimal.ROUND_DOWN) : exact.precision(3, Decimal.ROUND_DOWN)).toFixed();
}
