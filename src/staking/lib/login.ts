import { isRecord, parsedJson } from '#/foundation/data';
import { timeAdj } from '#/foundation/format/time';

const longestUse = 5 * timeAdj.oneDay;
/** Of a token that doesn't say how long it lasts. */
const usualLife = timeAdj.oneHr;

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

/**
 * Whether a deciphered text is a login token, and still good. When it was obtained is told in ms, as text, by the phone's own
 * clock. That may be wrong, so the end that the server names is no measure, only how long a token lasts.
 */
export function isTokenGood(token: string, obtained = '0', now = Date.now()): boolean {
  const [, claims, signature, ...more] = token.split('.');
  if (!claims || !signature || more.length > 0) return false;
  const age = now - Number(obtained);
  return age >= 0 && age < Math.min(lifeOf(claims) ?? usualLife, longestUse);
}

/** In ms. */
function lifeOf(claims: string): number | undefined {
  try {
    const said = parsedJson(atob(claims.replaceAll('-', '+').replaceAll('_', '/')));
    if (!isRecord(said)) return undefined;
    const { exp, iat } = said;
    return typeof exp === 'number' && typeof iat === 'number' ? (exp - iat) * 1000 : undefined;
  } catch {
    return undefined;
  }
}
