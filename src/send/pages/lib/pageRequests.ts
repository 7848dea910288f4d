/** Reads the requests of web pages, and keeps them in a queue. */
import { Decimal } from '#/foundation/format/decimal';
import type { ChainState } from '#/foundation/store/sections/chain';
import type { MiniAppReply } from './pageScript';

export interface Payment {
  kind: 'payment';
  chainId: number;
  recipient: string;
  tokenAddress: string;
  /** The page's own text. */
  description: string;
  /** In coin units; the minimum when there is a maximum. */
  amount: string;
  maximum?: string;
}

export interface Signing {
  kind: 'signing';
  message: string;
}

/** A request with the origin of its page: only that page gets the answer. */
export type PageRequest<Content = Payment | Signing> = Content & { id: number; origin: string };

interface Invalid {
  kind: 'invalid';
  request: MiniAppReply['request'];
}

interface Rules {
  serviceId: string;
  allChains: ChainState['allChains'];
  isValidAddress: (text: string) => boolean;
}

/** Reads a page's message. Undefined for a message that gets no answer. */
export function readPageRequest(
  text: string,
  { serviceId, allChains, isValidAddress }: Rules,
): Payment | Signing | Invalid | undefined {
  const message = parsed(text);
  if (message?.serviceId !== serviceId) return undefined;
  const { request, description } = message;
  if (request === 'sign_request' && message.messageToSign) {
    const { messageToSign } = message;
    return isWords(messageToSign) && isWords(description)
      ? { kind: 'signing', message: messageToSign }
      : { kind: 'invalid', request };
  }
  if (request !== 'tx_request' || !message.receivingAddress) return undefined;

  const { receivingAddress: recipient, tokenAddress, tokenSymbol } = message;
  const chainId = Number(message.chainId);
  const amount = amountOf(message.requiredAmount);
  const hasMaximum = message.maxAmount != null && message.maxAmount !== '' && message.maxAmount !== 0;
  const maximum = hasMaximum ? amountOf(message.maxAmount) : undefined;
  const isAddress = (value: unknown): value is string => typeof value === 'string' && isValidAddress(value);
  const isComplete = allChains[chainId] !== undefined && amount !== undefined && hasMaximum === (maximum !== undefined);
  if (
    !isComplete ||
    !isAddress(recipient) ||
    !isAddress(tokenAddress) ||
    !isWords(tokenSymbol) ||
    !isWords(description)
  ) {
    return { kind: 'invalid', request };
  }
  return { kind: 'payment', chainId, recipient, tokenAddress, description, amount, maximum };
}

function parsed(text: string): Record<string, unknown> | undefined {
  try {
    const value: unknown = JSON.parse(text);
    return typeof value === 'object' && value !== null ? { ...value } : undefined;
  } catch {
    return undefined;
  }
}

const isWords = (value: unknown): value is string =>
  typeof value === 'string' && value.length < 300 && !/[{[]/.test(value);

/** Plain decimal text. Negative amounts are refused when sending. */
function amountOf(value: unknown): string | undefined {
  if (typeof value !== 'number' && typeof value !== 'string') return undefined;
  const amount = new Decimal(value);
  return amount.isFinite() && !amount.isZero() ? amount.toFixed() : undefined;
}

/** Whether an amount is what the page asked for. */
export function isInRange(
  { amount: least, maximum = least }: Pick<Payment, 'amount' | 'maximum'>,
  amount: string,
): boolean {
  const chosen = new Decimal(amount);
  return chosen.gte(least) && chosen.lte(maximum);
}

export interface Queue {
  /** The request on the screen. */
  open?: PageRequest;
  /** The user has confirmed it, and it is being carried out. */
  isBusy: boolean;
  /** The page that sent it is gone. */
  isLeft?: boolean;
  waiting: readonly PageRequest[];
}

export const emptyQueue: Queue = { isBusy: false, waiting: [] };

/** Adds a request. The open one stays; of several waiting requests of a kind, only the latest is kept. */
export const arrive = (queue: Queue, request: PageRequest): Queue =>
  queue.open
    ? { ...queue, waiting: [...queue.waiting.filter(({ kind }) => kind !== request.kind), request] }
    : { ...queue, open: request };

/** Ends the open request, and opens the next one. */
export const proceed = ({ waiting: [open, ...waiting] }: Queue): Queue => ({ open, isBusy: false, waiting });

/** Drops the requests of a page that is gone, except one that the user has confirmed. */
export const abandon = (queue: Queue): Queue => (queue.isBusy ? { ...queue, isLeft: true, waiting: [] } : emptyQueue);

/**
 * Marks the open request as being carried out, or as over. If the user declined after all, it is shown again, unless
 * its page is gone.
 */
export const setBusy = (queue: Queue, isBusy: boolean): Queue =>
  queue.isLeft && !isBusy ? proceed(queue) : { ...queue, isBusy };
