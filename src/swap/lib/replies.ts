/** What the swap service says in words. */
import { withTexts } from '#/foundation/api/records';
import { isRecord } from '#/foundation/data';
import type { SwapRoute, SwapStepTx } from '#/foundation/records/swap';
import type { SwapRefusal } from './refusals';

/** An amount can't be read without the token's chain and decimals. */
const isToken = (value: unknown): boolean => isRecord(value) && value.chainId != null && value.decimals != null;

/** Names both tokens and the amount that is given. */
const isExchange = (value: unknown): value is Record<string, unknown> =>
  isRecord(value) && isToken(value.fromToken) && isToken(value.toToken) && Boolean(value.fromAmount);

const isRoute = (value: unknown): value is SwapRoute =>
  isExchange(value) && Boolean(value.toAmount) && value.routesId != null;

const isStep = (value: unknown): value is SwapStepTx => isExchange(value) && isRecord(value.txReq);

/** Names can be missing, and are shown everywhere. */
const withNames = <Exchange extends SwapRoute | SwapStepTx>(exchange: Exchange): Exchange => ({
  ...withTexts(exchange, 'protocol'),
  fromToken: withTexts(exchange.fromToken, 'symbol'),
  toToken: withTexts(exchange.toToken, 'symbol'),
});

/** The routes that can be shown. */
export const routesIn = (reply: unknown): SwapRoute[] =>
  Array.isArray(reply) ? reply.filter(isRoute).map(withNames) : [];

/** A route's steps, if all of them can be made. */
export const stepsIn = (reply: unknown): readonly SwapStepTx[] | undefined =>
  Array.isArray(reply) && reply.length > 0 && reply.every(isStep) ? reply.map(withNames) : undefined;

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
