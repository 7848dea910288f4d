import { toCoin } from '#/foundation/format/units';
import { filterDecimalInput } from '#/foundation/inputs';

/** What some months cost, and the transactions that pay for them. */
export interface PayTxs {
  /** Base units of the token. Without it, it is no quote. */
  amount?: string | number;
  token?: { symbol?: string; name?: string; decimals?: number };
  chainId?: string | number;
  /** To be sent as they are, one after the other. The last one pays. */
  txs?: readonly ServerTx[];
}

export interface ServerTx {
  to?: string;
  data?: string;
  value?: string;
}

export const maxMonths = 24;

/** In coin units, as exact text. */
export const totalOf = ({ amount, token }: PayTxs): string => toCoin(amount, token?.decimals ?? 18);

export const isQuote = (answer: PayTxs | undefined): answer is PayTxs => Boolean(Number(answer?.amount));

/** A transfer of tokens, or leave to take some, with their number. */
const spending = /^0x(?:a9059cbb|095ea7b3|39509351).{64}(.{64})/i;

/** Whether its transactions would let go of more than the price that the user sees. */
export const takesMore = ({ amount = 0, txs = [] }: PayTxs): boolean =>
  txs.some(({ data = '' }) => BigInt(`0x${spending.exec(data)?.[1] ?? 0}`) > BigInt(amount));

/** How many months a typed text stands for; 0 when it is no number. */
export const typedMonths = (text: string): number => Number(text) || 0;

/**
 * What becomes of a typed text once the user pauses; nothing while it is no number. What is too much is corrected first,
 * and only asked for if he leaves it so.
 */
export function settled(text: string): { text: string; months?: string } | undefined {
  if (!typedMonths(text)) return undefined;
  const months = Math.round(Number(filterDecimalInput(text)) || 1);
  return months > maxMonths ? { text: String(maxMonths) } : { text: String(months), months: String(months) };
}
