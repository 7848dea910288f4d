/**
 * The signed transactions of this phone: kept from before their broadcast until nothing depends on them any more. Light: no
 * chain code. Features read it through `send/paidOrders.ts` and the history.
 */
import { useEffect, useSyncExternalStore } from 'react';
import { isStaging } from '#/foundation/appState';
import { inTurn } from '#/foundation/inTurn';
import { createListeners } from '#/foundation/listeners';
import { loadData, saveData } from '#/foundation/storage/cache';
import type { KeptTx, PaidOrder } from '#/foundation/types';

const { add: onKept, tell } = createListeners<void>();
let kept: readonly KeptTx[] = [];
let reading: Promise<void> | undefined;

/** Reads what earlier runs kept, once. Rejects when it can't be read: then nobody knows what is on its way. */
export const restoreKept = (): Promise<void> =>
  (reading ??= loadData('keptTxs').then(
    (stored = []) => put(stored.filter(({ purpose }) => !purpose.order?.isReported)),
    (error: unknown) => {
      reading = undefined;
      throw error;
    },
  ));

function put(all: readonly KeptTx[]): void {
  kept = all;
  tell();
}

/** Oldest first. Those of the other environment rest. */
export const keptTxs = (): readonly KeptTx[] => kept.filter((tx) => tx.isStaging === isStaging());

export const isSameOrder = (one: PaidOrder | undefined, other: Pick<PaidOrder, 'kind' | 'key'>): boolean =>
  one?.kind === other.kind && one.key === other.key;

/** Rejects when it could not be stored: then it must not be sent. */
export const keepTx = (tx: Omit<KeptTx, 'isStaging' | 'signedAt' | 'state'>): Promise<void> =>
  inTurn('kept', async () => {
    await restoreKept();
    const { order } = tx.purpose;
    if (order && keptTxs().some(({ purpose }) => isSameOrder(purpose.order, order))) {
      throw new Error('This order has been paid');
    }
    const all: readonly KeptTx[] = [...kept, { ...tx, isStaging: isStaging(), signedAt: Date.now(), state: 'open' }];
    if (!(await saveData('keptTxs', all))) throw new Error('The transaction could not be stored');
    put(all);
  });

/** Notes what has become of one. Without a record it is forgotten. */
export const changeKept = (id: string, change: (tx: KeptTx) => KeptTx | undefined): Promise<void> =>
  inTurn('kept', async () => {
    await restoreKept();
    put(kept.flatMap((tx) => (tx.id === id ? (change(tx) ?? []) : [tx])));
    await saveData('keptTxs', kept.length > 0 ? kept : undefined);
  });

const read = () => kept;

export function useKeptTxs(): readonly KeptTx[] {
  useEffect(() => void restoreKept().catch(() => undefined), []);
  const all = useSyncExternalStore(onKept, read, read);
  return all.filter((tx) => tx.isStaging === isStaging());
}

export { onKept };
