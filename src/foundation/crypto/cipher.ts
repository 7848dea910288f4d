/**
 * The format of every secret that the phone stores: lower-case hex of a random IV, "~", lower-case hex of the
 * ciphertext (AES-256-GCM, 16-byte IV, key = SHA-256 of the passcode text). The tag isn't stored, so a wrong passcode
 * gives garbage instead of an error: validate decrypted data before you use it.
 */
import { gcm } from '@noble/ciphers/aes';
import { md5 } from '@noble/hashes/legacy';
import { sha256 } from '@noble/hashes/sha2';
import { bytesToHex, concatBytes, hexToBytes, utf8ToBytes } from '@noble/hashes/utils';
import { randomBytes } from '#/platform/random';
import { settings } from '../settings/settings';
import type { EncryptedValue } from '../types';

/** Lower-case hex of the text's UTF-8 bytes. */
export const hexString = (text = ''): string => bytesToHex(utf8ToBytes(text));

/** Encrypts a text. Returns undefined if that fails, never the plain text: store nothing then. */
export function encryptionData(text: string | undefined, passcode: string | undefined): EncryptedValue | undefined {
  if (text == null || passcode == null) return undefined;
  if (text === '') return '';
  try {
    const iv = randomBytes(16);
    return `${bytesToHex(iv)}~${bytesToHex(keystream(sha256(passcode), iv, utf8ToBytes(text)))}`;
  } catch {
    return undefined;
  }
}

export interface Deciphered {
  /** Undefined if the value is damaged. */
  data?: string;
  /** For migration: a legacy value in the current format. Store it once `data` is validated. */
  encryptedDataUpdated?: EncryptedValue;
}

export function decryptionData(value: EncryptedValue | undefined, passcode: string | undefined): Deciphered {
  if (typeof value !== 'string' || passcode == null) return { data: value };
  try {
    if (isLegacyEncryption(value)) {
      const data = legacyDecipher(value, passcode);
      return { data, encryptedDataUpdated: encryptionData(data, passcode) };
    }
    const [iv = '', ciphertext = ''] = value.split('~');
    return { data: readable(keystream(sha256(passcode), hexToBytes(iv), hexToBytes(ciphertext))) };
  } catch {
    return {};
  }
}

export const isLegacyEncryption = (value: string): boolean => !value.includes('~');

/** GCM without its tag is a stream cipher: encryption and decryption are the same step. */
const keystream = (key: Uint8Array, iv: Uint8Array, bytes: Uint8Array): Uint8Array =>
  gcm(key, iv).encrypt(bytes).subarray(0, bytes.length);

/** Decrypts values of the earliest versions. OpenSSL's old derivation gives key and IV: one round of MD5, no salt. */
function legacyDecipher(value: string, passcode: string): string {
  const password = utf8ToBytes(passcode + hexString(settings().LEGACY_CIPHER_SALT));
  const first = md5(password);
  const second = md5(concatBytes(first, password));
  const third = md5(concatBytes(second, password));
  return readable(keystream(concatBytes(first, second), third.subarray(0, 12), hexToBytes(value)));
}

const readable = (bytes: Uint8Array): string => new TextDecoder('utf-8', { ignoreBOM: true }).decode(bytes);
