import { addEventListener } from '@react-native-community/netinfo';

/** Null: unknown yet. */
export interface Reachability {
  connected: boolean | null;
  internetReachable: boolean | null;
}

/**
 * Listens to the connection: calls with the current state first, then with each change. Returns a function that stops
 * listening.
 */
export const onReachability = (listener: (state: Reachability) => void): (() => void) =>
  addEventListener(({ isConnected, isInternetReachable }) =>
    listener({ connected: isConnected, internetReachable: isInternetReachable }),
  );
