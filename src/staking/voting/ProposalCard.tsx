/*
 * Sums up one proposal as a card: title, creator, age, category, status, a shortened description
 * and, if there are any votes, their bars. It holds no state of its own and hands both actions
 * back to the parent through callbacks. Whether voting is offered depends on the proposal as well
 * as on the parent having supplied a `vote` callback.
 */
import { View } from 'react-native';
import { getFormattedAddress } from '#/foundation/display';
import type { VEXAProposal } from '#/foundation/records/staking';
import { useLang } from '#/foundation/services/useLang';
import { GenericText } from '#/ui/atoms/GenericText';
import { MainButton } from '#/ui/atoms/MainButton';
import { useTheme } from '#/ui/atoms/useTheme';
import { elapsedSince } from '../lib/elapsed';
import { hasVotes, statusText } from '../lib/proposals';
import { Card } from '../parts/Card';
import { VoteBars } from '../parts/VoteBars';

interface ProposalCardProps {
  proposal: VEXAProposal;
  /**
   * Called by the details button, which is there whether or not the user can vote.
   */
  open: () => void;
  /** Undefined while the user's weight isn't known. */
  vote: (() => void) | undefined;
}

export function ProposalCard({ proposal, open, vote }: ProposalCardProps) {
  const { colors } = useTheme();
  const { creator_wallet, since_submission, view_details, Vote } = useLang().langText;
  const { id, title, description, profile, category, status, choices, contractIndex, updatedAt } = proposal;
  // All three conditions must hold. The index is tested against undefined, so a proposal with
  // index 0 can be voted on, while a live one without an index shows no vote button.
  const canVote = status === 'LIVE' && contractIndex !== undefined && vote !== undefined;
  // The details button takes a width of 100 when alone and 48 when it shares the row with the vote
  // button. The proposal's id is part of both test ids, because a list shows many cards at once.
  return (
    <Card testID="vexa_proposal_card" style={{ gap: 12 }}>
      <GenericText text={title} fontSize={18} fontWeight="800" numberOfLines={2} />
      <View style={{ flexDirection: 'row', justifyContent: 'space-between', gap: 12 }}>
        <Fact value={profile.username || getFormattedAddress(profile.walletAddress)} name={creator_wallet} />
        <Fact value={elapsedSince(updatedAt)} name={since_submission} atEnd />
      </View>
      <View style={{ flexDirection: 'row', justifyContent: 'space-between', gap: 12 }}>
        <Fact value={category?.title} name="Category" />
        <Fact value={statusText(status)} name="Status" atEnd />
      </View>
      <GenericText text={description} fontWeight="600" numberOfLines={5} ellipsizeMode="tail" />
      {hasVotes(proposal) && (
        <View>
          <VoteBars choices={choices} ground={colors.newThemeBG} />
        </View>
      )}
      <View style={{ flexDirection: 'row', justifyContent: 'space-between', marginTop: -16 }}>
        <MainButton
          testID={`details_${id}`}
          small
          buttonWidth={canVote ? 48 : 100}
          text={view_details}
          onPress={open}
        />
        {canVote && <MainButton testID={`vote_${id}`} small buttonWidth={48} solid text={Vote} onPress={vote} />}
      </View>
    </Card>
  );
}

/** A value with its caption below. */
function Fact({ value, name, atEnd = false }: { value: string | undefined; name: string; atEnd?: boolean }) {
  // `flexShrink` lets a long value give way to its neighbour in the row instead of pushing it out.
  // `atEnd` has to change both the alignment of the box and the `left` setting of the texts.
  return (
    <View style={{ flexShrink: 1, alignItems: atEnd ? 'flex-end' : 'flex-start' }}>
      <GenericText text={value} fontSize={14} fontWeight="800" left={!atEnd} />
      <GenericText text={name} left={!atEnd} />
    </View>
  );
}
