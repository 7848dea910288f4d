import type { SwapRun } from '#/foundation/records/swap';
import { fluent } from '#/i18n/fluent';
import type { LangText } from '#/i18n/keys';
import { inWords } from './duration';

/** How long a swap takes, and how far it is. */
export function headlineOf({ steps, state, startTime }: SwapRun, texts: LangText, now: number): string {
  const estimate = steps.reduce((sum, { executionTime = 0 }) => sum + executionTime, 0);
  return `est. ${inWords(estimate)} - ${statusOf(state, estimate, startTime, texts, now)}`;
}

function statusOf(
  state: SwapRun['state'],
  estimate: number,
  startTime: number | undefined,
  { Swap, Done, Failed, Pending, done_in, almost_done }: LangText,
  now: number,
): string {
  if (state === 'done') return fluent(`${Swap} ${Done}`);
  if (state === 'failed') return fluent(`${Swap} ${Failed}`);
  if (!startTime) return Pending;
  const left = estimate - (now - startTime) / 1000;
  return left > 0 ? `${done_in} ${inWords(left)}` : almost_done;
}
