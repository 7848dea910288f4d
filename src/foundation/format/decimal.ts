import { BigNumber } from 'bignumber.js';

/**
 * Exact decimals, for everything that is money. A text that is no number gives NaN, where the library's own class
 * throws; texts never take an exponent; quotients keep 20 decimals, halves up.
 */
export const Decimal = BigNumber.clone({ STRICT: false, EXPONENTIAL_AT: 1e9 });
export type Decimal = BigNumber;
