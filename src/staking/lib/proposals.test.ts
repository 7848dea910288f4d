/*
 * Checks the filtering, ordering, counting and vote arithmetic of the proposal helpers against
 * five fixed records. Small builders fill in the fields a case does not care about and reduce each
 * result to its titles, so a failing case shows readable names.
 */
import { expect, test } from 'vitest';
import type { VEXAProposal } from '#/foundation/records/staking';
import { choiceShares, filterProposals, getProposalCount, statusText, type ProposalTab } from './proposals';

const proposal = (title: string, status: string, createdAt: string, walletAddress = '0xA', category = 'c1') =>
  ({
    title,
    status,
    createdAt,
    profile: { id: '', walletAddress },
    category: { id: category, title: '' },
  }) as VEXAProposal;

/**
 * Addresses '0xB' and '0xb' differ only in case, so 'Reminders' must not count as owned by '0xB'.
 */
const all = [
  proposal('Water', 'LIVE', '2025-01-02T00:00:00Z'),
  proposal('books', 'ENDED', '2025-01-03T00:00:00Z', '0xB', 'c2'),
  proposal('Émile', 'REJECTED', '2025-01-04T00:00:00Z', '0xB'),
  proposal('Reminders', 'IN REVIEW', '2025-01-05T00:00:00Z', '0xb'),
  proposal('Ants', 'LIVE', '2025-01-01T00:00:00Z', '0xB'),
];
const titles = (filter: Partial<Parameters<typeof filterProposals>[1]>) =>
  filterProposals(all, {
    tab: 'ALL',
    address: '0xB',
    search: '',
    category: undefined,
    sort: 'RECENTLY_ADDED',
    ...filter,
  }).map(({ title }) => title);

test('tabs, search, category and order', () => {
  // Newest first by date. The rejected proposal and the one in review are left out because neither
  // has reached voting.
  expect(titles({})).toEqual(['books', 'Water', 'Ants']);
  expect(titles({ sort: 'LASTLY_ADDED' })).toEqual(['Ants', 'Water', 'books']);
  expect(titles({ tab: 'ACTIVE', sort: 'A-Z' })).toEqual(['Ants', 'Water']);
  // Ownership alone decides here, so the rejected 'Émile' is included.
  expect(titles({ tab: 'YOUR_PROPOSALS', sort: 'Z-A' })).toEqual(['Émile', 'books', 'Ants']);
  expect(titles({ search: 'WAT' })).toEqual(['Water']);
  expect(titles({ category: 'c2' })).toEqual(['books']);
  const tabs: ProposalTab[] = ['ALL', 'ACTIVE', 'ENDED', 'YOUR_PROPOSALS'];
  // '0xC' owns none of the records, which gives an empty text instead of '(0)'.
  expect(tabs.map((tab) => getProposalCount(all, tab, '0xC'))).toEqual(['(3)', '(2)', '(1)', '']);
});

test('percentages of the votes, and status texts', () => {
  const shares = (...values: number[]) =>
    choiceShares(values.map((value) => ({ contractIndex: 0, content: '', value })));
  // Two of three votes round to 66.7, and a choice set without votes gives zeros, not NaN.
  expect([shares(2, 1), shares(1, 1, 2), shares(0, 0)]).toEqual([
    [66.7, 33.3],
    [25, 25, 50],
    [0, 0],
  ]);
  expect(['LIVE', 'CANCELLED', 'DRAFT'].map(statusText)).toEqual(['VOTING ONGOING', 'DECLINED', 'IN REVIEW']);
});
