/*
 * Shows the user's lock and the totals of all users, and leads to the screens that create, raise,
 * extend or end a lock. What is offered follows from two inputs: `figures`, undefined while
 * loading, and `own`, undefined in staging mode. An endWeek of 0 means no lock, which leaves a
 * single stake button; otherwise there are buttons to unstake and top up, and the facts of the
 * lock below. Topping up and extending share one check before their screen opens.
 */
import { View } from 'react-native';
import { formatDateTime } from '#/foundation/display';
import { numAdj } from '#/foundation/format/numbers';
import { useLang } from '#/foundation/services/useLang';
import { showToast } from '#/foundation/toast';
import { fluent } from '#/i18n/fluent';
import { MainButton } from '#/ui/atoms/MainButton';
import { MainGrid } from '#/ui/lists/MainGrid';
import { MainList } from '#/ui/lists/MainList';
import { Navigation } from '#/ui/navigation/Navigation';
import { useScreenNavigation } from '#/ui/navigation/ScreenNavigation';
import type { OwnFigures, StakingFigures } from '../contracts/figures';
import { getExpirationDate } from '../lib/cycle';
import { longestLock } from '../lib/maths';
import { StakeCard, type StakeButton } from './StakeCard';

interface StakingSectionProps {
  figures: StakingFigures | undefined;
  /** Undefined in staging mode, where no lock can be made or changed. */
  own: OwnFigures | undefined;
}

/** The user's lock with its actions, and the totals of all users. */
export function StakingSection({ figures, own }: StakingSectionProps) {
  const { langText } = useLang();
  const { total_staked, Total, in_circulation } = langText;
  // Dots stand for an amount that hasn't loaded, while a total of 0 is shown as a number.
  const total = (amount: string | undefined) => (amount === undefined ? '...' : numAdj.c(amount));
  // Undefined when there is no lock, so LockFacts can rely on an endWeek other than 0.
  const lock = own?.userData.endWeek ? own : undefined;
  return (
    <>
      <StakeCard locked={own?.userData.unlockableAmount} buttons={useLockButtons(figures, own)} />
      <View style={{ width: '90%' }}>
        <MainGrid
          shadow
          eventsTitle="VEXAStaking"
          data={[
            { name: total(figures?.totalStaked), details: fluent(`${total_staked} KOVA`), testId: 'vexa_total_staked' },
            { name: total(figures?.totalWeight), details: fluent(`${Total} KOVA ${in_circulation}`) },
          ]}
        />
      </View>
      {figures && lock && <LockFacts figures={figures} own={lock} />}
    </>
  );
}

/** Opens the screen that changes the lock, unless the contract would refuse the change. */
function useLockChange(figures: StakingFigures | undefined) {
  // Builds a tap handler from the start of a refusal text and the function that opens the screen.
  // The check runs at the tap, and `open` receives figures that are certainly loaded, so callers
  // needn't test them. A lock whose weight is still 0 gets a message instead of the screen.
  return (refusal: string, open: (found: StakingFigures) => void) => () => {
    if (!figures) return;
    if (figures.activeProposals > 1) showToast(`${refusal} next week. Rewards already distributed`);
    else if (Number(figures.own.userWeight) > 0) open(figures);
    else showToast('Please wait till your vKOVA is allocated');
  };
}

function useLockButtons(
  figures: StakingFigures | undefined,
  own: OwnFigures | undefined,
): readonly StakeButton[] | undefined {
  // Hooks have to run in the same order on every render, so they stay above the early returns.
  const navigation = useScreenNavigation();
  const { Stake, Unstake, Topup } = useLang().langText;
  const change = useLockChange(figures);
  // Undefined and an empty list differ: the first makes StakeCard reserve space for buttons to
  // come, the second tells it that there are none.
  if (!figures) return undefined;
  if (!own) return [];

  const { currentWeek, contractStartTime } = figures;
  const { kovaBalance, userData, userWeight } = own;
  if (!userData.endWeek) {
    const { tiers, totalWeight, weeklyTotalWeight, depositAmount } = figures;
    // The next screen gets these values as parameters, with the balance under another name.
    const params = { tiers, kovaTokenBalance: kovaBalance, currentWeek, totalWeight, weeklyTotalWeight, depositAmount };
    return [
      {
        text: fluent(`${Stake} KOVA`),
        solid: true,
        // Opens without the shared check, which is about changing a lock that exists.
        action: () => Navigation.goToVexaStake(navigation, params),
        testID: 'vexa_stake_button',
      },
    ];
  }
  // Unstaking opens its screen directly, while topping up goes through the shared check first.
  return [
    {
      text: Unstake,
      action: () => Navigation.goToVexaUnStake(navigation, { userData, contractStartTime, currentWeek }),
      testID: 'vexa_unstake_button',
    },
    {
      text: Topup,
      solid: true,
      action: change('Top Up', () => Navigation.gotToVEXATopUp(navigation, { kovaBalance, userData, userWeight })),
      testID: 'vexa_topup_button',
    },
  ];
}

/** When the lock ends, with a button to extend it. */
function LockFacts({ figures, own }: { figures: StakingFigures; own: OwnFigures }) {
  const navigation = useScreenNavigation();
  const { Expiration, Time, lock_duration, weeks, Tier, Extend } = useLang().langText;
  const change = useLockChange(figures);
  const { userData, userWeight, tier } = own;
  // In weeks: a lock from week 10 to week 22 lasts 12.
  const duration = userData.endWeek - userData.startWeek;
  // The lock comes from the props and the contract's values from the handler's argument; the
  // extend screen gets both in one object.
  const extend = change('Extend', ({ contractStartTime, currentWeek, totalWeight, depositAmount, tiers }) => {
    const lock = { userData, userWeight, contractStartTime, currentWeek };
    Navigation.goToVexaExtend(navigation, { ...lock, totalWeight, depositAmount, tiers });
  });
  // A lock that already has the longest duration gets a message on tapping, and the shared check
  // isn't reached. A duration of 0 is shown as an underscore.
  return (
    <>
      <MainList
        testId="vexa_lock"
        buttonsHeight={44}
        list={[
          {
            t1: fluent(`${Expiration} ${Time}`),
            t3: formatDateTime(getExpirationDate(figures.contractStartTime, userData.endWeek)),
          },
          { t1: lock_duration, t3: `${duration || '_'} ${weeks}` },
          { t1: Tier, t3: tier },
        ]}
      />
      <MainButton
        testID="vexa_extend_button"
        text={Extend}
        onPress={duration === longestLock ? () => showToast('Max lock period attained') : extend}
      />
    </>
  );
}
