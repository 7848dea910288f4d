/** What follows from the news of a transaction that is on its way. Nothing here does anything. */
import type { KeptTx } from '#/foundation/types';

export type News =
  /** A node has it. */
  | { is: 'taken'; relayedAs?: string }
  /** Nobody answered: somebody may have it. */
  | { is: 'unheard' }
  /** Who judged it refused it. `isSure`: nobody else was asked who might have taken it. */
  | { is: 'refused'; error: unknown; isSure: boolean }
  /** It stands in a block; or, with `hasFailed`, its failure does. */
  | { is: 'mined'; hasFailed: boolean; isFinal: boolean; fee?: string }
  /** No block has it so far. */
  | { is: 'unknown' }
  /** Another transaction has used its number, in this block or an earlier one. A later block may still undo that. */
  | { is: 'passed'; block: number }
  /** No block can ever take it. */
  | { is: 'impossible' };

const day = 86_400_000;
/** For how long the phone remembers what came of a transaction, in ms. No dApp waits longer, nor does any node. */
const memory = 14 * day;

/** What no node has taken within a day is not sent later: by then nobody expects it any more. */
export const isExpected = ({ isTaken, signedAt }: KeptTx, now: number): boolean =>
  Boolean(isTaken) || now - signedAt < day;

const failed = (tx: KeptTx, isFinal: boolean): KeptTx =>
  tx.state === 'failed' ? { ...tx, isFinal } : { ...tx, state: 'failed', isFinal, isUntold: true };

interface Moment {
  now: number;
  /** It is refused again and again, by all who may have it. */
  isLasting: boolean;
  /** Somebody may have it all the same. */
  isDoubtful?: boolean;
}

export function learned(tx: KeptTx, news: News, { now, isLasting, isDoubtful = false }: Moment): KeptTx {
  switch (news.is) {
    case 'taken': {
      if (tx.isTaken && (tx.relayedAs || !news.relayedAs)) return tx;
      const known = { ...tx, isTaken: true, relayedAs: tx.relayedAs ?? news.relayedAs };
      return leavesUnused(tx) ? { ...known, state: 'open', isUntold: undefined } : known;
    }
    case 'unheard':
      return tx;
    case 'refused':
      // What a node once had can come out of it again.
      if (!isLasting || tx.isTaken || tx.state !== 'open') return tx;
      // Where nothing keeps its repetition from arriving beside it, its last block has to pass first.
      return isDoubtful && tx.last !== undefined ? tx : failed(tx, !isDoubtful);
    case 'mined': {
      const { hasFailed, isFinal, fee } = news;
      const known = { ...tx, isTaken: true, fee: fee ?? tx.fee, passedAt: undefined, isUndone: hasFailed };
      if (hasFailed) return failed(known, isFinal);
      return { ...known, state: 'confirmed', confirmedAt: tx.confirmedAt ?? now, isFinal, isUntold: undefined };
    }
    case 'unknown':
      return tx.state !== 'confirmed' && !isExpected(tx, now) ? failed(tx, true) : { ...tx, passedAt: undefined };
    case 'passed':
      return { ...tx, passedAt: tx.passedAt ?? news.block };
    case 'impossible':
      return failed(tx, true);
  }
}

/** Whether it has to be sent again, for as long as no block has it. */
export const isToBeSent = (tx: KeptTx, news: News, now: number): boolean =>
  !tx.isFinal && !leavesUnused(tx) && news.is !== 'mined' && news.is !== 'passed' && isExpected(tx, now);

/** Whether something still depends on it. */
function isNeeded({ state, isFinal, isUntold, purpose, signedAt }: KeptTx, now: number): boolean {
  const { order, payments = [], request } = purpose;
  if (!isFinal || isUntold) return true;
  if (state === 'confirmed' && order && !order.isReported) return true;
  if (now - signedAt > memory) return false;
  // Failures stand in no other history; their numbers and coins are the first to be used again.
  return state === 'failed' || order !== undefined || request !== undefined || payments.some((one) => !one.isRecorded);
}

/** A number or coins that a failed one leaves unused are the first to be used again: then it and its repetition can't both arrive. */
export const leavesUnused = ({ state, isUndone }: KeptTx): boolean => state === 'failed' && !isUndone;

/** What is left of a transaction after a change: nothing, if nothing depends on it any more. */
export const remaining = (tx: KeptTx, now: number): KeptTx | undefined =>
  isNeeded(tx, now) ? (tx.isFinal && tx.signedForm ? { ...tx, signedForm: '' } : tx) : undefined;
