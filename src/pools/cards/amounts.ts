import { numAdj } from '#/foundation/format/numbers';
import { unknown } from '#/foundation/format/worth';

/** No balance: it is not known yet. */
export interface HeldToken {
  symbol?: string;
  balance?: string;
}

/** What could not be read is not 0. Without a token there is nothing to hold. */
export const balanceText = (token: HeldToken | undefined): string =>
  token && token.balance === undefined ? unknown : numAdj.c(token?.balance);

/** "AUG 12.5" */
export const amountText = (token: HeldToken | undefined): string => `${token?.symbol || '_'} ${balanceText(token)}`;

/** What a balance is worth, written as its currency is. */
export const worthText = (token: HeldToken | undefined, price: number, write: (sum: number) => string): string =>
  token && token.balance === undefined ? unknown : write(Number(token?.balance ?? 0) * price);
