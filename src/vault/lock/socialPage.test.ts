/*
 * Checks that `readServerHalf` accepts the half only from the backend's own origin and only in the
 * expected form, and that `unseenMs` picks the right wait for each address. The helpers build a
 * page as the backend would send it, from the encrypted half to the JSON reply and the HTML around
 * it.
 */
import { ctr } from '@noble/ciphers/aes';
import { bytesToHex, utf8ToBytes } from '@noble/ciphers/utils';
import { expect, test } from 'vitest';
import { settings } from '#/foundation/settings/settings';
import { readServerHalf, unseenMs } from './socialPage';

const backend = 'https://api.example.com/v1';
/**
 * Encrypts with the key and IV from the settings and writes the result as hex, the form that
 * `readServerHalf` has to decrypt.
 */
const encrypt = (text: string) => {
  const { SERVER_FIELD_KEY, SERVER_FIELD_IV } = settings();
  return bytesToHex(ctr(utf8ToBytes(SERVER_FIELD_KEY), utf8ToBytes(SERVER_FIELD_IV)).encrypt(utf8ToBytes(text)));
};
/**
 * `secretKey` is unknown so that rows can also pass values that are not texts.
 */
const reply = (secretKey: unknown) => JSON.stringify({ status: 200, data: { userInfo: { id: 7, secretKey } } });
/**
 * The `pre` element matters: `readServerHalf` cuts the JSON out between `>{` and `}<`, then puts
 * the outer braces back.
 */
const page = (text: string) => `<html><head><title>Done</title></head><body><pre>${text}</pre></body></html>`;
/**
 * Capitals go in and 0a1b2c is expected, as the half is returned in lower case.
 */
const done = page(reply(encrypt('0A1B2C')));

test.each<[string, string, string, string | undefined]>([
  ["the backend's last page holds the half", done, 'https://api.example.com/v1/user/twitter?code=1', '0a1b2c'],
  ['in a browser only the origin is known', done, 'https://api.example.com', '0a1b2c'],
  ['another site is refused', done, 'https://api.example.com.evil.org/v1/user/twitter', undefined],
  ['a site with the backend in its address is refused', done, 'https://api.example.com@evil.org/v1', undefined],
  ['the same host without TLS is refused', done, 'http://api.example.com/v1', undefined],
  ['a page without an address is refused', done, '', undefined],
  ['a half that is not encrypted is refused', page(reply('my secret')), backend, undefined],
  ['an empty half is refused', page(reply('')), backend, undefined],
  ['a half that is not a text is refused', page(reply({ secretKey: 1 })), backend, undefined],
  ['earlier pages hold no half', page('{"data":{}}'), backend, undefined],
  ['a damaged reply holds no half', page('{"data":{"secretKey"'), backend, undefined],
])('%s', (_, text, from, expected) => {
  expect(readServerHalf(text, from, backend)).toBe(expected);
});

// Undefined means that the page is never shown. An empty address, as browsers give for other
// sites, gets the ordinary 2000 ms.
test('only pages that need the user are shown', () => {
  expect(unseenMs(`${backend}/user/twitter`, backend)).toBeUndefined();
  expect(unseenMs('https://api.x.example/authorize?oauth_token=1', backend)).toBe(5000);
  expect(unseenMs('https://appleid.example/auth', backend)).toBe(2000);
  expect(unseenMs('', backend)).toBe(2000);
});
