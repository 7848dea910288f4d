/*
 * Checks which dialog comes first and which ones stay hidden. Each case lays its changes over one
 * base queue, passes it to `inFront` with the preferred keys and compares the key of the result.
 */
import { expect, test } from 'vitest';
import { inFront, keyOf, proposalKey, requestKey, type Notice, type Proposal } from './queue';
import type { SessionRequest } from './requests';

const request = (id: number): SessionRequest => ({
  id,
  topic: 'shop',
  params: { chainId: 'eip155:1', request: { method: 'personal_sign', params: [] } },
  verifyContext: { verified: { origin: '' } },
});
const proposal = (id: number): Proposal => ({
  id,
  proposer: { metadata: { name: '', description: '', url: '', icons: [] } },
});
const leave: Notice = { kind: 'disconnect', topic: 'shop', name: '' };
const [first, second] = [requestKey(request(1)), requestKey(request(2))];
/**
 * Proposal 7 is missing from `proven`, so 8 is the first that may be shown, although it stands
 * second.
 */
const queue = {
  notices: [],
  requests: [request(1), request(2)],
  proposals: [proposal(7), proposal(8)],
  proven: new Set([8]),
  underWay: new Set<string>(),
  sessions: ['shop'],
};

// A preferred key that is no longer queued, such as "shop/9", finds nothing, and neither does
// undefined. Then the next preferred key decides, or else the head of the queue.
test.each([
  ['requests come before proposals', [], {}, first],
  ['the open dialog stays, whatever comes in', [second], { notices: [leave] }, second],
  ['an outdated dialog makes way for the next one', ['shop/9'], {}, first],
  ["a dApp's link selects one of several requests", [undefined, second], {}, second],
  ['a request that is being answered is not shown again', [first], { underWay: new Set([first]) }, second],
  ['only verified proposals are shown', [], { requests: [] }, proposalKey({ id: 8 })],
  [
    'an ended session needs no question about disconnecting it',
    [],
    { notices: [leave], requests: [], proposals: [], sessions: [] },
    undefined,
  ],
])('%s', (_, preferred, change, expected) => {
  const waiting = inFront(preferred, { ...queue, ...change });
  expect(waiting && keyOf(waiting)).toBe(expected);
});
