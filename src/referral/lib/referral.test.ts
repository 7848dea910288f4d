/*
 * Checks how rewards turn into list rows with day headings, and how the leaderboard is chosen and
 * its user ids are shortened. The functions under test are pure, so plain objects stand in for
 * theme, currency and server data.
 */
import { expect, test } from 'vitest';
import type { ReferralEarning } from '../data/endpoints';
import { earningRows } from './earningRows';
import { rankedUsers, rankingRow } from './ranking';

/**
 * A rate of 1 keeps the USD figure unchanged, so 12 is shown as "$12".
 */
const view = {
  chains: {},
  cur: { sign: '$', rate: 1 },
  colors: { listBorder: '#111111', greenText: '#00ff00', orangeText: '#ffaa00' },
};
const earning = (day: number, changes: Partial<ReferralEarning> = {}): ReferralEarning => ({
  supportedTokenId: { id: 1, symbol: 'kova', blockChain: 60, address: '0x1', logoURI: '' },
  amount: '1234.5678',
  usdAmount: 12,
  balanceStatus: 'IN_PROCESS_WITHDRAWAL',
  // Without a zone: noon wherever the test runs.
  createdAt: `2025-01-0${day}T12:00:00`,
  ...changes,
});

test('lists rewards by day, in the order of the server', () => {
  // The last reward returns to January 5 after January 4 and so gets a second heading for that
  // day, because a day is compared just with the one before it.
  const rows = earningRows([earning(5), earning(5, { usdAmount: 0 }), earning(4), earning(5)], view);
  expect(rows.map(({ t1 }) => t1)).toEqual([
    'Jan 5, 2025',
    'IN PROCESS WITHDRAWAL',
    'IN PROCESS WITHDRAWAL',
    'Jan 4, 2025',
    'IN PROCESS WITHDRAWAL',
    'Jan 5, 2025',
    'IN PROCESS WITHDRAWAL',
  ]);
  expect(rows[1]).toMatchObject({ t2: '1,235 KOVA', t3: '$12' });
  // A USD amount of 0 leaves the field out instead of showing "$0".
  expect(rows[2]?.t3).toBeUndefined();
});

test('users are ranked among their own kind', () => {
  const [ambassadors, simpleReferrals] = [[{ userAccountId: 1 }], [{ userAccountId: 123_456_789 }]];
  const data = { ambassadors, simpleReferrals };
  expect(rankedUsers(data, 'AMBASSADOR')).toBe(ambassadors);
  expect(rankedUsers(data, 'SIMPLE')).toBe(simpleReferrals);
  expect(rankedUsers(data, undefined)).toEqual([]);
  // Nine digits are cut to the first and last four, while the eight digits below stay whole.
  expect(rankingRow({ userAccountId: 123_456_789 }, 0, { tint: '' }).t1).toBe('1234...6789');
  expect(rankingRow({ userAccountId: 12_345_678 }, 3, { tint: '' }).t1).toBe('12345678');
});
