import { fromCoin, toCoin } from '#/foundation/format/units';
import { filterDecimalInput } from '#/foundation/inputs';
import { tokenCall } from '#/foundation/rules/tokenCall';
import { sameText } from '#/foundation/rules/wallets';
import type { UserToken } from '#/foundation/types';

/** A quote: the price of some months, and the transactions that pay for them. */
export interface PayTxs {
  /** Price in base units of the token. Without it, the answer is not a quote. */
  amount?: string | number;
  token?: { symbol?: string; name?: string; decimals?: number };
  chainId?: string | number;
  /** Send them unchanged, one after the other. The last one pays. */
  txs?: readonly (ServerTx | null)[];
}

export interface ServerTx {
  to?: string;
  data?: string;
  value?: string;
}

export const maxMonths = 24;

/** Total price in coin units, as exact text. */
export const totalOf = ({ amount, token }: PayTxs): string => toCoin(amount, token?.decimals ?? 18);

export const isQuote = (answer: PayTxs | undefined): answer is PayTxs => Boolean(Number(answer?.amount));

/** Precision of a JSON number in bits. Larger prices lose their lower digits. */
const numberBits = 53;

/** The lowest and the highest price that can have been rounded to this number, in base units. */
function boundsOf(amount: PayTxs['amount'] = 0): { least: bigint; most: bigint } {
  const units = BigInt(fromCoin(amount, 0));
  const lostBits = units.toString(2).length - numberBits;
  const lost = lostBits > 0 ? 1n << BigInt(lostBits) : 0n;
  return { least: units - lost, most: units + lost };
}
const mostOf = (amount: PayTxs['amount']): bigint => boundsOf(amount).most;

/** What the wallet must have of the token, in base units. */
export const leastPrice = ({ amount }: PayTxs): bigint => boundsOf(amount).least;

/** True if a new quote is higher than the one shown, or in another token or chain. */
export const isDearer = (next: PayTxs, seen: PayTxs): boolean =>
  mostOf(next.amount) > mostOf(seen.amount) ||
  next.token?.symbol !== seen.token?.symbol ||
  Number(next.chainId) !== Number(seen.chainId);

/**
 * Position of the amount in the call data, after "0x", 8 digits for the function and 64 for the address. The amount has
 * 64 as well.
 */
const beforeAmount = 74;

const withUnits = (data: string, units: bigint): string =>
  data.slice(0, beforeAmount) + units.toString(16).padStart(64, '0') + data.slice(beforeAmount + 64);

/**
 * Checks the transactions of a quote. Undefined if they are incomplete, or take more than the price, or anything but
 * the token shown to the user. A higher allowance is cut to the price.
 */
export function soundTxs(
  { amount, txs = [] }: PayTxs,
  token: Pick<UserToken, 'address' | 'isNativeToken'> | undefined,
): readonly ServerTx[] | undefined {
  const most = mostOf(amount);
  let spent = 0n;
  const checked: ServerTx[] = [];
  for (const tx of txs) {
    if (!tx?.to) return undefined;
    const coins = unitsIn(tx.value);
    if (coins === undefined || (coins > 0n && !token?.isNativeToken)) return undefined;
    const call = tokenCall(tx.data);
    if (call && !sameText(tx.to, token?.address)) return undefined;
    spent += coins + (call?.kind === 'transfer' ? call.units : 0n);
    const isCut = call?.kind === 'approve' && call.units > most;
    checked.push(isCut ? { ...tx, data: withUnits(tx.data ?? '', most) } : tx);
  }
  // The last one pays. An approval alone pays nothing.
  const isPaid = tokenCall(checked.at(-1)?.data)?.kind !== 'approve';
  return isPaid && spent <= most ? checked : undefined;
}

/** Undefined if it isn't a whole number. */
function unitsIn(value: ServerTx['value']): bigint | undefined {
  try {
    return BigInt(value || 0);
  } catch {
    return undefined;
  }
}

/** The typed number of months; 0 if the text isn't a number. */
export const typedMonths = (text: string): number => Number(text) || 0;

/**
 * Corrects the typed text when the user pauses; undefined if it isn't a number. Too high a number is first replaced by
 * the maximum. `months`, for which a quote is loaded, follows after the next pause.
 */
export function settled(text: string): { text: string; months?: string } | undefined {
  if (!typedMonths(text)) return undefined;
  const months = Math.round(Number(filterDecimalInput(text)) || 1);
  return months > maxMonths ? { text: String(maxMonths) } : { text: String(months), months: String(months) };
}
