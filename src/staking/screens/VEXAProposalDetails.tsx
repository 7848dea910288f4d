/*
 * Shows one proposal, first from the record that came with the navigation and then from the answer
 * of the governance query. The id of the passed record drives both the query and the discussion,
 * so without it neither has a subject. Vote bars go into the banner once the shown record has
 * votes, while the creator, age, description and comments fill the content.
 */
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { shortenText } from '#/foundation/display';
import type { VEXAProposal } from '#/foundation/records/staking';
import { useLang } from '#/foundation/services/useLang';
import { GenericText } from '#/ui/atoms/GenericText';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { MainList } from '#/ui/lists/MainList';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { Discussion } from '../governance/Discussion';
import { PROPOSAL_QUERY } from '../governance/operations';
import { readProposal, type Raw } from '../governance/records';
import { useGovernanceQuery } from '../governance/useGovernanceQuery';
import { useVEXACache } from '../governance/useVEXACache';
import { elapsedSince } from '../lib/elapsed';
import { hasVotes } from '../lib/proposals';
import { VoteBars } from '../parts/VoteBars';

/** Details of a proposal, with its votes and comments. */
export default function VEXAProposalDetails({ navigation, route }: ScreenProps<'VEXA_PROPOSAL'>) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { profile } = useVEXACache();
  const { selectedProposal } = route.params ?? {};
  // Stays undefined when the screen opens without parameters, and the uses below allow for that.
  const id = selectedProposal?.id;
  // Undefined replaces the variables when there is no id, so a query is never described with a
  // missing one. The profile isn't required here: while none is cached, only its id is left
  // undefined.
  const { answer } = useGovernanceQuery<{ proposal?: Raw<VEXAProposal> }>(
    PROPOSAL_QUERY,
    id === undefined ? undefined : { id, profile: profile?.id },
  );
  // Show the record from the list until the latest one has loaded.
  const proposal = answer?.proposal ? readProposal(answer.proposal) : selectedProposal;
  // The proposal may still be undefined here, so `hasVotes` runs only behind that check. An empty
  // username falls through `||` to the shortened wallet address, which `??` would not do.
  return (
    <MainContainer
      topBar="default"
      footerBarSelection="apps"
      headingBar={{
        leftIcon: ImageUri.backIcon,
        leftAction: () => Navigation.goToBack(navigation),
        prefixHeading: 'VEXA',
        mainHeading: 'Proposal Details',
        subHeading: proposal?.title,
      }}
      bannerContent={
        proposal &&
        hasVotes(proposal) && (
          <View style={{ width: '90%', marginBottom: 8 }}>
            <VoteBars choices={proposal.choices} ground={colors.shadedBG} />
          </View>
        )
      }
      content={
        <View style={{ width: '100%', alignItems: 'center', gap: 16 }}>
          <MainList
            testId="proposal"
            list={[
              {
                t1: proposal && (proposal.profile.username || shortenText(proposal.profile.walletAddress, 8)),
                t2: langText.creator_wallet,
              },
              { t1: elapsedSince(proposal?.updatedAt), t2: langText.since_submission },
            ]}
          />
          <GenericText text={proposal?.description.trim()} fontWeight="600" styles={{ width: '86%' }} />
          <Discussion subject={id === undefined ? undefined : { proposal: id }} addressEnds={5} />
        </View>
      }
    />
  );
}
