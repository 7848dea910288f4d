/** The backend's sign-in page, which hands out its half of a social passcode. */
import { decryptZemraServer } from '#/foundation/crypto/serverFields';
import { isJson } from '#/foundation/data';
import { originOf } from '#/foundation/origin';
import type { SocialType } from '#/ui/navigation/Navigation';

/** Runs in every page, once it has loaded: the last one of the sign-in holds what we came for. */
export const pageTextScript = `window.ReactNativeWebView.postMessage(document.documentElement.outerHTML);
true;`;

const paths: Readonly<Record<string, string>> = {
  twitter: '/user/twitter',
  google: '/user/google',
  apple: '/user/apple',
} satisfies Record<SocialType, string>;

/** Nothing for a service that there is no sign-in for. */
export const signInPath = (service: string | undefined): string | undefined => paths[service ?? ''];

interface Reply {
  data?: { userInfo?: { secretKey?: unknown } };
}

/** The backend's half, if this is the page that holds it: the first element whose text begins with a brace has it. */
export function readServerHalf(pageText: string, from: string, backend: string): string | undefined {
  // The sign-in leads through pages of others, and they can write whatever they like.
  const origin = originOf(backend);
  if (!origin || originOf(from) !== origin) return undefined;
  const [, rest = ''] = splitAt(pageText, '>{');
  const json = `{${splitAt(rest, '}<')[0]}}`;
  if (!json.includes('"secretKey"') || !isJson(json)) return undefined;
  const { data }: Reply = JSON.parse(json);
  const secretKey = data?.userInfo?.secretKey;
  if (typeof secretKey !== 'string') return undefined;
  const half = decryptZemraServer(secretKey);
  // What comes back as it was could not be deciphered.
  return half === secretKey ? undefined : half.toLowerCase() || undefined;
}

function splitAt(text: string, mark: string): [before: string, after?: string] {
  const at = text.indexOf(mark);
  return at < 0 ? [text] : [text.slice(0, at), text.slice(at + mark.length)];
}

/**
 * How long a page stays unseen after it came; nothing: for as long as it is there. The backend's own pages only pass the
 * user on, and the first ones of a sign-in follow each other in an instant. Browsers hide the address of others' pages.
 */
export function unseenMs(address: string, backend: string): number | undefined {
  if (address.includes(backend)) return undefined;
  return address.includes('oauth_token') ? 5000 : 2000;
}
