import { Decimal } from '#/foundation/format/decimal';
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

/** What a new lock is reckoned with; a screen opened by its name alone has none of it. */
export interface StakeParams {
  kovaTokenBalance: string;
  tiers: VEXATiers;
  currentWeek: number;
  totalWeight: string;
  weeklyTotalWeight: string;
  depositAmount: string;
}

/** What would come of a new lock. */
export function stakePreview(amount: string, weeks: string, params: Partial<StakeParams>, now = Date.now()) {
  const { tiers, currentWeek, totalWeight, weeklyTotalWeight, depositAmount } = params;
  const kova = Number(amount) || 0;
  const coefficient = getNewCoef(weeks);
  const weight = get_vKOVA(Math.round(kova * 100) / 100, coefficient);
  // A lock of a Monday weighs at once, any other from next week on.
  const isMonday = isLocalMonday(now);
  const others = Number(currentWeek && !isMonday ? weeklyTotalWeight : totalWeight) || 0;
  return {
    coefficient,
    vROI: getVROI(weight, others + (isMonday ? 0 : weight), kova, Number(depositAmount) || 0),
    tier: plannedTier(kova, Number(weeks), tiers),
    locks: now,
    unlocks: now + Number(weeks) * 7 * 86_400_000,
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

/** For a screen that was opened by its name alone. */
export const withoutLock: ExtendParams = {
  userData: { unlockableAmount: 0, startWeek: 0, endWeek: 0 },
  userWeight: '0',
  contractStartTime: 0,
  currentWeek: 0,
  totalWeight: '0',
  depositAmount: '0',
  tiers: { goldAmount: '0', goldTime: 0, silverAmount: '0', silverTime: 0 },
};

/** What would come of a longer lock. */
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

/** The weight of a lock with more KOVA in it. */
export function toppedUpWeight(amount: string, userWeight: string, { unlockableAmount }: VEXAStakePosition): number {
  const coefficient = unlockableAmount > 0 ? getTimeCoeffient(Number(userWeight), unlockableAmount) : 0;
  return Number(userWeight) + get_vKOVA(Number(amount) || 0, coefficient);
}

/** What a Max button fills in where the figure is for people: rounded down, and never more than there is. */
export function roundedMax(balance: string): string {
  const exact = new Decimal(balance);
  return (exact.gt(1000) ? exact.integerValue(Decimal.ROUND_DOWN) : exact.precision(3, Decimal.ROUND_DOWN)).toFixed();
}
