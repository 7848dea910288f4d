/** Reads the backend's half of a social passcode from its sign-in page. */
import { decryptZemraServer } from '#/foundation/crypto/serverFields';
import { isJson } from '#/foundation/data';
import { originOf } from '#/foundation/origin';
import type { SocialType } from '#/foundation/types';

/** Runs in every page once it has loaded, as the last page of the sign-in holds the half. */
export const pageTextScript = `window.ReactNativeWebView.postMessage(document.documentElement.outerHTML);
true;`;

const paths: Readonly<Record<string, string>> = {
  twitter: '/user/twitter',
  google: '/user/google',
  apple: '/user/apple',
} satisfies Record<SocialType, string>;

/** Undefined for a service without a sign-in. */
export const signInPath = (service: string | undefined): string | undefined => paths[service ?? ''];

interface Reply {
  data?: { userInfo?: { secretKey?: unknown } };
}

/** The backend's half of the passcode, if this page holds it, in the first element whose text begins with a brace. */
export function readServerHalf(pageText: string, from: string, backend: string): string | undefined {
  // The sign-in passes through other sites, which could put in a half of their own.
  const origin = originOf(backend);
  if (!origin || originOf(from) !== origin) return undefined;
  const [, rest = ''] = splitAt(pageText, '>{');
  const json = `{${splitAt(rest, '}<')[0]}}`;
  if (!json.includes('"secretKey"') || !isJson(json)) return undefined;
  const { data }: Reply = JSON.parse(json);
  const secretKey = data?.userInfo?.secretKey;
  if (typeof secretKey !== 'string') return undefined;
  const half = decryptZemraServer(secretKey);
  // An unchanged text could not be decrypted.
  return half === secretKey ? undefined : half.toLowerCase() || undefined;
}

function splitAt(text: string, mark: string): [before: string, after?: string] {
  const at = text.indexOf(mark);
  return at < 0 ? [text] : [text.slice(0, at), text.slice(at + mark.length)];
}

/**
 * How long a page stays hidden after it loaded, in ms; undefined: always. The backend's own pages only redirect, and
 * the first pages of a sign-in follow each other at once. Browsers hide the address of other sites' pages.
 */
export function unseenMs(address: string, backend: string): number | undefined {
  if (address.includes(backend)) return undefined;
  return address.includes('oauth_token') ? 5000 : 2000;
}
