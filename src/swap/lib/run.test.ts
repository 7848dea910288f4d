/*
 * Checks the state machine of a swap by replaying lists of events, without a backend or a wallet.
 * Each case starts from the same fresh run, and the helper passes the state left by one event on
 * to the next while it notes the tasks. No task is carried out: a case supplies the answer itself,
 * as a later event. The last table turns the final runs into the question before a retry.
 */
import { expect, test } from 'vitest';
import type { SwapRun, SwapStatus } from '#/foundation/records/swap';
import { en } from '#/i18n/en';
import { blocksNewSwap, next, type SwapEvent } from './run';
import { spentNote } from './spent';
import { chosen, twoSteps } from './testRun';

/** Feeds events to a run. Returns the last state, and all tasks that came up. */
function after(events: readonly SwapEvent[], first: SwapRun = chosen) {
  let run = first;
  const done: string[] = [];
  for (const event of events) {
    const move = next(run, event);
    run = move.run;
    // Shortens a task to a text such as "send 0"; its hash isn't compared. The order within one
    // move counts too, so "watch 0" comes before "record 0".
    done.push(...move.tasks.map((task) => (task.do === 'load' ? 'load' : `${task.do} ${task.step}`)));
  }
  return { run, done };
}

/**
 * Neither step has `lowBalance` set, so a confirmation can follow.
 */
const loaded: SwapEvent = { is: 'loaded', steps: twoSteps };
const confirmed: SwapEvent = { is: 'confirmed', time: 5 };
const sent = (step: number): SwapEvent => ({ is: 'sent', step, txHash: `hash ${step}` });
/**
 * Has the same hash as `sent(0)`, because a revert is matched to a known step by its hash.
 */
const reverted: SwapEvent = { is: 'reverted', step: 0, txHash: 'hash 0' };
const reported = (step: number, status: SwapStatus): SwapEvent => ({ is: 'reported', step, status });
const begun = [loaded, confirmed];
/**
 * Step 0 is done and step 1 is already being signed: DONE moves the run on and asks for "send 1"
 * without a new confirmation.
 */
const half = [...begun, sent(0), reported(0, 'DONE')];

// The last column holds the tasks of the whole replay, so a task that comes up twice by mistake
// fails the case even if the final state is right.
test.each<[string, SwapEvent[], SwapRun['state'], string[]]>([
  ['nothing is sent before the user confirms', [loaded, sent(0), reported(0, 'DONE')], 'ready', []],
  [
    'nothing is sent while a step lacks gas',
    [{ ...loaded, steps: [{ ...twoSteps[0]!, lowBalance: true }] }, confirmed],
    'ready',
    [],
  ],
  [
    'a step that has got its gas meanwhile can be confirmed',
    [{ ...loaded, steps: [{ ...twoSteps[0]!, lowBalance: true }] }, loaded, confirmed],
    'running',
    ['send 0'],
  ],
  ['a second press starts no second swap', [...begun, confirmed, loaded], 'running', ['send 0']],
  [
    "a sent step is polled; only steps that spend the user's own coins are recorded",
    [...half, sent(1)],
    'running',
    ['send 0', 'watch 0', 'record 0', 'send 1', 'watch 1'],
  ],
  [
    'doubled and late answers start nothing',
    [...half, reported(0, 'DONE'), reported(0, 'FAILED'), sent(0)],
    'running',
    ['send 0', 'watch 0', 'record 0', 'send 1'],
  ],
  [
    'a status for a step that is still being signed is ignored',
    [...half, reported(1, 'DONE')],
    'running',
    ['send 0', 'watch 0', 'record 0', 'send 1'],
  ],
  [
    'the last step completes the swap',
    [...half, sent(1), reported(1, 'PENDING'), reported(1, 'DONE')],
    'done',
    ['send 0', 'watch 0', 'record 0', 'send 1', 'watch 1'],
  ],
  ['a refund ends the swap', [...begun, sent(0), reported(0, 'REFUNDED')], 'failed', ['send 0', 'watch 0', 'record 0']],
  ['a step that was not sent ends the swap', [...begun, { is: 'failed', step: 0 }], 'failed', ['send 0']],
  [
    'expired steps are loaded again, and wait for the user',
    [...begun, { is: 'expired', step: 0 }, loaded],
    'ready',
    ['send 0', 'load'],
  ],
  [
    'after that, a second confirmation sends them',
    [...begun, { is: 'expired', step: 0 }, loaded, confirmed],
    'running',
    ['send 0', 'load', 'send 0'],
  ],
  ['a route without steps never starts', [{ is: 'refused' }, loaded, confirmed], 'refused', []],
  ['an empty list of steps is a refusal', [{ ...loaded, steps: [] }], 'refused', []],
])('%s', (_, events, state, done) => {
  const result = after(events);
  expect(result.run.state).toBe(state);
  expect(result.done).toEqual(done);
});

test('a later step that has expired is loaded again, and the swap goes on from there', () => {
  // The expiry drops the status of step 1 only, and the new load replaces the steps from there on.
  // The second confirmation therefore starts at step 1.
  const { run } = after([...half, { is: 'expired', step: 1 }, loaded, confirmed]);
  expect(run).toMatchObject({ state: 'running', current: 1, startTime: 5 });
  expect(run.statuses.map(({ status }) => status)).toEqual(['DONE', 'SENDING']);
});

test('only a swap that has ended can be marked as seen', () => {
  const seen: SwapEvent = { is: 'seen' };
  // This run has started but is back in "ready", so "seen" doesn't count yet, and another swap may
  // start.
  const waiting = after([...begun, { is: 'expired', step: 0 }, loaded, seen]).run;
  expect(waiting.isSeen).toBe(false);
  expect([waiting, after([...half, seen]).run].map(blocksNewSwap)).toEqual([false, true]);
  expect(after([...half, seen]).run.isSeen).toBe(false);
  expect(after([...half, { is: 'failed', step: 1 }]).run.isSeen).toBe(false);
  expect(after([...half, { is: 'failed', step: 1 }, seen]).run.isSeen).toBe(true);
});

// A step counts as spent only if its status has a hash and is neither reverted nor refunded. A
// "failed" event stores a status without a hash, but a reported FAILED keeps it, hence the
// question in "lost on the way".
test.each<[string, SwapEvent[], string | undefined]>([
  ['never sent', [...begun, { is: 'failed', step: 0 }], undefined],
  ['reverted', [...begun, reverted, reported(0, 'FAILED')], undefined],
  ['reverted, reported last', [...begun, sent(0), reported(0, 'FAILED'), reverted], undefined],
  ['sent, but never arrived', [...begun, sent(0), { is: 'failed', step: 0 }], undefined],
  ['refunded', [...begun, sent(0), reported(0, 'REFUNDED')], undefined],
  ['lost on the way', [...begun, sent(0), reported(0, 'FAILED')], 'Sent ETH 1. Send Again?'],
  ['half done', [...half, { is: 'failed', step: 1 }], 'Sent ETH 1. Received USDC 2,000. Send Again?'],
])('question before a retry: %s', (_, events, note) => {
  expect(spentNote(after(events).run, en)).toBe(note);
});
