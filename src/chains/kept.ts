/**
 * The signed transactions of this phone. Each is stored before anything is sent, and stays until nothing can undo it and
 * nothing depends on it any more: `road/` brings them to their chains, the history and `send/` see to what they are for.
 * Whoever ends the app stops none of them: its next start goes on (`resume.ts`). Light: no chain code.
 */
import { useEffect, useSyncExternalStore } from 'react';
import { isStaging } from '#/foundation/appState';
import { createListeners } from '#/foundation/listeners';
import { loadData, saveData } from '#/foundation/storage/cache';
import { inTurn } from '#/foundation/timing/inTurn';
import type { KeptTx, PaidOrder } from '#/foundation/types';
import { remaining } from './road/next';

const listeners = createListeners<void>();
/** Told of every change. Gives the function that ends it. */
export const onKept = listeners.add;

let kept: readonly KeptTx[] = [];
let here: { all: typeof kept; isStaging: boolean; txs: typeof kept } = { all: kept, isStaging: false, txs: kept };

/** Oldest first. Those of the other environment rest until the user is back there. */
export function keptTxs(): readonly KeptTx[] {
  const staging = isStaging();
  if (here.all !== kept || here.isStaging !== staging) {
    here = { all: kept, isStaging: staging, txs: kept.filter((tx) => tx.isStaging === staging) };
  }
  return here.txs;
}

let reading: Promise<void> | undefined;

/** What the first version that kept transactions did not note. */
const unnoted = { uses: [], since: 0 };

/** Reads what earlier runs kept, once. Rejects when it can't be read: then nobody knows what is on its way. */
export const restoreKept = (): Promise<void> =>
  (reading ??= loadData('keptTxs').then(
    (stored = []) => put(stored.map((tx) => ({ ...unnoted, ...tx }))),
    (error: unknown) => {
      reading = undefined;
      throw error;
    },
  ));

function put(txs: readonly KeptTx[]): void {
  kept = txs;
  listeners.tell();
}

/** Those on which nothing depends any more are known until the app ends, and not longer. */
function store(txs: readonly KeptTx[]): Promise<boolean> {
  const left = txs.flatMap((tx) => remaining(tx, Date.now()) ?? []);
  return saveData('keptTxs', left.length > 0 ? left : undefined);
}

const day = 86_400_000;

/**
 * Until when (ms) a paid order blocks other payments for the same thing: until it is reported to its server, at most for a day
 * after the payment was confirmed. A server that has not taken the report by then may never do so.
 */
export function heldUntil({ purpose: { order }, state, signedAt, confirmedAt = signedAt }: KeptTx): number {
  if (!order || order.isReported || state === 'failed') return 0;
  return state === 'open' ? Infinity : confirmedAt + day;
}

/** Names the thing that an order pays for, among orders of its kind. */
export const boughtWith = ({ madeFor, data }: Pick<PaidOrder, 'madeFor' | 'data'>): string => madeFor ?? data;

/** Whether a transaction has paid this order, or another one that blocks payments for the same thing. */
function hasPaid(tx: KeptTx, order: PaidOrder): boolean {
  const paid = tx.purpose.order;
  if (paid?.kind !== order.kind || tx.state === 'failed') return false;
  return paid.key === order.key || (boughtWith(paid) === boughtWith(order) && heldUntil(tx) > Date.now());
}

/** Rejects when it could not be stored, or when its order has been paid: then it must not be sent. */
export const keepTx = (tx: KeptTx): Promise<void> =>
  inTurn('kept', async () => {
    await restoreKept();
    const { order } = tx.purpose;
    if (order && kept.some((one) => hasPaid(one, order))) throw new Error('This order has been paid');
    // The repetition of one that failed can be that very one.
    const txs = [...kept.filter(({ id }) => id !== tx.id), tx];
    if (!(await store(txs))) throw new Error('The transaction could not be stored');
    put(txs);
  });

/** Changes what is known of one. What can't be stored counts for this run. */
export const changeKept = (id: string, change: (tx: KeptTx) => KeptTx): Promise<void> =>
  inTurn('kept', async () => {
    const before = kept.find((tx) => tx.id === id);
    const after = before && change(before);
    if (!after || after === before) return;
    put(kept.map((tx) => (tx === before ? after : tx)));
    await store(kept);
  });

/** By the id under which its chain has it. */
export const hashOf = ({ id, relayedAs }: Pick<KeptTx, 'id' | 'relayedAs'>): string => relayedAs ?? id;
export const findKept = (hash: string): KeptTx | undefined =>
  keptTxs().find((tx) => tx.id === hash || tx.relayedAs === hash);

/** Resolves as soon as the test holds for it. */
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

/** True once a node has it, false when it has failed: only then may others hear of it. */
export const isOnItsWay = async (hash: string): Promise<boolean> =>
  (await whenKept(hash, ({ state, isTaken }) => state !== 'open' || Boolean(isTaken))).state !== 'failed';

const awaited = new Map<string, number>();

/** While somebody waits for one, he tells the user himself of its failure. Gives the function that ends that. */
export function awaitKept(id: string): () => void {
  awaited.set(id, (awaited.get(id) ?? 0) + 1);
  return () => {
    const left = (awaited.get(id) ?? 1) - 1;
    if (left > 0) awaited.set(id, left);
    else awaited.delete(id);
    listeners.tell();
  };
}

/** Failures that the user has to be told of, by whoever can. */
export const untoldFailures = (): readonly KeptTx[] =>
  keptTxs().filter(({ id, isUntold }) => isUntold && !awaited.has(id));

export const markTold = (id: string): Promise<void> => changeKept(id, (tx) => ({ ...tx, isUntold: undefined }));

/** Every one that is kept, for what draws them. */
export function useKeptTxs(): readonly KeptTx[] {
  useEffect(() => void restoreKept().catch(() => undefined), []);
  return useSyncExternalStore(onKept, keptTxs, keptTxs);
}
