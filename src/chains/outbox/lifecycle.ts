/**
 * The life of a signed transaction, as pure functions: what each answer of a node changes, and when to rebroadcast or
 * forget it.
 */
import { timeAdj } from '#/foundation/format/time';
import type { KeptTx } from '#/foundation/types';

export type News =
  /** A node has it. */
  | { is: 'accepted'; relayedAs?: string }
  /** No node answered, though one may have it. */
  | { is: 'noAnswer' }
  /** A node rejected it. `isSure`: no node that was asked can have accepted it. */
  | { is: 'rejected'; error: unknown; isSure: boolean }
  /** It is in a block; with `hasFailed`, as a failed transaction. */
  | { is: 'mined'; hasFailed: boolean; isFinal: boolean; fee?: string }
  /** It is in no block yet. */
  | { is: 'notFound' }
  /**
   * As of this block it can't be mined any more: another transaction has used its nonce or coins, or it has expired. A
   * reorganisation can still undo that.
   */
  | { is: 'overtaken'; block: number }
  /** It can never be mined any more. */
  | { is: 'impossible' };

/** How long the outcome of a transaction is remembered, in ms. No dApp waits longer for it, nor does any node. */
const memory = 14 * timeAdj.oneDay;

/** False for a transaction that no node has accepted within a day: it is given up, as nobody expects it any more. */
export const isExpected = ({ isTaken, signedAt }: KeptTx, now: number): boolean =>
  Boolean(isTaken) || now - signedAt < timeAdj.oneDay;

const failed = (tx: KeptTx, isFinal: boolean): KeptTx =>
  tx.state === 'failed' ? { ...tx, isFinal } : { ...tx, state: 'failed', isFinal, isUntold: true };

/** A failed transaction turned out not to have failed. */
const returned = (tx: KeptTx): Partial<KeptTx> =>
  tx.state === 'failed' ? { isUntold: undefined, hasReturned: !tx.isUntold } : {};

interface Moment {
  now: number;
  /** The rejection counts: it has lasted, or no node can have the transaction. */
  isLasting: boolean;
  /** A node may have the transaction all the same. */
  isDoubtful?: boolean;
}

export function applyNews(tx: KeptTx, news: News, { now, isLasting, isDoubtful = false }: Moment): KeptTx {
  switch (news.is) {
    case 'accepted': {
      if (tx.isTaken && (tx.relayedAs || !news.relayedAs)) return tx;
      const known = { ...tx, isTaken: true, relayedAs: tx.relayedAs ?? news.relayedAs };
      return leavesUnused(tx) ? { ...known, ...returned(tx), state: 'open', isFinal: undefined } : known;
    }
    case 'noAnswer':
      return tx;
    case 'rejected':
      // A node that once had it can still pass it on.
      if (!isLasting || tx.isTaken || tx.state !== 'open') return tx;
      // With a last block (on Solana), a second attempt could be mined beside this one. So that block has to pass
      // first.
      return isDoubtful && tx.last !== undefined ? tx : failed(tx, !isDoubtful);
    case 'mined': {
      const { hasFailed, isFinal, fee } = news;
      const known = { ...tx, isTaken: true, fee: fee ?? tx.fee, passedAt: undefined, isUndone: hasFailed };
      if (hasFailed) return failed(known, isFinal);
      return { ...known, ...returned(tx), state: 'confirmed', confirmedAt: tx.confirmedAt ?? now, isFinal };
    }
    case 'notFound':
      return tx.state !== 'confirmed' && !isExpected(tx, now) ? failed(tx, true) : { ...tx, passedAt: undefined };
    case 'overtaken':
      return { ...tx, passedAt: tx.passedAt ?? news.block };
    case 'impossible':
      return failed(tx, true);
  }
}

/** Whether to rebroadcast it, as long as no block has it. */
export const needsRebroadcast = (tx: KeptTx, news: News, now: number): boolean =>
  !tx.isFinal && !leavesUnused(tx) && news.is !== 'mined' && tx.passedAt === undefined && isExpected(tx, now);

/** Whether something still depends on its record. */
function isNeeded({ state, isFinal, isUntold, hasReturned, purpose, signedAt }: KeptTx, now: number): boolean {
  const { order, payments = [], request } = purpose;
  if (!isFinal || isUntold) return true;
  if (state === 'confirmed' && order && !order.isReported) return true;
  if (now - signedAt > memory) return false;
  if (hasReturned) return true;
  // Failures are in no other history, and their nonces and coins are the first to be reused.
  return state === 'failed' || order !== undefined || request !== undefined || payments.some((one) => !one.isRecorded);
}

/**
 * Whether it failed without using its nonce or coins. The next payment reuses those first, so the two can never both be
 * mined.
 */
export const leavesUnused = ({ state, isUndone }: KeptTx): boolean => state === 'failed' && !isUndone;

/** The record to keep after a change: undefined when nothing depends on it any more. */
export const remaining = (tx: KeptTx, now: number): KeptTx | undefined =>
  isNeeded(tx, now) ? (tx.isFinal && tx.signedForm ? { ...tx, signedForm: '' } : tx) : undefined;
