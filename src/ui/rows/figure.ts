import { isRTL } from '#/foundation/constants';

const rightToLeft = /\p{Script=Arabic}/u;

/** Amounts, percentages, addresses and hashes keep their order within a text that runs from right to left. */
export const figure = <Text extends string | undefined>(text: Text): Text | string =>
  isRTL && text && !rightToLeft.test(text) ? `\u2066${text}\u2069` : text;
