import { getInitialURL, addEventListener, openURL } from 'expo-linking';
import { assertOpenable } from './openable';

/** Opens an address outside the app. Rejects when the phone refuses, or when the address may do more than show a page. */
export async function openLink(url: string): Promise<void> {
  assertOpenable(url);
  await openURL(url);
}

/** The link that started the app. */
export const launchLink = (): Promise<string | null> => getInitialURL();

/** Tells of links that arrive while the app runs. Gives the function that ends it. */
export function onLink(listener: (url: string) => void): () => void {
  const event = addEventListener('url', ({ url }) => listener(url));
  return () => event.remove();
}
