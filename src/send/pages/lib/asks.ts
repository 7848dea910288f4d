/** What web pages ask for. */
import { Decimal } from '#/foundation/format/decimal';
import type { MiniAppReply } from '#/foundation/pageScript';
import type { ChainState } from '#/foundation/store/sections/chain';

interface Asked {
  id: number;
  /** Only this page hears of it. */
  origin: string;
}

export interface PaymentAsk extends Asked {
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

export interface SigningAsk extends Asked {
  kind: 'signing';
  message: string;
}

export type Ask = PaymentAsk | SigningAsk;

type Read =
  | { kind: 'payment'; ask: Omit<PaymentAsk, keyof Asked> }
  | { kind: 'signing'; ask: Omit<SigningAsk, keyof Asked> }
  | { kind: 'invalid'; request: MiniAppReply['request'] };

interface Rules {
  serviceId: string;
  allChains: ChainState['allChains'];
  isValidAddress: (text: string) => boolean;
}

/** Nothing for a message that gets no answer. */
export function readAsk(text: string, { serviceId, allChains, isValidAddress }: Rules): Read | undefined {
  const message = parsed(text);
  if (message?.serviceId !== serviceId) return undefined;
  const { request, description } = message;
  if (request === 'sign_request' && message.messageToSign) {
    const { messageToSign } = message;
    return isWords(messageToSign) && isWords(description)
      ? { kind: 'signing', ask: { kind: 'signing', message: messageToSign } }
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
  return { kind: 'payment', ask: { kind: 'payment', chainId, recipient, tokenAddress, description, amount, maximum } };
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

export interface Line {
  /** The user has it before him, or it is being done. */
  open?: Ask;
  waiting: readonly Ask[];
}

export const emptyLine: Line = { waiting: [] };

/** What is open stays. Of several of a kind that wait, the latest counts. */
export const arrive = ({ open, waiting }: Line, ask: Ask): Line =>
  open ? { open, waiting: [...waiting.filter(({ kind }) => kind !== ask.kind), ask] } : { open: ask, waiting };

/** What was open is settled. */
export const proceed = ({ waiting: [open, ...waiting] }: Line): Line => ({ open, waiting });
