import { onDeveloperEvent } from './web/developer';
import { assertOpenable } from './openable';

export async function openLink(url: string): Promise<void> {
  assertOpenable(url);
  window.open(url, '_blank', 'noopener,noreferrer');
}

/** `?link=…` in the page's URL simulates the link that starts the app on a phone. */
export const launchLink = async (): Promise<string | null> =>
  new URLSearchParams(globalThis.location?.search).get('link');

export function clearLaunchLink(): void {
  const url = new URL(window.location.href);
  url.searchParams.delete('link');
  window.history.replaceState(window.history.state, '', url);
}

export const onLink = (listener: (url: string) => void): (() => void) => onDeveloperEvent('link', listener);
