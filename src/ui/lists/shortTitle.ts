import { shortenText } from '#/foundation/display';
import { textWidth } from '../atoms/textWidth';
import type { listButtonObj } from './listButtonObj';

interface Screen {
  /** In points. */
  width: number;
  /** The scale of the system font. */
  growth?: number;
}

/** Shorter words are labels, such as a prayer's name, or symbols of coins. */
const longWord = 11;
const gap = 8;
const picture = 32;

/** The width that a row leaves for its title. */
function roomFor(row: listButtonObj, { width, growth = 1 }: Screen): number {
  const { t3 = '', t4 = '', label, labelBelow, img, icon, iconSize = picture } = row;
  // A list takes 90 % of the screen. Its border and padding take 13 points on each side.
  const inner = 0.9 * width - 26;
  const texts = Math.max(textWidth(t3, 16), textWidth(t4, 12)) * growth;
  const end = texts + (icon ? iconSize : 0) + (texts && icon ? gap : 0);
  const chip = label && !labelBelow ? textWidth(label, 10) * growth + 3 * gap : 0;
  // The shares are those of `RowStart` and `RowEnd`.
  const start = end ? Math.min(0.75 * inner, inner - gap - Math.min(end, 0.7 * inner)) : inner;
  return start - (img ? picture + 12 : 0) - chip;
}

/**
 * The title of a row. Most can wrap, but an address or a long name would push its neighbours away: if the row is too
 * short for all of them, only its start and end are shown, and of a name with several words the start of each.
 */
export function shortTitle(row: listButtonObj, screen: Screen): string {
  const { t1 = '', heightFlexible, t1Large, t1IsName } = row;
  const words = t1.split(' ');
  const isLabel = !t1IsName && (words.length > 1 || t1.length < longWord);
  if (heightFlexible || t1Large || isLabel) return t1;
  const room = roomFor(row, screen);
  const fits = (text: string) => textWidth(text, 16) * (screen.growth ?? 1) <= room;
  if (words.every(fits)) return t1;
  if (words.length > 1) return words.map((word) => (fits(word) ? word : startOf(word, fits))).join(' ');
  // With its three dots, the text must become shorter.
  let kept = Math.floor((t1.length - 4) / 2);
  while (kept > 0 && !fits(shortenText(t1, kept))) kept--;
  return kept > 0 ? shortenText(t1, kept) : '...';
}

function startOf(word: string, fits: (text: string) => boolean): string {
  const letters = Array.from(word);
  const cut = () => `${letters.join('')}…`;
  do letters.pop();
  while (letters.length > 1 && !fits(cut()));
  return cut();
}
