/*
 * Turns proposal records into what the voting views show: a status text, a list for the chosen
 * tab, a count for a tab and percentages for the choices. The list and the count share one tab
 * rule, so they agree until a search or category narrows the list. The status string decides
 * whether a proposal counts as voted on, except in the user's own tab, which looks at the wallet
 * address.
 */
import { sortArrayObjects } from '#/foundation/data';
import { Decimal } from '#/foundation/format/decimal';
import type { VEXAChoice, VEXAProposal } from '#/foundation/records/staking';

export type ProposalTab = 'ALL' | 'ACTIVE' | 'ENDED' | 'YOUR_PROPOSALS';
export type ProposalSort = 'RECENTLY_ADDED' | 'LASTLY_ADDED' | 'A-Z' | 'Z-A';

/** Colours of the choices, in their order. */
export const choicesColors = [
  '#FF8C8C',
  '#5BB3D9',
  '#FFEACD',
  '#FFFFFF',
  '#CD8B62',
  '#B2BEB5',
  '#3B444B',
  '#EED7A1',
] as const;

/** True once voting has started. */
export const hasVotes = ({ status }: Pick<VEXAProposal, 'status'>): boolean => status === 'LIVE' || status === 'ENDED';

/**
 * A status without an entry, such as DRAFT, becomes 'IN REVIEW' in statusText.
 */
const states: Readonly<Record<string, string>> = {
  ENDED: 'VOTING ENDED',
  LIVE: 'VOTING ONGOING',
  CANCELLED: 'DECLINED',
  REJECTED: 'DECLINED',
};
export const statusText = (status: string): string => states[status] ?? 'IN REVIEW';

/** Each choice's share of all votes, in percent with one decimal. */
export function choiceShares(choices: readonly VEXAChoice[]): number[] {
  // A value that is not a number counts as 0, so one bad record cannot turn the total into NaN.
  const votes = choices.map(({ value }) => Number(value) || 0);
  // A total of 0 becomes 1, which makes the shares 0 instead of dividing by zero.
  const total = votes.reduce((sum, one) => sum + one, 0) || 1;
  // Shares are rounded one by one and need not add up to 100: three equal votes give 33.3 each,
  // 99.9 together.
  return votes.map((one) => new Decimal(one).div(total).times(100).decimalPlaces(1).toNumber());
}

/** Compares addresses case-sensitively, as the governance API stores them. */
function isInTab({ status, profile }: VEXAProposal, tab: ProposalTab, address: string | undefined): boolean {
  // Status is ignored here, so authors also see their declined and unopened proposals.
  if (tab === 'YOUR_PROPOSALS') return profile.walletAddress === address;
  if (tab === 'ALL') return hasVotes({ status });
  return status === (tab === 'ACTIVE' ? 'LIVE' : 'ENDED');
}

/** "(3)", or nothing. */
export function getProposalCount(
  proposals: readonly VEXAProposal[],
  tab: ProposalTab,
  address: string | undefined,
): string {
  const count = proposals.filter((one) => isInTab(one, tab, address)).length;
  return count ? `(${count})` : '';
}

interface Filter {
  tab: ProposalTab;
  address: string | undefined;
  search: string;
  /** Category id. */
  category: string | undefined;
  sort: ProposalSort;
}

export function filterProposals(proposals: readonly VEXAProposal[], filter: Filter): VEXAProposal[] {
  const { tab, address, category, sort } = filter;
  const search = filter.search.toLowerCase();
  // The filter creates a new array, so the sorting and reversing in place below leave the caller's
  // list alone.
  const found = proposals.filter(
    (one) =>
      isInTab(one, tab, address) &&
      one.title.toLowerCase().includes(search) &&
      (!category || one.category?.id === category),
  );
  const isByTitle = sort === 'A-Z' || sort === 'Z-A';
  if (isByTitle) found.sort((a, b) => a.title.localeCompare(b.title));
  else sortArrayObjects(found, 'createdAt');
  // Both sorts run in ascending order first. Newest first and Z to A are those same results turned
  // round.
  if (sort === 'RECENTLY_ADDED' || sort === 'Z-A') found.reverse();
  return found;
}
