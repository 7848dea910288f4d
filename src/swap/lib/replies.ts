/** Reads the answers of the swap service. */
import { withTexts } from '#/foundation/api/records';
import { isRecord } from '#/foundation/data';
import type { SwapRoute, SwapStepTx } from '#/foundation/records/swap';
import type { SwapRefusal } from './refusals';

/** Whether a token has its chain and decimals: without them, an amount can't be read. */
const isToken = (value: unknown): boolean => isRecord(value) && value.chainId != null && value.decimals != null;

/** Whether a route or a step names both tokens and the amount to pay. */
const isExchange = (value: unknown): value is Record<string, unknown> =>
  isRecord(value) && isToken(value.fromToken) && isToken(value.toToken) && Boolean(value.fromAmount);

const isRoute = (value: unknown): value is SwapRoute =>
  isExchange(value) && Boolean(value.toAmount) && value.routesId != null;

const isStep = (value: unknown): value is SwapStepTx => isExchange(value) && isRecord(value.txReq);

/** Missing names become empty texts, as screens show them everywhere. */
const withNames = <Exchange extends SwapRoute | SwapStepTx>(exchange: Exchange): Exchange => ({
  ...withTexts(exchange, 'protocol'),
  fromToken: withTexts(exchange.fromToken, 'symbol'),
  toToken: withTexts(exchange.toToken, 'symbol'),
});

/** Returns the complete routes. */
export const routesIn = (reply: unknown): SwapRoute[] =>
  Array.isArray(reply) ? reply.filter(isRoute).map(withNames) : [];

/** Returns the steps of a route, or undefined if any is incomplete. */
export const stepsIn = (reply: unknown): readonly SwapStepTx[] | undefined =>
  Array.isArray(reply) && reply.length > 0 && reply.every(isStep) ? reply.map(withNames) : undefined;

/** Reads 0.0015 from "Too little. Minimal: 0.0015". Returns 0 if there is no minimum. */
export function minimumIn(message: unknown): number {
  if (typeof message !== 'string' || !message.toLowerCase().includes('minimal:')) return 0;
  return Number(message.split(': ')[1]) || 0;
}

/** The first entry whose words are all in the message applies. */
const refusals: readonly [SwapRefusal, ...words: string[]][] = [
  ['pair_inactive', 'pair is inactive'],
  ['quote_expired', 'expired'],
  ['low_native_balance', 'balance', 'gas fee'],
  ['low_balance', 'balance'],
];

export const refusalIn = (reply: string): SwapRefusal | undefined =>
  refusals.find(([, ...words]) => words.every((word) => reply.includes(word)))?.[0];
