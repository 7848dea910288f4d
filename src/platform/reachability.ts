import { addEventListener } from '@react-native-community/netinfo';

/** Null: not known yet. */
export interface Reachability {
  connected: boolean | null;
  internetReachable: boolean | null;
}

/** Tells the present state soon, then each change. Gives the function that ends it. */
export const onReachability = (listener: (state: Reachability) => void): (() => void) =>
  addEventListener(({ isConnected, isInternetReachable }) =>
    listener({ connected: isConnected, internetReachable: isInternetReachable }),
  );
