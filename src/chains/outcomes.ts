/**
 * Notifies listeners when a payment of this phone has finished, which means that it is confirmed or has failed:
 * balances and histories have changed then.
 */
import { useSyncExternalStore } from 'react';
import { createListeners } from '#/foundation/listeners';
import { sameText } from '#/foundation/rules/wallets';
import type { KeptTx } from '#/foundation/types';
import { keptTxs, onKept } from './kept';

const listeners = createListeners<void>();

/** Listeners are called again after these pauses, in ms: other nodes and the backend's index can lag. */
const again = [4000, 15_000];

let open: readonly string[] = [];
let isWatching = false;

const openIds = (): string[] => keptTxs().flatMap(({ id, state }: KeptTx) => (state === 'open' ? [id] : []));

function look(): void {
  const before = open;
  open = openIds();
  if (before.every((id) => open.includes(id))) return;
  listeners.tell();
  for (const ms of again) setTimeout(listeners.tell, ms);
}

/** Calls the listener each time. Returns the function that unsubscribes. */
export function onOutcome(listener: () => void): () => void {
  if (!isWatching) {
    isWatching = true;
    open = openIds();
    onKept(look);
  }
  return listeners.add(listener);
}

/**
 * Names all finished transactions of an address, on one chain or on all. When this text changes, balances that were
 * read before are stale: make it part of their cache key, or of the question for `useVisitAnswer`.
 */
export const finishedTxsKey = (address: string | undefined, onChain?: number): string =>
  keptTxs()
    .filter(({ chainId }) => onChain === undefined || chainId === onChain)
    .flatMap((tx) => (tx.state !== 'open' && sameText(tx.address, address) ? [`${tx.id} ${tx.state}`] : []))
    .join();

/** The same for a component, which is drawn again when it changes. */
export function useFinishedTxsKey(address: string | undefined, onChain?: number): string {
  const read = () => finishedTxsKey(address, onChain);
  return useSyncExternalStore(onKept, read, read);
}
