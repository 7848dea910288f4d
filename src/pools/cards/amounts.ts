import { numAdj } from '#/foundation/format/numbers';
import { unknown } from '#/foundation/format/worth';

/** `balance` is undefined until it is known. */
export interface HeldToken {
  symbol?: string;
  balance?: string;
}

/** An unknown balance is not shown as 0. Without a token it is 0. */
export const balanceText = (token: HeldToken | undefined): string =>
  token && token.balance === undefined ? unknown : numAdj.c(token?.balance);

/** "AUG 12.5" */
export const amountText = (token: HeldToken | undefined): string => `${token?.symbol || '_'} ${balanceText(token)}`;

/** The value of a balance, formatted by `write`. */
export const heldWorth = (token: HeldToken | undefined, price: number, write: (sum: number) => string): string =>
  token && token.balance === undefined ? unknown : write(Number(token?.balance ?? 0) * price);
