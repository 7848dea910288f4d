/*
 * Shows the user's voting weight, a button for a new proposal, and the list of proposals with its
 * filters. Tab, search text, category and sort order are local state, and the visible list is
 * worked out from them and the cached proposals on each render. The user's own figures come from
 * the parent and decide whether proposing and voting are possible. Both of these continue on other
 * screens, which are opened from here.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { Decimal } from '#/foundation/format/decimal';
import { numAdj } from '#/foundation/format/numbers';
import type { VEXAProposal } from '#/foundation/records/staking';
import { useLang } from '#/foundation/services/useLang';
import { useAppSelector } from '#/foundation/store/hooks';
import { showToast } from '#/foundation/toast';
import { fluent } from '#/i18n/fluent';
import { GenericText } from '#/ui/atoms/GenericText';
import { MainButton } from '#/ui/atoms/MainButton';
import { MainInput } from '#/ui/inputs/MainInput';
import type { Option } from '#/ui/inputs/OptionsSelector';
import { MainList } from '#/ui/lists/MainList';
import { Navigation } from '#/ui/navigation/Navigation';
import { useScreenNavigation } from '#/ui/navigation/ScreenNavigation';
import { useTutorial } from '#/ui/tours/useTutorial';
import type { OwnFigures } from '../contracts/figures';
import { useVEXACache } from '../governance/useVEXACache';
import { filterProposals, type ProposalSort, type ProposalTab } from '../lib/proposals';
import { SelectInput } from '../parts/SelectInput';
import { ProposalCard } from './ProposalCard';
import { ProposalTabs } from './ProposalTabs';

/**
 * The type demands at least one entry, so `sorts[0]` can serve as the initial sort without a check
 * for undefined. That first entry is therefore also the default.
 */
const sorts: readonly [Option<ProposalSort>, ...Option<ProposalSort>[]] = [
  { label: 'Recently Added', value: 'RECENTLY_ADDED' },
  { label: 'Lastly Added', value: 'LASTLY_ADDED' },
  { label: 'A-Z', value: 'A-Z' },
  { label: 'Z-A', value: 'Z-A' },
];

/**
 * Used when proposals exist but the filters leave none of them; `emptyText` covers the case of no
 * proposals at all.
 */
export const noneFound = 'No proposal found';

interface VotingSectionProps {
  /** The user's lock and votes; undefined until they are known. */
  own: OwnFigures | undefined;
  /** Shown when there are no proposals at all. */
  emptyText: string;
}

/** The proposals, and the user's voting weight. */
export function VotingSection({ own, emptyText }: VotingSectionProps) {
  const navigation = useScreenNavigation();
  const { langText } = useLang();
  const { profile, categories, proposalsData } = useVEXACache();
  // Undefined without a wallet. It goes to both the filter and the tab counts, so the two judge
  // the user's own proposals by the same address.
  const address = useAppSelector(({ userWallet }) => userWallet.walletDetail?.addressEVM);
  const { tutorialRegister } = useTutorial();
  const [tab, setTab] = useState<ProposalTab>('ACTIVE');
  const [search, setSearch] = useState('');
  // Undefined means that nothing is picked yet and the placeholder shows. The 'All' option also
  // has an undefined value, so both cases reach the filter as no category.
  const [category, setCategory] = useState<Option<string | undefined>>();
  const [sort, setSort] = useState(sorts[0]);

  // Until the cache holds proposals this is an empty list, so `emptyText` also shows during that
  // time.
  const proposals = proposalsData?.proposals ?? [];
  // Gets the full list each time, so loosening a filter brings proposals back without loading them
  // again.
  const shown = filterProposals(proposals, { tab, address, search, category: category?.value, sort: sort.value });
  // Only undefined becomes '...'; a weight of zero is still shown as a number.
  const weight = (amount: Decimal | string | undefined) => (amount === undefined ? '...' : numAdj.c(String(amount)));
  // Stays undefined along with `own`. Otherwise a weight of '120' with a participation of '45'
  // leaves 75.
  const votesLeft = own && new Decimal(own.userWeight).minus(own.participation);

  // Any weight above zero opens the form. Without weight, the toast depends on the stake: an
  // `unlockableAmount` of 0.5 is below 1 and gives 'Stake KOVA', while 5 gives the note on why
  // proposals are disabled.
  const propose = () => {
    if (!own) return;
    if (Number(own.userWeight) > 0) Navigation.goToVexaNewProposal(navigation);
    else showToast(own.userData.unlockableAmount < 1 ? 'Stake KOVA' : langText.submit_proposal_disable_note);
  };
  // Takes the figures as an argument, so it can be called only where `own` is known. The vote
  // screen receives them as they are at the moment of the tap.
  const openVote = ({ userWeight, participation }: OwnFigures, selectedProposal: VEXAProposal) =>
    Navigation.goToVexaVote(navigation, { userWeight, participation, selectedProposal });
  // The proposal button is blocked only while `own` is unknown; with zero weight it still
  // responds, so that `propose` can explain. The category menu has the higher `zIndex` because it
  // opens downwards over the sort field. Passing an undefined `vote` while `own` is unknown
  // removes the vote button from the cards.
  return (
    <>
      <MainList
        testId="vexa_votes"
        buttonsHeight={44}
        list={[
          { t1: fluent(`${langText.Total} ${langText.Balance}`), t3: `vKOVA ${weight(own?.userWeight)}` },
          { t1: langText.votes_left.trim(), t3: weight(votesLeft) },
          { t1: langText.governance_points, t3: `GP ${numAdj.c(profile?.governancePoints)}` },
        ]}
      />
      <View style={{ width: '100%', marginBottom: 24 }} onLayout={(event) => tutorialRegister('vexa_proposal', event)}>
        <MainButton
          testID="vexa_proposal"
          solid
          isNotClickAble={!own}
          text={langText.submit_proposal}
          onPress={propose}
        />
      </View>
      <ProposalTabs {...{ tab, setTab, proposals, address }} />
      <MainInput
        testID="proposal_search"
        label={langText.Search}
        leftIcon={ImageUri.searchIcon}
        value={search}
        onChangeText={setSearch}
        smallCorner
      />
      <SelectInput
        testID="proposal_category"
        placeholder={fluent(`${langText.Select} ${langText.Category}`)}
        zIndex={999}
        options={[
          { label: langText.All, value: undefined },
          ...(categories ?? []).map(({ title, id }) => ({ label: title, value: id })),
        ]}
        value={category}
        onChange={setCategory}
      />
      <SelectInput
        testID="proposal_sort"
        placeholder="Select Sort"
        zIndex={499}
        options={sorts}
        value={sort}
        onChange={setSort}
      />
      {shown.map((proposal) => (
        <ProposalCard
          key={proposal.id}
          proposal={proposal}
          open={() => Navigation.gotToVEXAProposalDetails(navigation, proposal)}
          vote={own && (() => openVote(own, proposal))}
        />
      ))}
      {shown.length === 0 && (
        <GenericText text={proposals.length > 0 ? noneFound : emptyText} styles={{ opacity: 0.7 }} />
      )}
    </>
  );
}
