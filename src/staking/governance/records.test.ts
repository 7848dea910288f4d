/*
 * Checks that incomplete records from the API are filled up or dropped, and that the result can be
 * filtered and sorted.
 */
import { expect, test } from 'vitest';
import { filterProposals } from '../lib/proposals';
import { readComments, readProposals } from './records';

test('shows a record that has only an id, and leaves out one without an id', () => {
  const proposals = readProposals([{ title: 'Whose?' }, { id: '1' }, { id: '2', status: 'LIVE', title: 'Where?' }]);
  const filter = { address: undefined, search: '', category: undefined } as const;
  expect(filterProposals(proposals, { ...filter, tab: 'ACTIVE', sort: 'A-Z' }).map(({ id }) => id)).toEqual(['2']);
  // The record without an id came first in the input, so the one with id 1 has moved to index 0.
  expect(proposals[0]).toMatchObject({ id: '1', title: '', choices: [], profile: { walletAddress: '' } });
  expect(readComments([{ id: '1' }, {}])).toMatchObject([{ content: '', profile: { walletAddress: '' } }]);
});
