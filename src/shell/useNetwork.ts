import { useSyncExternalStore } from 'react';
import { createListeners } from '#/foundation/listeners';
import { setIsOnline } from '#/foundation/services/useIsOnline';
import { settings } from '#/foundation/settings/settings';
import { notePhone } from '#/foundation/storage/online';
import { onReachability, type Reachability } from '#/platform/reachability';

type State = boolean | undefined;

let isConnected: State;
const listeners = createListeners<State>();

/** Online only if the internet is reachable, too. Undefined while the phone can't tell. */
export const networkState = ({ connected, internetReachable }: Reachability): State =>
  (connected ? internetReachable : connected) ?? undefined;

/** Listens to the phone's connection state. Returns a function that stops listening. */
export const watchNetwork = (): (() => void) =>
  onReachability((report) => {
    const next = networkState(report);
    if (next === isConnected) return;
    isConnected = next;
    notePhone(next);
    listeners.tell(next);
    if (next !== undefined) void setIsOnline(next);
  }, settings().BASE_URL);

/** Debounce, as phones report changing states at startup. */
const steadyMs = 100;

/** Resolves with the connection state once it has been stable for a moment. */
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

/** Calls `act` whenever the connection returns. Returns a function that stops listening. */
export function onReconnect(act: () => void): () => void {
  let wasOffline = false;
  return listeners.add((state) => {
    if (state && wasOffline) act();
    wasOffline = state === undefined ? wasOffline : !state;
  });
}

export const useNetwork = () => ({ isConnected: useSyncExternalStore(listeners.add, () => isConnected) });
