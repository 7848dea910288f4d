/** Significant digits of the amounts shown. */
export const swapRounding = 6;
/** Percent */
export const swapDefaultSlippage = 0.5;
export const swapSlippageOptions = [0.5, 1, 2, 5, 10].map((value) => ({ label: `${value}%`, value }));
