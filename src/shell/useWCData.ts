/**
 * The WalletConnect client, one per run. Other features read it from the state store, where this declaration adds its
 * type. Only the shell imports the library, which loads after the first screens.
 */
import type { IWalletKit } from '@reown/walletkit';
import { useEffect, useReducer } from 'react';
import { isStaging } from '#/foundation/appState';
import { useAppSelector } from '#/foundation/store/hooks';
import { setWalletKitRedux } from '#/foundation/store/sections/walletConnect';
import { stateStore } from '#/foundation/store/stateStore';
import { finishDappPayments } from '#/send/dappRequests';
import { loadWC } from './loadWC';

declare module '#/foundation/store/sections/walletConnect' {
  interface WalletKitClient extends IWalletKit {}
}

let starting: Promise<void> | undefined;

/** Resolves when the client is in the state store, or could not be created. */
export const startWC = (): Promise<void> => (starting ??= start());

async function start(): Promise<void> {
  try {
    const { createClient } = await loadWC();
    const client = await createClient(isStaging());
    stateStore.dispatch(setWalletKitRedux(client));
    void finishDappPayments(client);
  } catch (error) {
    console.log('useWC initialization error', error);
  }
}

export function useWCData() {
  const walletKit = useAppSelector(({ walletConnect }) => walletConnect.walletKit);
  const [, drawAnew] = useReducer((count: number) => count + 1, 0);
  useEffect(() => {
    // The kit's own `off` would remove all listeners, so this uses the emitter inside.
    const events = walletKit?.engine.signClient.events;
    events?.on('session_delete', drawAnew);
    return () => void events?.off('session_delete', drawAnew);
  }, [walletKit]);
  return {
    walletKit,
    /** The connected dApps by topic, as of this draw. Disconnected ones disappear at once. */
    sessionsObj: walletKit?.getActiveSessions() ?? {},
    startWC,
  };
}
