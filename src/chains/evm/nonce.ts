import type { KeptTx } from '#/foundation/types';
import { isExpected, leavesUnused } from '../outbox/lifecycle';

interface Known {
  /** The node's transaction count for the address: mined transactions only. */
  latest: number;
  /** The same count with pending transactions, as far as the node knows them. */
  pending: number;
  /** This phone's transactions from the address on this chain. */
  own: readonly KeptTx[];
}

const nonces = (txs: readonly KeptTx[]) => new Set(txs.map(({ uses: [nonce] }) => Number(nonce)));

/**
 * The nonce for the next transaction: the lowest free one. Pending transactions of the node count, as another phone can
 * use the same key. But the nonce of a failed transaction of ours is free again, even if some node still has that one.
 */
export function nextNonce({ latest, pending, own }: Known): number {
  const taken = nonces(own.filter((tx) => !leavesUnused(tx)));
  const left = nonces(own.filter(leavesUnused));
  const isFree = (nonce: number) => !taken.has(nonce) && (nonce >= pending || left.has(nonce));
  let nonce = latest;
  while (!isFree(nonce)) nonce++;
  return nonce;
}

/**
 * Whether a transaction that seemed to have failed may be in a block: its nonce is below the next one, and no other
 * transaction of ours has used it. After a day, nobody asks any more: nodes may have forgotten it.
 */
export function hasUnclear(own: readonly KeptTx[], next: number, now: number): boolean {
  const taken = nonces(own.filter((tx) => !leavesUnused(tx)));
  const left = nonces(own.filter((tx) => leavesUnused(tx) && !tx.isFinal && isExpected(tx, now)));
  return [...left].some((nonce) => nonce < next && !taken.has(nonce));
}
