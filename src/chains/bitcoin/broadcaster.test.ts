/*
 * Runs broadcastThrough with scripted explorers and a scripted status lookup. It makes a single
 * pass without pauses, so no fake clock is needed, and each outcome is squeezed into one word or
 * error code.
 */
import { expect, test } from 'vitest';
import type { BTCError } from './errors';
import { broadcastThrough } from './broadcaster';

const id = 'ab'.repeat(32);
const yes = async () => id;
const no = (words: string) => async () => words;
/**
 * A rejection stands for a lost answer, while a refusal resolves with words. Only the lost answer
 * makes a later rejection unsure.
 */
const silence = () => Promise.reject(new Error('No answer'));
const known = async () => ({});
const unknown = async () => null;

test.each([
  ['accepted by one', [silence, yes, silence], unknown, 'accepted'],
  ['already known', [no(`Transaction with hash ${id} already exists.`), silence, silence], silence, 'accepted'],
  ["already known to the explorer's node", [no('txn-already-in-mempool')], known, 'accepted'],
  ['another id does not count as a success', [no('cd'.repeat(32))], unknown, 'broadcast_error_blockcypher'],
  ['too small an amount', [no('RPC error: dust')], unknown, 'dust'],
  ['too low a fee', [no('min relay fee not met')], unknown, 'fee'],
  // Such a rejection must last before it counts.
  ['one does not answer, the other rejects', [silence, no('RPC error: dust')], silence, 'dust, perhaps'],
  ['all have too many requests', [no('Too Many Requests'), no('Too Many Requests')], silence, 'noAnswer'],
  ['"already exists", but no explorer has it', [no('already exists')], unknown, 'noAnswer'],
  [
    'one does not answer, the other has too many requests: it may have been sent',
    [silence, no('Too Many Requests')],
    unknown,
    'noAnswer',
  ],
  ['none answers: it may have been sent', [silence, silence], silence, 'noAnswer'],
] as const)('%s', async (_, answers, readStatus, outcome) => {
  // The position gives the name, so an unexplained reply from the first explorer becomes
  // broadcast_error_blockcypher.
  const explorers = answers.map((push, index) => ({
    name: (['blockcypher', 'blockstream', 'mempool'] as const)[index] ?? 'mempool',
    push,
  }));
  const news = await broadcastThrough({ id, signedForm: '00' }, explorers, readStatus);
  const { code } = news.is === 'rejected' ? (news.error as BTCError) : { code: news.is };
  // A rejection with isSure false gets a suffix. Silence followed by "RPC error: dust" thus reads
  // "dust, perhaps", and dust from the only explorer asked reads "dust".
  expect(news.is === 'rejected' && !news.isSure ? `${code}, perhaps` : code).toBe(outcome);
});
