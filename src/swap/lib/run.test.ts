import { expect, test } from 'vitest';
import type { SwapRun, SwapStatus } from '#/foundation/records/swap';
import { en } from '#/i18n/en';
import { blocksNewSwap, next, type SwapEvent } from './run';
import { spentNote } from './spent';
import { chosen, twoSteps } from './testRun';

/** What a run makes of some events, and all that it had done on the way. */
function after(events: readonly SwapEvent[], first: SwapRun = chosen) {
  let run = first;
  const done: string[] = [];
  for (const event of events) {
    const move = next(run, event);
    run = move.run;
    done.push(...move.tasks.map((task) => (task.do === 'load' ? 'load' : `${task.do} ${task.step}`)));
  }
  return { run, done };
}

const loaded: SwapEvent = { is: 'loaded', steps: twoSteps };
const confirmed: SwapEvent = { is: 'confirmed', time: 5 };
const sent = (step: number): SwapEvent => ({ is: 'sent', step, txHash: `hash ${step}` });
const reverted: SwapEvent = { is: 'reverted', step: 0, txHash: 'hash 0' };
const reported = (step: number, status: SwapStatus): SwapEvent => ({ is: 'reported', step, status });
const begun = [loaded, confirmed];
const half = [...begun, sent(0), reported(0, 'DONE')];

test.each<[string, SwapEvent[], SwapRun['state'], string[]]>([
  ['nothing moves before the user confirms', [loaded, sent(0), reported(0, 'DONE')], 'ready', []],
  [
    'nor while a step lacks gas',
    [{ ...loaded, steps: [{ ...twoSteps[0]!, lowBalance: true }] }, confirmed],
    'ready',
    [],
  ],
  ['two presses are one swap', [...begun, confirmed, loaded], 'running', ['send 0']],
  [
    'a sent step is followed; only what the user gave stands in the history',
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
    'a report for a step that is still being signed is none',
    [...half, reported(1, 'DONE')],
    'running',
    ['send 0', 'watch 0', 'record 0', 'send 1'],
  ],
  [
    'the last step ends it',
    [...half, sent(1), reported(1, 'PENDING'), reported(1, 'DONE')],
    'done',
    ['send 0', 'watch 0', 'record 0', 'send 1', 'watch 1'],
  ],
  ['a refund ends it', [...begun, sent(0), reported(0, 'REFUNDED')], 'failed', ['send 0', 'watch 0', 'record 0']],
  ['so does a step that was not sent', [...begun, { is: 'failed', step: 0 }], 'failed', ['send 0']],
  [
    'steps that are too old come anew, and wait for the user',
    [...begun, { is: 'expired', step: 0 }, loaded],
    'ready',
    ['send 0', 'load'],
  ],
  [
    'then he confirms once more',
    [...begun, { is: 'expired', step: 0 }, loaded, confirmed],
    'running',
    ['send 0', 'load', 'send 0'],
  ],
  ['a route without steps never begins', [{ is: 'refused' }, loaded, confirmed], 'refused', []],
  ['an empty list is none', [{ ...loaded, steps: [] }], 'refused', []],
])('%s', (_, events, state, done) => {
  const result = after(events);
  expect(result.run.state).toBe(state);
  expect(result.done).toEqual(done);
});

test('a later step that is too old goes on from where the swap is', () => {
  const { run } = after([...half, { is: 'expired', step: 1 }, loaded, confirmed]);
  expect(run).toMatchObject({ state: 'running', current: 1, startTime: 5 });
  expect(run.statuses.map(({ status }) => status)).toEqual(['DONE', 'SENDING']);
});

test('its end waits to be seen, and is not seen before it has come', () => {
  const seen: SwapEvent = { is: 'seen' };
  const waiting = after([...begun, { is: 'expired', step: 0 }, loaded, seen]).run;
  expect(waiting.isSeen).toBe(false);
  expect([waiting, after([...half, seen]).run].map(blocksNewSwap)).toEqual([false, true]);
  expect(after([...half, seen]).run.isSeen).toBe(false);
  expect(after([...half, { is: 'failed', step: 1 }]).run.isSeen).toBe(false);
  expect(after([...half, { is: 'failed', step: 1 }, seen]).run.isSeen).toBe(true);
});

test.each<[string, SwapEvent[], string | undefined]>([
  ['never sent', [...begun, { is: 'failed', step: 0 }], undefined],
  ['undone by the chain', [...begun, reverted, reported(0, 'FAILED')], undefined],
  ['undone, which is heard last', [...begun, sent(0), reported(0, 'FAILED'), reverted], undefined],
  ['sent, and never arrived', [...begun, sent(0), { is: 'failed', step: 0 }], undefined],
  ['refunded', [...begun, sent(0), reported(0, 'REFUNDED')], undefined],
  ['lost on the way', [...begun, sent(0), reported(0, 'FAILED')], 'Sent ETH 1. Send Again?'],
  ['half done', [...half, { is: 'failed', step: 1 }], 'Sent ETH 1. Received USDC 2,000. Send Again?'],
])('to be paid again: %s', (_, events, note) => {
  expect(spentNote(after(events).run, en)).toBe(note);
});
