import { reloadAppAsync } from 'expo';

/** Starts the app anew. Rejects when the phone refuses. */
export const restartProcess = (): Promise<void> => reloadAppAsync();
