/** The moments at which a payment of this phone may have changed what the user sees: its chain has decided on it. */
import { createListeners } from '#/foundation/listeners';
import { sameText } from '#/foundation/rules/wallets';
import type { KeptTx } from '#/foundation/types';
import { keptTxs, onKept } from './kept';

const listeners = createListeners<void>();

/**
 * Told when a chain has carried a transaction out, or refused it; and again a little later, in ms. For nodes can be seconds
 * behind the one that told, and so can those who gather balances and histories.
 */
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

/** Gives the function that ends it. */
export function onOutcome(listener: () => void): () => void {
  if (!isWatching) {
    isWatching = true;
    open = openIds();
    onKept(look);
  }
  return listeners.add(listener);
}

/**
 * Names the transactions of an address that its chain, or any, has decided on. What was read before the last of them may not
 * hold any more: make it part of the question.
 */
export const decidedOf = (address: string | undefined, onChain?: number): string =>
  keptTxs()
    .filter(({ chainId }) => onChain === undefined || chainId === onChain)
    .flatMap((tx) => (tx.state !== 'open' && sameText(tx.address, address) ? [`${tx.id} ${tx.state}`] : []))
    .join();
