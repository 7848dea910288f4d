import { reloadAppAsync } from 'expo';

/** Restarts the app. Rejects when the phone refuses. */
export const restartProcess = (): Promise<void> => reloadAppAsync();
