/*
 * Composes the status line of a swap: the total estimate, then the result or, while there is none,
 * the time left. The result function returns undefined for a swap that has not ended, and that
 * makes the headline fall back on the progress.
 */
import type { SwapRun } from '#/foundation/records/swap';
import { fluent } from '#/i18n/fluent';
import type { LangText } from '#/i18n/keys';
import { inWords } from './duration';

/** How long a swap takes, and how far it is. */
export function headlineOf(run: SwapRun, texts: LangText, now: number): string {
  const { steps, startTime } = run;
  const estimate = steps.reduce((sum, { executionTime = 0 }) => sum + executionTime, 0);
  return `est. ${inWords(estimate)} - ${outcomeOf(run, texts) ?? progressOf(estimate, startTime, texts, now)}`;
}

/** The result of a swap that has ended. */
export function outcomeOf({ state }: Pick<SwapRun, 'state'>, { Swap, Done, Failed }: LangText): string | undefined {
  if (state === 'done') return fluent(`${Swap} ${Done}`);
  return state === 'failed' ? fluent(`${Swap} ${Failed}`) : undefined;
}

function progressOf(
  estimate: number,
  startTime: number | undefined,
  { Pending, done_in, almost_done }: LangText,
  now: number,
): string {
  if (!startTime) return Pending;
  // Clock times are in milliseconds, the estimate in seconds: 120 seconds, begun 30,000 ms ago,
  // leave 90.
  const left = estimate - (now - startTime) / 1000;
  return left > 0 ? `${done_in} ${inWords(left)}` : almost_done;
}
