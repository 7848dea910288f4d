const least = 10;
/** Beside a tile's picture, up to a little before the button in its corner. */
export const tileRoom = (screenWidth: number): number => Math.min(72, 0.4 * screenWidth - 84);

/** About how wide a bold letter is, in parts of its size. */
function widthOf(letter: string): number {
  if (/[fijlrtI]/.test(letter)) return 0.33;
  if (/[mwMW]/.test(letter)) return 0.85;
  return /[a-z]/.test(letter) ? 0.53 : 0.63;
}

/** How large a tile's name is written: words never break inside, so long ones are smaller. */
export function nameSize(name: string, room: number, usual = 15): number {
  const widths = name.split(/\s/).map((word) => Array.from(word).reduce((sum, letter) => sum + widthOf(letter), 0));
  return Math.max(least, Math.min(usual, Math.floor(room / Math.max(...widths))));
}
