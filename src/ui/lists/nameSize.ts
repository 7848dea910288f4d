const least = 10;
/** The width beside a tile's picture, up to a little before the button in the corner. */
export const tileRoom = (screenWidth: number): number => Math.min(72, 0.4 * screenWidth - 84);

/** Approximate width of a bold letter, relative to the font size. */
function widthOf(letter: string): number {
  if (/[fijlrtI]/.test(letter)) return 0.33;
  if (/[mwMW]/.test(letter)) return 0.85;
  return /[a-z]/.test(letter) ? 0.53 : 0.63;
}

/** The font size of a tile's name. Words never break, so long ones are smaller. */
export function nameSize(name: string, room: number, usual = 15): number {
  const widths = name.split(/\s/).map((word) => Array.from(word).reduce((sum, letter) => sum + widthOf(letter), 0));
  return Math.max(least, Math.min(usual, Math.floor(room / Math.max(...widths))));
}
