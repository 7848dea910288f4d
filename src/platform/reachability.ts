import { addEventListener, configure } from '@react-native-community/netinfo';

/** Null: unknown yet. */
export interface Reachability {
  connected: boolean | null;
  internetReachable: boolean | null;
}

let isConfigured = false;

/**
 * Listens to the connection: calls with the current state first, then with each change. Returns a function that stops
 * listening. iOS doesn't know whether the internet is reachable, so there `backend` is asked, once a minute.
 */
export function onReachability(listener: (state: Reachability) => void, backend: string): () => void {
  // Only once, as it drops all listeners, WalletConnect's too. The default address is Google's, which some countries block.
  if (!isConfigured) configure({ reachabilityUrl: backend, reachabilityTest: () => Promise.resolve(true) });
  isConfigured = true;
  return addEventListener(({ isConnected, isInternetReachable }) =>
    listener({ connected: isConnected, internetReachable: isInternetReachable }),
  );
}
