/**
 * The client for dApps, one in a run. Whoever asks it for something reads it from the state store, where it has the type
 * that is added here: its library is for the shell alone, and loads after the first screens.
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

/** Ends when the client is in the state store, or can't be had in this run. */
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
    // The kit's own `off` would make it deaf for all its listeners.
    const events = walletKit?.engine.signClient.events;
    events?.on('session_delete', drawAnew);
    return () => void events?.off('session_delete', drawAnew);
  }, [walletKit]);
  return {
    walletKit,
    /** The connected dApps, by topic, at the time of drawing. One that leaves is gone at once. */
    sessionsObj: walletKit?.getActiveSessions() ?? {},
    startWC,
  };
}
