/** A full address in two lines of one length. */
export function twoLines(address: string): string {
  const middle = Math.ceil(address.length / 2);
  return `${address.slice(0, middle)}\n${address.slice(middle)}`;
}
