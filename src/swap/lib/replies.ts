/** What the swap service says in words. */
import type { SwapRefusal } from '#/foundation/types';

/** "Too little. Minimal: 0.0015" is 0.0015. 0: no minimum is named. */
export function minimumIn(message: unknown): number {
  if (typeof message !== 'string' || !message.toLowerCase().includes('minimal:')) return 0;
  return Number(message.split(': ')[1]) || 0;
}

/** The first that fits says why. */
const refusals: readonly [SwapRefusal, ...words: string[]][] = [
  ['pair_inactive', 'pair is inactive'],
  ['quote_expired', 'expired'],
  ['low_native_balance', 'balance', 'gas fee'],
  ['low_balance', 'balance'],
];

export const refusalIn = (reply: string): SwapRefusal | undefined =>
  refusals.find(([, ...words]) => words.every((word) => reply.includes(word)))?.[0];
