import { BigNumber } from 'bignumber.js';

/**
 * Exact decimals, for all money. A text that isn't a number gives NaN instead of an error. Texts never have an
 * exponent. Quotients have 20 decimals, and halves are rounded up.
 */
export const Decimal = BigNumber.clone({ STRICT: false, EXPONENTIAL_AT: 1e9 });
export type Decimal = BigNumber;
