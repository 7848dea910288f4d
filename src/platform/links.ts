import { getInitialURL, addEventListener, openURL } from 'expo-linking';
import { assertOpenable } from './openable';

/** Opens a URL outside the app. Rejects when the phone refuses, or the URL's scheme is not on the allowlist. */
export async function openLink(url: string): Promise<void> {
  assertOpenable(url);
  await openURL(url);
}

/** The deep link that started the app. */
export const launchLink = (): Promise<string | null> => getInitialURL();

/** Listens to deep links that arrive while the app runs. Returns a function that stops listening. */
export function onLink(listener: (url: string) => void): () => void {
  const event = addEventListener('url', ({ url }) => listener(url));
  return () => event.remove();
}
