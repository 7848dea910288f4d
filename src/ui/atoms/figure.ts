import { isRTL } from '#/foundation/constants';

export const rightToLeft = /\p{Script=Arabic}/u;

/** Keeps amounts, percentages, addresses and hashes in order within right-to-left text (Unicode isolates). */
export const figure = <Text extends string | undefined>(text: Text): Text | string =>
  isRTL && text && !rightToLeft.test(text) ? `\u2066${text}\u2069` : text;

/** Keeps Arabic words in order in an empty field, which browsers read from left to right. */
export const inOrder = (text: string | undefined): string | undefined =>
  isRTL && text && rightToLeft.test(text) ? `\u2067${text}\u2069` : text;

const numbers = /(?<!\w)(?:\d+(?:-\d+){2}(?:, \d+:\d+)?|\d[\d,]*-\d[\d,]*\d|[-#±~]?\p{Sc}?\d(?:[\d,.]*\d)?[%+°]?)/gu;
const hasSign = /^\D|\D$|-/;

/** A word joiner: prevents a line break after a hyphen. */
const joiner = '\u2060';

/**
 * Keeps numbers in order among Arabic words: $10 would become 10$, and a date or a range would run backwards or break
 * across lines.
 */
export const keepSigns = (text: string): string =>
  isRTL && rightToLeft.test(text)
    ? text.replaceAll(numbers, (number) =>
        hasSign.test(number) ? figure(number.replaceAll(/(?<=\d)-/g, `-${joiner}`)) : number,
      )
    : text;
