/*
 * Checks that backup codes open with the right key, that a failed opening names its reason, and
 * that sealing refuses a passcode which could not open the code later. Some codes are fixed text,
 * others are sealed within the test, and the last one is computed from a known pair of plain and
 * encrypted text.
 */
import { bytesToHex, hexToBytes, utf8ToBytes } from '@noble/hashes/utils';
import { expect, test } from 'vitest';
import { key, phrase } from '../core/testVault';
import { openZemraCode, sealZemraCode } from './zemraCode';

/** Created on another phone, with the passcode 246810. */
const code =
  '000102030405060708090a0b0c0d0e0f~8feb9bc2d83c5625bbc8112092fcae6c99f7b1ec32707b0322e069a7712ed5ccf9efb239898ba56cd99b4dfe1a0c38c26396f4badf7756ec6158eb7ab42de9568bfb7128648a957107a4dce1f9fc3709a5df6f5bf0fe0708c66b2efd2372e246b228c54dbd3ffe47d92a2b9ba3592c22b8a6f100e7f34281aec345a5fb5d6efaafcdb51be64f02ab50ca4ad7374a2fb3da8dce3f663229caa97865b88a7da71d594fc9df5ac25d22c61ea2c8d50b32d00b1cfdfd1d63ea04d9ddf7e7d5e243d802699e7d17635e9bd4bf0d26cbac65d96d144d729929ab855f02834904f8c89aa6c2cfa72f6797177399e4c559d35a52d56395d70f5b69522cc5567437ab1b7e889abe53b5013dd9800378e54937044bbd303b76dcc5e34a8403c05ab2a19249942a77f5876495ffeb1ca020cd653791f1453980e3b82b3d4fc11563a0463297fa197d4866fcbb6d5e630dcda8921720a0d46e6de3dc1ff6a72664f08fb2f3d36e49982d58fb182e875ffa6f8636ba0b6237a181ddc5dfb2525ed38e8a28fd49a3864ed47b6ab651da6062e1a2284f333e48fbaa7964';
const open = (text: string, passcode = '246810') => openZemraCode(text, { passcode });

test('a code from another phone can be decrypted, also with added spaces and line breaks', () => {
  const opened = open(code);
  expect(opened).toMatchObject({
    isLegacy: false,
    payload: {
      contacts: { 1700000000000: { n: 'Amina', a: expect.stringMatching(/^0x/) } },
      list: expect.any(Object),
    },
  });
  // Narrows the union for TypeScript, and names the problem if the code didn't open.
  if ('problem' in opened) throw new Error(opened.problem);
  expect(Object.values(opened.payload.list ?? {})).toMatchObject([
    { n: 'Savings', v: phrase, dr: { evm: 3, btc: 'p2pkh' } },
    { n: 'Old key', v: key, s: 'EVM' },
  ]);
  // Puts a line break after every 60 characters. Parsing strips all whitespace, so the result must
  // be the same.
  expect(open(`\n ${code.replaceAll(/.{60}/g, '$&\r\n')}  `)).toEqual(opened);
});

// An undefined passcode makes open use its default, 246810, so those rows fail because of their
// text and not because of the key.
test.each([
  ['another passcode', code, '111111', 'passcode'],
  ['one half of a character cut off', code.slice(0, -1), undefined, 'damaged'],
  ['a good part cut off', code.slice(0, -100), undefined, 'damaged'],
  ['something else altogether', 'my wallet', undefined, 'damaged'],
])('says what is wrong: %s', (_, text, passcode, problem) => {
  expect(open(text, passcode)).toEqual({ problem });
});

test('the code of a social user can be decrypted with the same account only', () => {
  // The first 6 characters, a1b2c3, are the phone's half; the other 16 are the backend's half.
  const passcode = 'a1b2c30123456789abcdef';
  const social = sealZemraCode('{"list":{}}', { passcode, service: 'twitter', frontPass: 'a1b2c3' }) ?? '';
  // The ciphertext is as long as its text: 6 characters give 12 hex digits, and the 11 of the
  // payload give 22.
  expect(social).toMatch(/^twitter_[\da-f]{32}~[\da-f]{12}:[\da-f]{32}~[\da-f]{22}$/);
  const signIn = (text: string, serverHalf: string) => openZemraCode(text, { passcode: '', serverHalf });
  expect(signIn(social, '0123456789abcdef')).toMatchObject({ payload: { list: {} } });
  expect(signIn(social, '0123456789abcdee')).toEqual({ problem: 'account' });
  // Two bytes are missing at the end, but the rest still begins with {" and so counts as damaged,
  // not as another account.
  expect(signIn(social.slice(0, -4), '0123456789abcdef')).toEqual({ problem: 'damaged' });
});

test('no code is made that could not be decrypted again', () => {
  const passcode = 'a1b2c30123456789abcdef';
  expect(sealZemraCode('{}', { passcode })).toBeUndefined();
  // The passcode doesn't start with ffffff, so the two halves joined again would not give the key
  // that sealed the payload.
  expect(sealZemraCode('{}', { passcode, service: 'apple', frontPass: 'ffffff' })).toBeUndefined();
  // Leftovers of a social login don't matter once the passcode has digits.
  expect(sealZemraCode('{}', { passcode: '135790', service: 'apple', frontPass: '135790' })).toMatch(/^[\da-f]{32}~/);
});

test('codes of the earliest versions can be decrypted', () => {
  // Their cipher used one fixed key stream per passcode. Here it is recovered from a known plain text.
  const known = utf8ToBytes(`${'test '.repeat(11)}junk`);
  const sealed = hexToBytes(
    'e5b9dab6e1fe1c30e31557bd8b031aa75520d1066e2fb5ce37799b3aab1474a9cc2703ea49d1e92cad4293aeaf94bcafd412eac874d3c041c0ba5f',
  );
  // Plain text XOR encrypted text gives the key stream, which then encrypts the new text. The
  // first byte is 0x7b ^ 0x74 ^ 0xe5 = 0xea. The new text has 26 bytes and the known one 59, so
  // the stream is long enough.
  const early = utf8ToBytes('{"list":{"7":{"n":"Old"}}}').map(
    (byte, at) => byte ^ (known[at] ?? 0) ^ (sealed[at] ?? 0),
  );
  expect(open(bytesToHex(early), '123456')).toMatchObject({ isLegacy: true, payload: { list: { 7: { n: 'Old' } } } });
});
