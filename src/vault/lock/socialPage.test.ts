import { ctr } from '@noble/ciphers/aes';
import { bytesToHex, utf8ToBytes } from '@noble/ciphers/utils';
import { expect, test } from 'vitest';
import { settings } from '#/foundation/settings/settings';
import { readServerHalf, unseenMs } from './socialPage';

const backend = 'https://api.example.com/v1';
const encipher = (text: string) => {
  const { SERVER_FIELD_KEY, SERVER_FIELD_IV } = settings();
  return bytesToHex(ctr(utf8ToBytes(SERVER_FIELD_KEY), utf8ToBytes(SERVER_FIELD_IV)).encrypt(utf8ToBytes(text)));
};
const reply = (secretKey: unknown) => JSON.stringify({ status: 200, data: { userInfo: { id: 7, secretKey } } });
const page = (text: string) => `<html><head><title>Done</title></head><body><pre>${text}</pre></body></html>`;
const done = page(reply(encipher('0A1B2C')));

test.each<[string, string, string, string | undefined]>([
  ['the last page of the backend has it', done, 'https://api.example.com/v1/user/twitter?code=1', '0a1b2c'],
  ['in a browser the origin is all that is known', done, 'https://api.example.com', '0a1b2c'],
  ['another site has none', done, 'https://api.example.com.evil.org/v1/user/twitter', undefined],
  ['nor has a site that names the backend', done, 'https://api.example.com@evil.org/v1', undefined],
  ['nor has the same name without encryption', done, 'http://api.example.com/v1', undefined],
  ['nor has a page without an address', done, '', undefined],
  ['a text that is not enciphered is none', page(reply('my secret')), backend, undefined],
  ['nor is an empty one', page(reply('')), backend, undefined],
  ['nor is anything but a text', page(reply({ secretKey: 1 })), backend, undefined],
  ['pages on the way have none', page('{"data":{}}'), backend, undefined],
  ['damaged ones have none', page('{"data":{"secretKey"'), backend, undefined],
])('%s', (_, text, from, expected) => {
  expect(readServerHalf(text, from, backend)).toBe(expected);
});

test('the user sees the pages on which he has something to do', () => {
  expect(unseenMs(`${backend}/user/twitter`, backend)).toBeUndefined();
  expect(unseenMs('https://api.x.example/authorize?oauth_token=1', backend)).toBe(5000);
  expect(unseenMs('https://appleid.example/auth', backend)).toBe(2000);
  expect(unseenMs('', backend)).toBe(2000);
});
