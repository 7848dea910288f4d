import { onDeveloperEvent } from './web/developer';
import { assertOpenable } from './openable';

export async function openLink(url: string): Promise<void> {
  assertOpenable(url);
  window.open(url, '_blank', 'noopener,noreferrer');
}

/** `?link=…` behind the page's address stands for the link that starts the app on a phone. */
export const launchLink = async (): Promise<string | null> =>
  new URLSearchParams(globalThis.location?.search).get('link');

export const onLink = (listener: (url: string) => void): (() => void) => onDeveloperEvent('link', listener);
