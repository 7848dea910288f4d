/*
 * Checks how `handOver` condenses the answers of several explorers, and a status lookup, into one
 * outcome. Stub functions stand in for the pushes and the lookup, so the cases need no network.
 */
import { expect, test } from 'vitest';
import type { BTCError } from './errors';
import { handOver } from './way';

/**
 * 64 hex digits, the length of a real transaction id.
 */
const id = 'ab'.repeat(32);
const yes = async () => id;
const no = (words: string) => async () => words;
/**
 * Rejects as `askText` does without a usable answer; it serves as a push and as a lookup.
 */
const silence = () => Promise.reject(new Error('No answer'));
/**
 * An empty status means known but still waiting, null means unknown.
 */
const known = async () => ({});
const unknown = async () => null;

test.each([
  ['taken by one', [silence, yes, silence], unknown, 'taken'],
  ['known already', [no(`Transaction with hash ${id} already exists.`), silence, silence], silence, 'taken'],
  ['known to the node behind it', [no('txn-already-in-mempool')], known, 'taken'],
  ['another id is no success', [no('cd'.repeat(32))], unknown, 'broadcast_error_blockcypher'],
  ['too small', [no('RPC error: dust')], unknown, 'dust'],
  ['too cheap', [no('min relay fee not met')], unknown, 'fee'],
  // Then it has to last.
  ['one is silent, the other has judged', [silence, no('RPC error: dust')], silence, 'dust, perhaps'],
  ['too many requests everywhere', [no('Too Many Requests'), no('Too Many Requests')], silence, 'unheard'],
  ['exists, but nowhere', [no('already exists')], unknown, 'unheard'],
  ['one is silent, the other too busy: it may be under way', [silence, no('Too Many Requests')], unknown, 'unheard'],
  ['no answer from anyone: it may be under way', [silence, silence], silence, 'unheard'],
] as const)('%s', async (_, answers, readStatus, outcome) => {
  // Names go by position, so a lone answer is BlockCypher's, as the code
  // `broadcast_error_blockcypher` shows.
  const carriers = answers.map((push, index) => ({
    name: (['blockcypher', 'blockstream', 'mempool'] as const)[index] ?? 'mempool',
    push,
  }));
  const news = await handOver({ id, signedForm: '00' }, carriers, readStatus);
  const { code } = news.is === 'refused' ? (news.error as BTCError) : { code: news.is };
  // A refusal that isn't sure gets "perhaps" added, so the table can tell it from a final one.
  expect(news.is === 'refused' && !news.isSure ? `${code}, perhaps` : code).toBe(outcome);
});
