/*
 * Works out from the stored statuses which coins have left the wallet and which have arrived, and
 * puts both before the question about sending again.
 */
import { numAdj } from '#/foundation/format/numbers';
import { toCoin } from '#/foundation/format/units';
import type { SwapRun, SwapStepToken } from '#/foundation/records/swap';
import { fluent } from '#/i18n/fluent';
import type { LangText } from '#/i18n/keys';
import { swapRounding } from './defaults';

const coins = ({ symbol, decimals }: SwapStepToken, units: string): string =>
  `${symbol.toUpperCase()} ${numAdj.c(toCoin(units, decimals), swapRounding)}`;

/** Asks whether to retry a failed swap, as coins have left the wallet already. Undefined if none have. */
export function spentNote({ steps, statuses }: SwapRun, { Sent, Received, send_again }: LangText): string | undefined {
  const isOut = (index: number) => {
    // A step that was never started has no status, so it counts as not sent.
    const { txHash, isReverted, status } = statuses[index] ?? {};
    return txHash && !isReverted && status !== 'REFUNDED';
  };
  const sent = steps.filter((_, index) => isOut(index)).map((step) => coins(step.fromToken, step.fromAmount));
  if (sent.length === 0) return undefined;
  // Only DONE steps count as received; a pending or failed one may not have paid out.
  const received = steps
    .filter((_, index) => statuses[index]?.status === 'DONE')
    .map((step) => coins(step.toToken, step.toAmount));
  // The second entry is false if nothing has arrived, and the filter below drops it.
  const parts = [`${Sent} ${sent.join(', ')}.`, received.length > 0 && `${Received} ${received.join(', ')}.`];
  return [...parts.filter(Boolean), fluent(`${send_again}?`)].join(' ');
}
