/**
 * The stored part of the outbox: the signed transactions of this phone. Each is stored before it is sent, and stays
 * until nothing can undo it and nothing depends on it any more. `outbox/` brings them to their chains; the history and
 * `send/` handle what they were for. If the app is closed meanwhile, its next start goes on (`resume.ts`). Light: no
 * chain code.
 */
import { useEffect, useSyncExternalStore } from 'react';
import { isStaging } from '#/foundation/appState';
import { timeAdj } from '#/foundation/format/time';
import { createListeners } from '#/foundation/listeners';
import { loadData, saveData } from '#/foundation/storage/cache';
import { inTurn } from '#/foundation/timing/inTurn';
import type { KeptTx, PaidOrder } from '#/foundation/types';
import { remaining } from './outbox/lifecycle';

const listeners = createListeners<void>();
/** Called at every change. Returns the function that unsubscribes. */
export const onKept = listeners.add;

let kept: readonly KeptTx[] = [];
let here: { all: typeof kept; isStaging: boolean; txs: typeof kept } = { all: kept, isStaging: false, txs: kept };

/** Oldest first. Those of the other environment (staging or production) wait until the user is back there. */
export function keptTxs(): readonly KeptTx[] {
  const staging = isStaging();
  if (here.all !== kept || here.isStaging !== staging) {
    here = { all: kept, isStaging: staging, txs: kept.filter((tx) => tx.isStaging === staging) };
  }
  return here.txs;
}

let reading: Promise<void> | undefined;

/** Defaults for fields that the first version did not store. */
const unnoted = { uses: [], since: 0 };

/**
 * Mends a record of an earlier version. Some marked a pending transaction as final, so that nobody polled it, and erased
 * its signed form. That one can't be rebroadcast: it only arrives if a node still has it, and the next poll has to ask.
 */
function mended(stored: KeptTx): KeptTx {
  const tx = { ...unnoted, ...stored };
  if (tx.state !== 'open') return tx;
  return { ...tx, isFinal: undefined, isTaken: tx.signedForm ? tx.isTaken : undefined };
}

/** Reads the records of earlier runs, once. Rejects when they can't be read: then nobody knows what is on its way. */
export const restoreKept = (): Promise<void> =>
  (reading ??= loadData('keptTxs').then(
    (stored = []) => put(stored.map(mended)),
    (error: unknown) => {
      reading = undefined;
      throw error;
    },
  ));

function put(txs: readonly KeptTx[]): void {
  kept = txs;
  listeners.tell();
}

/** Records on which nothing depends any more are not stored; they stay in memory until the app ends. */
function store(txs: readonly KeptTx[]): Promise<boolean> {
  const left = txs.flatMap((tx) => remaining(tx, Date.now()) ?? []);
  return saveData('keptTxs', left.length > 0 ? left : undefined);
}

/**
 * Until when (ms) others have to wait for an open transaction. Once its nonce or last block has passed, only old blocks
 * show whether it was mined, and nodes forget those. So a day after its signature it holds up nothing any more.
 */
const pendingUntil = ({ passedAt, signedAt }: KeptTx): number =>
  passedAt === undefined ? Infinity : signedAt + timeAdj.oneDay;

/** Whether others have to wait for a transaction. Ask this, not for `state === 'open'`, before you hold anything up. */
export const isPending = (tx: KeptTx): boolean => tx.state === 'open' && pendingUntil(tx) > Date.now();

/**
 * Until when (ms) a paid order blocks other payments for the same thing: until it is reported to its server, at most
 * for a day after the payment was confirmed. A server that has not taken the report by then may never do so.
 */
export function heldUntil(tx: KeptTx): number {
  const { purpose, state, signedAt, confirmedAt = signedAt } = tx;
  if (!purpose.order || purpose.order.isReported || state === 'failed') return 0;
  return state === 'open' ? pendingUntil(tx) : confirmedAt + timeAdj.oneDay;
}

/** Identifies what an order pays for, among orders of its kind. */
export const boughtWith = ({ madeFor, data }: Pick<PaidOrder, 'madeFor' | 'data'>): string => madeFor ?? data;

/** Whether a transaction has paid this order, or another one that blocks payments for the same thing. */
function hasPaid(tx: KeptTx, order: PaidOrder): boolean {
  const paid = tx.purpose.order;
  if (paid?.kind !== order.kind || tx.state === 'failed') return false;
  return paid.key === order.key || (boughtWith(paid) === boughtWith(order) && heldUntil(tx) > Date.now());
}

/** Adds a transaction. Rejects when it can't be stored or its order has been paid already: then it must not be sent. */
export const keepTx = (tx: KeptTx): Promise<void> =>
  inTurn('kept', async () => {
    await restoreKept();
    const { order } = tx.purpose;
    if (order && kept.some((one) => hasPaid(one, order))) throw new Error('This order has been paid');
    // A retry of a failed transaction can have the same id.
    const txs = [...kept.filter(({ id }) => id !== tx.id), tx];
    if (!(await store(txs))) throw new Error('The transaction could not be stored');
    put(txs);
  });

/** Changes a record. A change that can't be stored holds for this run of the app. */
export const changeKept = (id: string, change: (tx: KeptTx) => KeptTx): Promise<void> =>
  inTurn('kept', async () => {
    const before = kept.find((tx) => tx.id === id);
    const after = before && change(before);
    if (!after || after === before) return;
    put(kept.map((tx) => (tx === before ? after : tx)));
    await store(kept);
  });

/** The id under which the chain knows it. */
export const hashOf = ({ id, relayedAs }: Pick<KeptTx, 'id' | 'relayedAs'>): string => relayedAs ?? id;
export const findKept = (hash: string): KeptTx | undefined =>
  keptTxs().find((tx) => tx.id === hash || tx.relayedAs === hash);

/** Resolves as soon as the test holds for the transaction. */
export const whenKept = (hash: string, test: (tx: KeptTx) => boolean): Promise<KeptTx> =>
  new Promise((resolve) => {
    const look = () => {
      const tx = findKept(hash);
      if (!tx || !test(tx)) return;
      end();
      resolve(tx);
    };
    const end = onKept(look);
    look();
  });

/** Waits until a node has it (true) or it has failed (false). Tell no server of it before that. */
export const isOnItsWay = async (hash: string): Promise<boolean> =>
  (await whenKept(hash, ({ state, isTaken }) => state !== 'open' || Boolean(isTaken))).state !== 'failed';

const awaited = new Map<string, number>();

/**
 * Marks a transaction as awaited: the caller tells the user of its failure himself. Returns the function that removes
 * the mark.
 */
export function awaitKept(id: string): () => void {
  awaited.set(id, (awaited.get(id) ?? 0) + 1);
  return () => {
    const left = (awaited.get(id) ?? 1) - 1;
    if (left > 0) awaited.set(id, left);
    else awaited.delete(id);
    listeners.tell();
  };
}

/** Failures that the user has not been told of, and that no caller will tell him. */
export const untoldFailures = (): readonly KeptTx[] =>
  keptTxs().filter(({ id, isUntold }) => isUntold && !awaited.has(id));

export const markTold = (id: string): Promise<void> =>
  changeKept(id, (tx) => ({ ...tx, isUntold: undefined, hasReturned: undefined }));

/** All kept transactions, for components. They redraw at each change. */
export function useKeptTxs(): readonly KeptTx[] {
  useEffect(() => void restoreKept().catch(() => undefined), []);
  return useSyncExternalStore(onKept, keptTxs, keptTxs);
}
