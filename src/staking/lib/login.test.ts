import { expect, test } from 'vitest';
import { isTokenGood } from './login';

const now = Date.parse('2025-01-15T12:00:00Z');
const hour = 3_600_000;
const token = (claims: object) => `eyJ0.${Buffer.from(JSON.stringify(claims)).toString('base64url')}.c2ln`;

test.each([
  ['an hour before its end', token({ exp: now / 1000 + 3600 }), now - hour, true],
  ['past its end', token({ exp: now / 1000 - 1 }), now - hour, false],
  ['without an end, after 4 days and 23 hours', token({ sub: '?>~' }), now - 119 * hour, true],
  ['without an end, after 5 days', token({}), now - 120 * hour, false],
  ['deciphered with a wrong passcode', '\u0007r~.x', now, false],
])('a token %s', (_, text, obtained, isGood) => {
  expect(isTokenGood(text, String(obtained), now)).toBe(isGood);
  expect(isTokenGood(text, undefined, now)).toBe(false);
});
