/**
 * Puts a duration into rough words by trying the units from short to long, which is why their
 * order matters.
 */
const units = [
  { name: 'minute', seconds: 60, one: 'a minute', below: 45 },
  { name: 'hour', seconds: 3600, one: 'an hour', below: 22 },
  { name: 'day', seconds: 86_400, one: 'a day', below: 26 },
  { name: 'month', seconds: 2_629_746, one: 'a month', below: 11 },
] as const;

/** About how long something takes, in English words: "2 minutes". */
export function inWords(seconds: number): string {
  if (Math.round(seconds) <= 44) return 'a few seconds';
  for (const { name, seconds: length, one, below } of units) {
    const count = Math.round(seconds / length);
    // For 4800 seconds, 80 minutes miss the limit of 45, then 1.33 hours round to 1: 'an hour'.
    if (count <= 1) return one;
    if (count < below) return `${count} ${name}s`;
  }
  const years = Math.round(seconds / 31_556_952);
  return years <= 1 ? 'a year' : `${years} years`;
}
