/** `?referrer=…` in the page's URL simulates the app store's install referrer. */
export const installReferrer = async (): Promise<string | null> =>
  new URLSearchParams(globalThis.location?.search).get('referrer');
