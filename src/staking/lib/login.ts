import { isRecord, parsedJson } from '#/foundation/data';
import { timeAdj } from '#/foundation/format/time';

const longestUse = 5 * timeAdj.oneDay;
/** Lifetime of a token without `exp` or `iat`. */
const usualLife = timeAdj.oneHr;

/** The message signed at login. The server compares it character by character. */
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
 * Whether a deciphered text is a login token that has not expired. `obtained` is a time of the phone's clock (ms, as
 * text). That clock may be wrong, so it is not compared with the token's `exp`: only the lifetime, `exp - iat`, counts.
 */
export function isTokenGood(token: string, obtained = '0', now = Date.now()): boolean {
  const [, claims, signature, ...more] = token.split('.');
  if (!claims || !signature || more.length > 0) return false;
  const age = now - Number(obtained);
  return age >= 0 && age < Math.min(lifeOf(claims) ?? usualLife, longestUse);
}

/** For how long the server issued a token, in ms. */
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
