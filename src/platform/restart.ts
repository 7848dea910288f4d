import { reloadAppAsync } from 'expo';
import { clearLaunchLink } from './links';

/** Restarts the app, without the link that started it. Rejects when the phone refuses. */
export async function restartProcess(): Promise<void> {
  clearLaunchLink();
  await reloadAppAsync();
}
