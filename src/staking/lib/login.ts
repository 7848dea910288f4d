import { isRecord, parsedJson } from '#/foundation/data';
import { timeAdj } from '#/foundation/format/time';

const longestUse = 5 * timeAdj.oneDay;

/** What a login signs. The server compares it letter by letter. */
export const vexaSignMsg = ({
  site,
  addressEVM,
  profileNonce,
}: {
  site: string;
  addressEVM: string;
  profileNonce: string;
}): string =>
  `Welcome to VEXA!

Click to sign in and accept the VEXA Terms of Service: ${site}

This request will not trigger a blockchain transaction or cost any gas fees.

Your authentication status will reset after 1 hour.

Wallet address:
${addressEVM}

Nonce:
${profileNonce}`;

/** Whether a deciphered text is a login token, and still good. When it was obtained is told in ms, as text. */
export function isTokenGood(token: string, obtained = '0', now = Date.now()): boolean {
  const [, claims, signature, ...more] = token.split('.');
  if (!claims || !signature || more.length > 0 || now - Number(obtained) >= longestUse) return false;
  const end = expiry(claims);
  return end === undefined || now < end * 1000;
}

/** Seconds */
function expiry(claims: string): number | undefined {
  try {
    const said = parsedJson(atob(claims.replaceAll('-', '+').replaceAll('_', '/')));
    return isRecord(said) && typeof said.exp === 'number' ? said.exp : undefined;
  } catch {
    return undefined;
  }
}
