import { addEventListener, clearInitialURL, getLinkingURL, openURL } from 'expo-linking';
import { assertOpenable } from './openable';

/** Opens a URL outside the app. Rejects when the phone refuses, or the URL's scheme is not on the allowlist. */
export async function openLink(url: string): Promise<void> {
  assertOpenable(url);
  await openURL(url);
}

/**
 * The deep link that started the app. The phone keeps it as long as the process lives, so a restart by the app itself
 * has to clear it first. `getInitialURL` would return it even then.
 */
export const launchLink = async (): Promise<string | null> => getLinkingURL();
export const clearLaunchLink = (): void => clearInitialURL();

/** Listens to deep links that arrive while the app runs. Returns a function that stops listening. */
export function onLink(listener: (url: string) => void): () => void {
  const event = addEventListener('url', ({ url }) => listener(url));
  return () => event.remove();
}
