/** Reads the staking contracts with as few requests as possible. Amounts are coins, as decimal text. */
import { loadChains } from '#/chains/load';
import { isStaging } from '#/foundation/appState';
import { vexaChainId } from '#/foundation/constants';
import { toCoin } from '#/foundation/format/units';
import { settings } from '#/foundation/settings/settings';
import { isLocalMonday } from '../lib/cycle';
import { depositWeek, isWeightPending, tiersText, type VEXAStakePosition, type VEXATiers } from '../lib/maths';

/**
 * Result of readFigures. The first group is the same for all wallets, while own and session depend
 * on the owner. Amounts stay text, which keeps digits that a number would round.
 */
export interface StakingFigures {
  /** Week number of the locker contract, counted from its start. */
  currentWeek: number;
  /** Seconds */
  contractStartTime: number;
  /**
   * KOVA balance of the locker contract itself.
   */
  totalStaked: string;
  totalWeight: string;
  weeklyTotalWeight: string;
  /**
   * Deposit of the week that readStake picks with depositWeek, which differs on a local Monday.
   */
  depositAmount: string;
  tiers: VEXATiers;
  activeProposals: number;
  own: OwnFigures;
  /** Only with a lock. Also missing if one of its contracts fails, so that the rest still works. */
  session?: SessionFigures;
}

/** Figures of one wallet. */
export interface OwnFigures {
  kovaBalance: string;
  userWeight: string;
  /** Weight already used for votes this week. */
  participation: string;
  /**
   * Undefined if the contract's tier number has no entry in tiersText.
   */
  tier: string | undefined;
  userData: VEXAStakePosition;
  /** Unclaimed rewards, with or without a lock. Undefined if the contract fails. */
  claimable: string | undefined;
}

/** Rewards for voting. */
export interface SessionFigures {
  /**
   * The wallet's weight for the current week, or for the next one while its weight is still
   * pending.
   */
  weeklyWeight: string;
  nextTotalWeight: string;
  deposit: string;
  /** Last week's rewards, and the part of them that was distributed. */
  lastAmount: string;
  lastClaimable: string;
}

type Read<Result> = { status: 'success'; result: Result } | { status: 'failure'; error: Error };

/** Throws if the read has failed: an unknown figure is not 0. */
function given<Result>(read: Read<Result>): Result {
  if (read.status === 'failure') throw read.error;
  return read.result;
}
/**
 * Both helpers go through given, so a failed read throws here and doesn't turn into "0". Use count
 * just for small integers such as weeks, times and indexes: Number is exact up to 2^53 - 1.
 */
const coins = (read: Read<bigint>): string => toCoin(given(read));
const count = (read: Read<bigint>): number => Number(given(read));

/**
 * Pairs each address with its ABI, ready to be spread into a read. The settings are looked up on
 * each call, so the addresses follow the current staging state.
 */
async function contracts() {
  const { readEach, toAddress, ...tables } = await loadChains();
  const { VEXA_LOCKER, VEXA_VOTER, VEXA_REWARDS_DISTRIBUTION, VEXA_EMISSIONS, KOVA_TOKEN } = settings(isStaging());
  return {
    readEach,
    toAddress,
    locker: { address: toAddress(VEXA_LOCKER), abi: tables.lockerABI },
    voter: { address: toAddress(VEXA_VOTER), abi: tables.voterABI },
    rewards: { address: toAddress(VEXA_REWARDS_DISTRIBUTION), abi: tables.rewardDistributionABI },
    emissions: { address: toAddress(VEXA_EMISSIONS), abi: tables.emissionsABI },
    kova: { address: toAddress(KOVA_TOKEN), abi: tables.tokenABI },
  };
}

/** Reads all figures of the staking screen. Rejects when one can't be read. */
export async function readFigures(owner: string): Promise<StakingFigures> {
  const { caughtUp } = await loadChains();
  // Awaited before the first read; if it rejects, readFigures rejects and nothing is read.
  await caughtUp(vexaChainId, owner);
  const figures = await readStake(owner);
  // An end week of 0 means that the wallet has no lock, so the session reads are skipped.
  if (figures.own.userData.endWeek === 0) return figures;
  // Unlike a failure in readStake, this one is logged and swallowed: the caller gets all other
  // figures with session undefined.
  const session = await readSession(owner, figures).catch((error: unknown) => {
    console.debug("The week's rewards could not be read", error);
    return undefined;
  });
  return { ...figures, session };
}

/**
 * Needs two rounds: the week number comes first because several calls of the second round take it,
 * or a week derived from it, as an argument.
 */
