import { useSyncExternalStore } from 'react';
import { createListeners } from '#/foundation/listeners';
import { setIsOnline } from '#/foundation/services/useIsOnline';
import { notePhone } from '#/foundation/storage/online';
import { onReachability, type Reachability } from '#/platform/reachability';

type State = boolean | undefined;

let isConnected: State;
const listeners = createListeners<State>();

/** Online only when the internet answers too. Undefined: the phone can't tell yet. */
export const networkState = ({ connected, internetReachable }: Reachability): State =>
  (connected ? internetReachable : connected) ?? undefined;

/** Follows the phone's reports. Gives the function that ends it. */
export const watchNetwork = (): (() => void) =>
  onReachability((report) => {
    const next = networkState(report);
    if (next === isConnected) return;
    isConnected = next;
    notePhone(next);
    listeners.tell(next);
    if (next !== undefined) void setIsOnline(next);
  });

/** Phones tell this and that while they start up. */
const steadyMs = 100;

/** Resolves once the phone knows whether it is online, and stays by it for a moment. */
export const networkKnown = (): Promise<boolean> =>
  new Promise((resolve) => {
    let timer: ReturnType<typeof setTimeout>;
    const consider = (state: State) => {
      clearTimeout(timer);
      if (state === undefined) return;
      timer = setTimeout(() => {
        end();
        resolve(state);
      }, steadyMs);
    };
    const end = listeners.add(consider);
    consider(isConnected);
  });

/** Acts each time when the connection is back. Gives the function that ends it. */
export function onReconnect(act: () => void): () => void {
  let wasOffline = false;
  return listeners.add((state) => {
    if (state && wasOffline) act();
    wasOffline = state === undefined ? wasOffline : !state;
  });
}

export const useNetwork = () => ({ isConnected: useSyncExternalStore(listeners.add, () => isConnected) });
