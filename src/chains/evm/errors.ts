import { BaseError } from 'viem';
import { currentTexts } from '#/foundation/appState';
import { showToast } from '#/foundation/toast';
import { NoAnswerError } from '../noAnswer';
import { isOwnFault } from '../ownFault';
import { FeeRoseError, PriceError } from './fees';

interface ErrorContext {
  /** Symbol of the coin that pays the fee. */
  nativeSy?: string;
  /** Percent; given by trades. */
  slippagePer?: number | string;
  /** Words an error for which there is no text here. */
  resolve?: (errorText: string) => string;
}

/** The transaction was mined but reverted: only the fee is gone. */
export class RevertedError extends Error {
  readonly transactionHash: string;

  constructor(hash: string) {
    super('Transaction execution reverted');
    this.transactionHash = hash;
  }
}

/** Nothing was signed: the user may be repeating a payment that seemed to have failed, but has not. */
export class ReturnedError extends Error {
  constructor() {
    super('An earlier transaction that seemed to have failed is going through. Please check before you send again.');
  }
}

/** Shows the user why something failed on an EVM chain, and returns the message. */
export function evmError({ error, ...context }: { error: unknown } & ErrorContext): string {
  const text = error == null ? feeText(context) : errorText(error, context);
  showToast(text, 'long');
  return text;
}

function errorText(error: unknown, { nativeSy = '', slippagePer, resolve }: ErrorContext): string {
  const symbol = nativeSy.trim().toUpperCase();
  const ours = ownWords(error);
  if (ours !== undefined) return ours;

  const wording = errorWording(error).toLowerCase();
  const says = (...parts: string[]) => parts.some((part) => wording.includes(part));
  if (says('funds for gas')) return feeText({ nativeSy });
  if (says('transaction underpriced')) return 'Transaction underpriced. Please increase the gas price.';
  if (says('exceeds the configured cap')) {
    return `Transaction fee exceeds the configured cap${symbol && ` of ${symbol} 100`}`;
  }
  if (says('not enough balance', 'insufficient funds for transfer')) {
    return `Not have enough balance${symbol && ` of ${symbol}`}`;
  }
  if (slippagePer != null) {
    if (says('liquidity')) return 'Insufficient liquidity for this trade.';
    if (says('slippage high')) return `Amount exceeds slippage limit of ${slippagePer}%. Please try again later.`;
  }
  if (says('low_funds')) return 'Balance insufficient to pay for transaction.';
  if (says('nonce has already been use', 'nonce too low', 'could not coalesce error')) {
    return 'Transaction is invalid. Please try again.';
  }
  if (causes(error).some(isOwnFault)) return currentTexts().something_went_wrong_please;
  const [first = ''] = wordsOf(error);
  return resolve ? resolve(first.toLowerCase()) : first.toLowerCase();
}

/**
 * Our own message when nothing was signed because no node answered, because of the gas price or of an earlier payment,
 * else undefined. For features that have their own words for all other failures.
 */
export const ownWords = (error: unknown): string | undefined =>
  causes(error).find(
    (cause) =>
      cause instanceof NoAnswerError ||
      cause instanceof FeeRoseError ||
      cause instanceof PriceError ||
      cause instanceof ReturnedError,
  )?.message;

const feeText = ({ nativeSy = '', slippagePer }: ErrorContext): string =>
  `${nativeSy.trim().toUpperCase()} balance ${slippagePer == null ? '' : 'or liquidity '}insufficient to pay for network fees.`;

/** Whether no node answered. The request may have been carried out all the same. */
export const hasNoAnswer = (error: unknown): boolean => causes(error).some((cause) => cause instanceof NoAnswerError);

/**
 * Whether a node reports trouble of its own: JSON-RPC's "internal error" (-32603) or a timeout, as overloaded nodes do.
 * It may have carried out the request all the same. But some nodes give this code to every refusal.
 */
export const isNodeTrouble = (error: unknown): boolean =>
  causes(error).some((cause) => cause instanceof Error && 'code' in cause && cause.code === -32603) ||
  /timed? ?-?out|deadline exceeded/i.test(errorWording(error));

/** Whether a node rejects a transaction because it has it already. Each kind of node words that differently. */
export const isAlreadyKnown = (error: unknown): boolean =>
  /already ?(known|imported)|\bknown transaction/i.test(errorWording(error));

/** All messages of an error and its causes, one per line. */
export const errorWording = (error: unknown): string => causes(error).flatMap(wordsOf).join('\n');

/** An error, its cause, the cause of that … */
const causes = (error: unknown): unknown[] => [
  error,
  ...(error instanceof Error && error.cause != null ? causes(error.cause) : []),
];

/**
 * Leaves out the library's full message: it quotes the whole request, which is of no use to the user and could match by
 * accident.
 */
function wordsOf(error: unknown): string[] {
  if (error instanceof BaseError) {
    const { shortMessage, details } = error;
    // Here the short message is only the library's guess; `details` has the node's own words.
    const isGuess = shortMessage.startsWith('Missing or invalid parameters');
    return isGuess && details ? [details] : [shortMessage, details];
  }
  if (typeof error === 'object' && error !== null && 'message' in error && typeof error.message === 'string') {
    return [error.message];
  }
  return [typeof error === 'string' ? error : (JSON.stringify(error) ?? '')];
}
