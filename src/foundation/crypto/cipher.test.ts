/*
 * Pins the stored formats with fixed ciphertexts, so that a change to key derivation or layout
 * fails here before it locks users out of their data. Round trips alone would miss that, because
 * both directions would change together.
 */
import { expect, test } from 'vitest';
import { decryptionData, encryptionData, hexString } from './cipher';

/**
 * 59 characters, so its ciphertext has 118 hex digits.
 */
const phrase = `${'test '.repeat(11)}junk`;
const stored =
  '000102030405060708090a0b0c0d0e0f~3b8095a3154dfc0fab092ef7022fbfa64eb6527416ea4f3869e1ed74a721e7356e68e27ef05f10e0aa134cdda6039d2800c1b9c9b51bae473a4efd';
const legacy =
  'e5b9dab6e1fe1c30e31557bd8b031aa75520d1066e2fb5ce37799b3aab1474a9cc2703ea49d1e92cad4293aeaf94bcafd412eac874d3c041c0ba5f';

test('decrypts what phones have stored', () => {
  expect(decryptionData(stored, '123456')).toEqual({ data: phrase });
  // Parts after a second "~" are ignored.
  expect(decryptionData(`${stored}~00`, '123456').data).toBe(phrase);
  // No tag is checked, so a wrong passcode gives other text, not an error.
  expect(decryptionData(stored, '123457').data).not.toBe(phrase);
});

test('decrypts what the earliest versions stored, and returns it in the current format', () => {
  const { data, encryptedDataUpdated } = decryptionData(legacy, '123456');
  expect(data).toBe(phrase);
  expect(encryptedDataUpdated).toMatch(/^[\da-f]{32}~[\da-f]{118}$/);
  expect(decryptionData(encryptedDataUpdated, '123456')).toEqual({ data: phrase });
});

test.each([phrase, 'کلمة السر 🔑', '\uFEFFx'])('encrypts %s differently each time, and decrypts it again', (text) => {
  const [one, other] = [encryptionData(text, ''), encryptionData(text, '')];
  expect(one).not.toBe(other);
  // 33 is the IV's 32 digits plus the "~"; the ciphertext is as long as the text.
  expect(one).toHaveLength(33 + hexString(text).length);
  expect([one, other].map((value) => decryptionData(value, '').data)).toEqual([text, text]);
});

test('a failure returns undefined, never the plain text or a part of it', () => {
  expect(encryptionData(phrase, undefined)).toBeUndefined();
  expect(encryptionData(undefined, '123456')).toBeUndefined();
  expect(encryptionData('', '123456')).toBe('');
  expect(decryptionData('', '123456')).toEqual({ data: '', encryptedDataUpdated: '' });
  // Without a passcode, the value comes back still encrypted.
  expect(decryptionData(stored, undefined)).toEqual({ data: stored });
  const damaged = [`${stored}f`, `${stored}zz`, stored.slice(1), `~${stored}`, `${legacy}zz`, phrase];
  // The filter lists the offending values if this fails.
  expect(damaged.filter((value) => decryptionData(value, '123456').data !== undefined)).toEqual([]);
});
