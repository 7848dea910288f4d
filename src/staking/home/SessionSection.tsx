/*
 * Shows the current week with its phase and countdown, and below it a list that grows with what is
 * known about the user. The first two rows appear for everybody, the rows about earnings need a
 * lock, and the claim row and button need something to claim or a lock. Figures come in through
 * props and may still be loading, while the phase is computed on the spot.
 */
import { ImageUri } from '#/assets/pictures';
import { numAdj } from '#/foundation/format/numbers';
import { useLang } from '#/foundation/services/useLang';
import { fluent } from '#/i18n/fluent';
import { GenericText } from '#/ui/atoms/GenericText';
import { Icon } from '#/ui/atoms/Icon';
import { MainButton } from '#/ui/atoms/MainButton';
import { StarGround } from '#/ui/atoms/StarGround';
import { useTheme } from '#/ui/atoms/useTheme';
import type { listButtonObj } from '#/ui/lists/listButtonObj';
import { MainList } from '#/ui/lists/MainList';
import { useTutorial } from '#/ui/tours/useTutorial';
import type { OwnFigures, StakingFigures } from '../contracts/figures';
import { currentPhase } from '../lib/cycle';
import { earningsOf } from '../lib/earnings';
import { Card } from '../parts/Card';
import { WeekBar } from './WeekBar';

interface SessionSectionProps {
  /**
   * Undefined until loaded; the rows that need them then show dots or are left out.
   */
  figures: StakingFigures | undefined;
  /** Undefined in staging mode. */
  own: OwnFigures | undefined;
  /**
   * Offered as a button once the claimable amount is known.
   */
  claim: () => void;
}

/** The current voting session, and the rewards of the user's lock. */
export function SessionSection({ figures, own, claim }: SessionSectionProps) {
  const { greenText, labelBG } = useTheme().colors;
  const { langText } = useLang();
  const { voting_in_session, voting_portal, current_vROI, this_weeks_reward, next_week_reward, Claimable } = langText;

  // A coloured label for a row: green with the first text when on, otherwise grey-toned by the
  // theme with the second.
  const chip = (isOn: boolean, yes: string, no: string) => ({
    text: isOn ? yes : no,
    labelBG: isOn ? greenText : labelBG,
  });
  // The session row needs no figures, so it is complete at once. The portal row has dots in place
  // of its label until the number of active proposals is known.
  const list: listButtonObj[] = [
    { t1: voting_in_session, rLabel: chip(currentPhase().phase === 'voting', 'YES', 'NO') },
    {
      t1: voting_portal,
      ...(figures ? { rLabel: chip(figures.activeProposals > 0, 'OPEN', 'CLOSED') } : { t3: '...' }),
    },
  ];
  // An endWeek of 0 means that there is no lock, as does a missing `own`.
  const hasLock = Boolean(own?.userData.endWeek);
  if (figures && hasLock) {
    const earned = earningsOf(figures);
    // A lock that has no weight yet, so a userWeight of 0, gets its reward labelled as next
    // week's. Dots appear while the earnings can't be computed.
    list.push(
      { t1: current_vROI, t3: earned ? `${earned.vROI} %` : '...' },
      {
        t1: Number(own?.userWeight) > 0 ? this_weeks_reward : next_week_reward,
        t3: earned ? numAdj.c(earned.reward) : '...',
      },
    );
  }
  // Rewards can be claimed even after the lock has ended.
  const hasRewards = own !== undefined && (hasLock || Number(own.claimable) > 0);
  // Without a lock, an unknown amount turns into NaN, which isn't above 0, so the row stays away.
  // With a lock it shows dots, and the button waits for the amount. An ended lock with 2.5 left to
  // claim gets both.
  if (hasRewards) {
    const { claimable } = own;
    list.push({
      t1: fluent(`${Claimable} Rizovi Rewards`),
      t3: claimable === undefined ? '...' : numAdj.c(claimable, 6),
    });
  }
  return (
    <>
      <Overview week={figures?.currentWeek} />
      <MainList testId="vexa_session" buttonsHeight={44} showSearch={false} list={list} />
      {hasLock && (
        <GenericText text={langText.vote_desc_vexa} styles={{ width: '80%', marginTop: 16, textAlign: 'center' }} />
      )}
      {hasRewards && own.claimable !== undefined && (
        <MainButton testID="vexa_claim_button" solid text={langText.claim_rewards} onPress={claim} />
      )}
    </>
  );
}

/**
 * The week is shown as a dash while it is unknown or 0.
 */
function Overview({ week }: { week: number | undefined }) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { tutorialRegister } = useTutorial();
  const { phase, countdown } = currentPhase();
  // Keyed by the names of the phases, so a new phase needs an entry here.
  const names = { locking: langText.locking_period, vesting: langText.Vesting, voting: langText.Voting };
  return (
    <Card
      testID="vexa_session_overview"
      onLayout={(event) => tutorialRegister('vexa_session_overview', event)}
      style={{ alignItems: 'center', padding: 16 }}
    >
      <StarGround colors={colors} colour={colors.newThemeColor} faint />
      <Icon image={ImageUri.bigCalenderIcon} size={32} tintColor={colors.primaryText} />
      <GenericText text={langText.session_overview} fontSize={14} fontWeight="600" styles={{ marginTop: 8 }} />
      <GenericText
        text={`${langText.session_week} ${week || '-'}`}
        fontSize={20}
        fontWeight="800"
        styles={{ marginBottom: 16 }}
      />
      <WeekBar />
      <GenericText text={countdown} fontSize={30} fontWeight="800" styles={{ marginTop: 12 }} />
      <GenericText text={fluent(`${names[phase]} ${langText.Countdown}`)} fontSize={14} fontWeight="600" />
    </Card>
  );
}
