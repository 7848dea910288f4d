/*
 * Reloads the page once its URL no longer holds the launch link.
 */
import { clearLaunchLink } from './links';

export async function restartProcess(): Promise<void> {
  clearLaunchLink();
  window.location.reload();
}
