/** `?referrer=…` behind the page's address stands for what a phone's app store tells. */
export const installReferrer = async (): Promise<string | null> =>
  new URLSearchParams(globalThis.location?.search).get('referrer');
