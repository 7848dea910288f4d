/** What web pages ask for. */
import { Decimal } from '#/foundation/format/decimal';
import type { ChainState } from '#/foundation/store/sections/chain';
import type { MiniAppReply } from './pageScript';

export interface Payment {
  kind: 'payment';
  chainId: number;
  recipient: string;
  tokenAddress: string;
  /** The page's own words. */
  description: string;
  /** Coin units; with a maximum it is the least. */
  amount: string;
  maximum?: string;
}

export interface Signing {
  kind: 'signing';
  message: string;
}

/** `origin` is the page's: nobody else hears what came of it. */
export type Ask<Content = Payment | Signing> = Content & { id: number; origin: string };

interface Invalid {
  kind: 'invalid';
  request: MiniAppReply['request'];
}

interface Rules {
  serviceId: string;
  allChains: ChainState['allChains'];
  isValidAddress: (text: string) => boolean;
}

/** Nothing for a message that gets no answer. */
export function readAsk(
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

/** Plain decimal text. It can be negative: then the sending refuses it. */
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

export interface Line {
  /** The user has it before him. */
  open?: Ask;
  /** He has agreed to it, and it is being done. */
  isBusy: boolean;
  /** The page that asked for it is gone. */
  isLeft?: boolean;
  waiting: readonly Ask[];
}

export const emptyLine: Line = { isBusy: false, waiting: [] };

/** What is open stays. Of several of a kind that wait, the latest counts. */
export const arrive = (line: Line, ask: Ask): Line =>
  line.open
    ? { ...line, waiting: [...line.waiting.filter(({ kind }) => kind !== ask.kind), ask] }
    : { ...line, open: ask };

/** What was open is settled. */
export const proceed = ({ waiting: [open, ...waiting] }: Line): Line => ({ open, isBusy: false, waiting });

/** The page that asked is gone. What the user has agreed to is done all the same. */
export const abandon = (line: Line): Line => (line.isBusy ? { ...line, isLeft: true, waiting: [] } : emptyLine);

/** The user agrees to what is open, or it is over. If it was not done, he has it before him again, unless its page is gone. */
export const setBusy = (line: Line, isBusy: boolean): Line =>
  line.isLeft && !isBusy ? proceed(line) : { ...line, isBusy };
