/** What the swap service says in words. */
import { isRecord } from '#/foundation/data';
import type { SwapRoute, SwapStepTx } from '#/foundation/records/swap';
import type { SwapRefusal } from './refusals';

const isBetweenTokens = (value: unknown): value is Record<string, unknown> =>
  isRecord(value) && isRecord(value.fromToken) && isRecord(value.toToken);

/** The routes that can be shown. */
export const routesIn = (reply: unknown): SwapRoute[] =>
  Array.isArray(reply)
    ? reply.filter((route): route is SwapRoute => isBetweenTokens(route) && Boolean(route.toAmount))
    : [];

/** A route's steps, if all of them can be made. */
export const stepsIn = (reply: unknown): readonly SwapStepTx[] | undefined =>
  Array.isArray(reply) && reply.length > 0 && reply.every((step) => isBetweenTokens(step) && isRecord(step.txReq))
    ? reply
    : undefined;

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
