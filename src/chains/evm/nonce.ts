import type { KeptTx } from '#/foundation/types';
import { leavesUnused } from '../outbox/lifecycle';

interface Known {
  /** How many numbers of the address stand in blocks. */
  latest: number;
  /** How many there are with those that wait for a block, as far as the node tells. */
  pending: number;
  /** What the phone keeps of this address on this chain. */
  own: readonly KeptTx[];
}

/**
 * The lowest number that is free. The same key may pay from another phone, so what waits at the node counts; but a number
 * that a failed transaction of ours has left is used again, even if some node still has that one.
 */
export function nextNumber({ latest, pending, own }: Known): number {
  const numbers = (txs: readonly KeptTx[]) => new Set(txs.map(({ uses: [number] }) => Number(number)));
  const taken = numbers(own.filter((tx) => !leavesUnused(tx)));
  const left = numbers(own.filter(leavesUnused));
  const isFree = (number: number) => !taken.has(number) && (number >= pending || left.has(number));
  let number = latest;
  while (!isFree(number)) number++;
  return number;
}
