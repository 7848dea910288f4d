import { fromCoin, toCoin } from '#/foundation/format/units';
import { filterDecimalInput } from '#/foundation/inputs';
import { tokenCall } from '#/foundation/rules/tokenCall';
import { sameText } from '#/foundation/rules/wallets';
import type { UserToken } from '#/foundation/types';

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

/** The precision of a JSON number. The lower digits of a larger price are lost. */
const numberBits = 53;

/** The highest price that such a number can stand for, in base units. */
function mostOf(amount: PayTxs['amount'] = 0): bigint {
  const units = BigInt(fromCoin(amount, 0));
  const lostBits = units.toString(2).length - numberBits;
  return lostBits > 0 ? units + (1n << BigInt(lostBits)) : units;
}

/** Whether a new quote asks for more than the user has seen, or for something else. */
export const isDearer = (next: PayTxs, seen: PayTxs): boolean =>
  mostOf(next.amount) > mostOf(seen.amount) ||
  next.token?.symbol !== seen.token?.symbol ||
  Number(next.chainId) !== Number(seen.chainId);

/** In the call data: "0x", 8 digits for the function and 64 for the address. The amount has 64 as well. */
const beforeAmount = 74;

const withUnits = (data: string, units: bigint): string =>
  data.slice(0, beforeAmount) + units.toString(16).padStart(64, '0') + data.slice(beforeAmount + 64);

/**
 * The transactions of a quote, if they take no more than the price from the wallet, in the token that the user sees. A higher
 * allowance is cut to the price.
 */
export function soundTxs(
  { amount, txs = [] }: PayTxs,
  token: Pick<UserToken, 'address' | 'isNativeToken'> | undefined,
): readonly ServerTx[] | undefined {
  const most = mostOf(amount);
  let spent = 0n;
  const checked: ServerTx[] = [];
  for (const tx of txs) {
    const coins = unitsIn(tx.value);
    if (coins === undefined || (coins > 0n && !token?.isNativeToken)) return undefined;
    const call = tokenCall(tx.data);
    if (call && !sameText(tx.to, token?.address)) return undefined;
    spent += coins + (call?.kind === 'transfer' ? call.units : 0n);
    const isCut = call?.kind === 'approve' && call.units > most;
    checked.push(isCut ? { ...tx, data: withUnits(tx.data ?? '', most) } : tx);
  }
  return spent > most ? undefined : checked;
}

/** Nothing for what is no whole number. */
function unitsIn(value: ServerTx['value']): bigint | undefined {
  try {
    return BigInt(value || 0);
  } catch {
    return undefined;
  }
}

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
