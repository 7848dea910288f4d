import { settings } from '../../../src/foundation/settings/settings.ts';
import { entrySlot, word } from '../../evm/encode.ts';
import type { FeatureContract } from '../deployed.ts';
import { voted } from './voted.ts';

const chainId = 56;
const week = 604_800;
const coin = 10n ** 18n;
/** A Monday. Weeks are counted from here, so that they match the calendar. */
const someMonday = Date.UTC(2024, 0, 1) / 1000;
const thisMonday = () => someMonday + Math.floor((Date.now() / 1000 - someMonday) / week) * week;

/** Age of the staking programme in weeks, when the world starts. */
export const weeksSoFar = 43;

/** Other people's locks: KOVA, first week, duration in weeks, and voting weight in percent. */
const others = [
  { kova: 1_050_000n, start: 2, weeks: 104, percent: 100n },
  { kova: 1_240_000n, start: 17, weeks: 52, percent: 45n },
  { kova: 610_000n, start: 30, weeks: 26, percent: 21n },
  { kova: 1_920_000n, start: 38, weeks: 13, percent: 10n },
];

type Storage = NonNullable<FeatureContract['storage']>;

const slots = (...values: (bigint | number | string)[]): Storage =>
  Object.fromEntries(values.map((value, slot) => [word(slot), word(value)]));

/** Storage with the total weight of the locks, by the week that `member` returns. */
const weights = (position: number, member: (lock: (typeof others)[number]) => number): Storage =>
  Object.fromEntries(
    others.map((lock) => [entrySlot(word(member(lock)), position), word((lock.kova * coin * lock.percent) / 100n)]),
  );

const votes = (proposal: number): Storage => {
  const first = BigInt(`0x${entrySlot(word(proposal), 4)}`);
  return Object.fromEntries(
    (voted[proposal]?.votes ?? []).map((weight, choice) => [word(first + BigInt(choice)), word(BigInt(weight) * coin)]),
  );
};

function programme(isStaging: boolean): FeatureContract[] {
  const { KOVA_TOKEN, VEXA_LOCKER, VEXA_VOTER, VEXA_REWARDS_DISTRIBUTION, VEXA_EMISSIONS } = settings(isStaging);
  const open = voted.flatMap(({ isOpen }, proposal) => (isOpen ? proposal : []));
  return [
    {
      chainId,
      address: VEXA_LOCKER,
      contract: 'Locker',
      holds: { [KOVA_TOKEN]: others.reduce((sum, { kova }) => sum + kova, 0n) * coin },
      storage: {
        ...slots(thisMonday() - weeksSoFar * week, 0, KOVA_TOKEN, VEXA_VOTER, 1000n * coin, 26, 10_000n * coin, 52),
        ...weights(10, ({ start }) => start),
        ...weights(11, ({ start, weeks }) => start + weeks),
      },
    },
    {
      chainId,
      address: VEXA_VOTER,
      contract: 'Voter',
      storage: {
        ...slots(VEXA_LOCKER, VEXA_REWARDS_DISTRIBUTION, open.length),
        ...Object.fromEntries(open.map((proposal) => [entrySlot(word(proposal), 3), word(1)])),
        ...Object.assign({}, ...voted.map((_, proposal) => votes(proposal))),
      },
    },
    {
      chainId,
      address: VEXA_REWARDS_DISTRIBUTION,
      contract: 'Rewards',
      holds: { [KOVA_TOKEN]: 2_000_000n * coin },
      storage: slots(KOVA_TOKEN, VEXA_VOTER, VEXA_EMISSIONS),
    },
    { chainId, address: VEXA_EMISSIONS, contract: 'Emissions' },
  ];
}

/** Staging's contracts are on the same chain. */
export const stakingContracts: readonly FeatureContract[] = [...programme(false), ...programme(true)];
