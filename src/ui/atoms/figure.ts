import { isRTL } from '#/foundation/constants';

const rightToLeft = /\p{Script=Arabic}/u;

/** Amounts, percentages, addresses and hashes keep their order within a text that runs from right to left. */
export const figure = <Text extends string | undefined>(text: Text): Text | string =>
  isRTL && text && !rightToLeft.test(text) ? `\u2066${text}\u2069` : text;

/** Arabic words keep their order in an empty field, which browsers read from left to right. */
export const inOrder = (text: string | undefined): string | undefined =>
  isRTL && text && rightToLeft.test(text) ? `\u2067${text}\u2069` : text;

const numbers = /(?<!\w)(?:\d+(?:-\d+){2}(?:, \d+:\d+)?|\d[\d,]*-\d[\d,]*\d|[-#±~]?\p{Sc}?\d(?:[\d,.]*\d)?[%+°]?)/gu;
const hasSign = /^\D|\D$|-/;

/** A word joiner: no line break after the hyphen before it. */
const joiner = '\u2060';

/**
 * Among Arabic words, the sign of a number would change its side, 10$ for $10, and a date or a range would run backwards or
 * end on another line.
 */
export const keepSigns = (text: string): string =>
  isRTL && rightToLeft.test(text)
    ? text.replaceAll(numbers, (number) =>
        hasSign.test(number) ? figure(number.replaceAll(/(?<=\d)-/g, `-${joiner}`)) : number,
      )
    : text;