async function readStake(owner: string): Promise<StakingFigures> {
  const { readEach, toAddress, locker, voter, emissions, kova } = await contracts();
  const user = toAddress(owner);
  const [first] = await readEach(vexaChainId, [{ ...locker, functionName: 'getWeek' }]);
  const week = given(first);
  const currentWeek = Number(week);
  // The second argument is 5 on a local Monday and 4 on other days. In week 0 it is 4 even on a
  // Monday.
  const rewardedWeek = depositWeek(currentWeek, currentWeek > 0 && isLocalMonday() ? 5 : 4);

  // Results are matched to calls by position alone. Add, remove or move a name and its call
  // together, or figures end up in the wrong fields.
  const [start, staked, total, weekly, deposit, gold, silver, active, balance, weight, voted, tier, lock, owed] =
    await readEach(vexaChainId, [
      { ...locker, functionName: 'startTime' },
      { ...kova, functionName: 'balanceOf', args: [locker.address] },
      { ...locker, functionName: 'totalWeight' },
      { ...locker, functionName: 'weeklyTotalWeight', args: [week] },
      { ...emissions, functionName: 'getDepositAmount', args: [BigInt(rewardedWeek)] },
      { ...locker, functionName: 'goldTierParams' },
      { ...locker, functionName: 'silverTierParams' },
      { ...voter, functionName: 'activeProposals' },
      { ...kova, functionName: 'balanceOf', args: [user] },
      { ...locker, functionName: 'userWeight', args: [user] },
      { ...voter, functionName: 'userVotingParticipation', args: [user, week] },
      { ...locker, functionName: 'getTier', args: [user] },
      { ...locker, functionName: 'userUnlockData', args: [user] },
      { ...voter, functionName: 'getUserClaimable', args: [user] },
    ]);
  const [goldAmount, goldTime] = given(gold);
  const [silverAmount, silverTime] = given(silver);
  // The contract gives the end week before the start week.
  const [locked, endWeek, startWeek] = given(lock);
  // Any failed read rejects the whole result, except owed, which just leaves claimable undefined.
  // unlockableAmount is the one amount converted to a number.
  return {
    currentWeek,
    contractStartTime: count(start),
    totalStaked: coins(staked),
    totalWeight: coins(total),
    weeklyTotalWeight: coins(weekly),
    depositAmount: coins(deposit),
    tiers: {
      goldAmount: toCoin(goldAmount),
      goldTime: Number(goldTime),
      silverAmount: toCoin(silverAmount),
      silverTime: Number(silverTime),
    },
    activeProposals: count(active),
    own: {
      kovaBalance: coins(balance),
      userWeight: coins(weight),
      participation: coins(voted),
      tier: tiersText[count(tier)],
      userData: {
        unlockableAmount: Number(toCoin(locked)),
        endWeek: Number(endWeek),
        startWeek: Number(startWeek),
      },
      claimable: owed.status === 'success' ? toCoin(owed.result) : undefined,
    },
  };
}

/**
 * Reads what depends on the lock, using the week and position that readStake has already fetched.
 * One failed read throws, so the session is either complete or absent.
 */
async function readSession(owner: string, { currentWeek, own }: StakingFigures): Promise<SessionFigures> {
  const { readEach, toAddress, locker, voter, rewards, emissions } = await contracts();
  const user = toAddress(owner);
  const isPending = isWeightPending(own);
  // Clamped because a week can't be negative: in week 7 this is 6, and in week 0 it stays 0.
  const lastWeek = BigInt(Math.max(0, currentWeek - 1));
  const nextWeek = BigInt(currentWeek + 1);
  // In week 7 the weight is read for week 8 if it is pending and for week 7 otherwise, while the
  // total weight is for week 8 in both cases. The names follow the order of the calls, with
  // lastClaimable before lastAmount.
  const [lastClaimable, lastAmount, weight, total, deposit] = await readEach(vexaChainId, [
    { ...voter, functionName: 'getTotalClaimable', args: [lastWeek] },
    { ...rewards, functionName: 'weeklyKovaAmounts', args: [lastWeek] },
    { ...locker, functionName: 'weeklyWeightData', args: [user, isPending ? nextWeek : BigInt(currentWeek)] },
    { ...locker, functionName: 'weeklyTotalWeight', args: [nextWeek] },
    { ...emissions, functionName: 'getDepositAmount', args: [BigInt(depositWeek(currentWeek, isPending ? 4 : 5))] },
  ]);
  return {
    lastClaimable: coins(lastClaimable),
    lastAmount: coins(lastAmount),
    weeklyWeight: coins(weight),
    nextTotalWeight: coins(total),
    deposit: coins(deposit),
  };
}
