/*
 * Checks that a token's age on the phone's clock is measured against its lifetime, with a fixed
 * `now` so that the limits are exact.
 */
import { expect, test } from 'vitest';
import { isTokenGood } from './login';

const now = Date.parse('2025-01-15T12:00:00Z');
const hour = 3_600_000;
/**
 * Only the middle part is decoded; the outer two just have to be there.
 */
const token = (claims: object) => `eyJ0.${Buffer.from(JSON.stringify(claims)).toString('base64url')}.c2ln`;

/** Valid for two hours, made by a server whose clock is three hours behind the phone's. */
const claims = { iat: now / 1000 - 3 * 3600, exp: now / 1000 - 3600 };

// The age must stay below the limit, so exactly two hours, one hour or 120 hours (the cap of five
// days) already fail.
test.each([
  ['that lasts two hours, after one', token(claims), now - hour, true],
  ['that lasts two hours, after two', token(claims), now - 2 * hour, false],
  ['that lasts for weeks, after 5 days', token({ iat: 0, exp: 9e9 }), now - 120 * hour, false],
  ["that doesn't say when it was made, after 59 minutes", token({ exp: 9e9, sub: '?>~' }), now - 0.98 * hour, true],
  ["that doesn't say when it was made, after an hour", token({ exp: 9e9 }), now - hour, false],
  ['obtained before the clock of the phone was set back', token(claims), now + hour, false],
  ['deciphered with a wrong passcode', '\u0007r~.x', now, false],
])('a token %s', (_, text, obtained, isGood) => {
  expect(isTokenGood(text, String(obtained), now)).toBe(isGood);
  // Without a time the token counts as obtained in 1970, far beyond the cap.
  expect(isTokenGood(text, undefined, now)).toBe(false);
});
