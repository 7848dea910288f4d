/** Widths of Lato's bold letters from A to Z and a to z, in hundredths of the font size. */
const capitals = [
  70, 66, 66, 76, 58, 57, 73, 77, 30, 43, 69, 52, 95, 77, 81, 62, 81, 64, 55, 60, 74, 70, 105, 67, 65, 61,
];
const smallLetters = [
  51, 57, 48, 57, 53, 36, 53, 56, 25, 25, 54, 25, 84, 56, 58, 57, 57, 37, 44, 37, 56, 53, 80, 52, 53, 46,
];
/** Digits, currency signs, and other alphabets on average. */
const usualWidth = 58;

function letterWidth(letter: string): number {
  if (/[ .,:;']/.test(letter)) return 24;
  if (letter === '-') return 37;
  if (letter === '…') return 78;
  const code = letter.charCodeAt(0);
  return capitals[code - 65] ?? smallLetters[code - 97] ?? usualWidth;
}

/** The approximate width of a bold text in points, before it is drawn. */
export const textWidth = (text: string, fontSize: number): number =>
  (fontSize / 100) * Array.from(text).reduce((sum, letter) => sum + letterWidth(letter), 0);

/** The largest font size, up to the usual one, at which the text fits into the room. */
export const fittingSize = (text: string, room: number, usual: number): number =>
  Math.min(usual, Math.floor(room / textWidth(text, 1)));
