/**
 * Derives a key with PBKDF2 and HMAC-SHA512 through Web Crypto, from texts encoded as UTF-8 or
 * from bytes.
 */
const bytes = (data: string | Uint8Array): Uint8Array<ArrayBuffer> =>
  typeof data === 'string' ? new TextEncoder().encode(data) : new Uint8Array(data);

export async function pbkdf2Sha512(
  password: string | Uint8Array,
  salt: string | Uint8Array,
  rounds: number,
  length: number,
): Promise<Uint8Array> {
  const key = await crypto.subtle.importKey('raw', bytes(password), 'PBKDF2', false, ['deriveBits']);
  const how = { name: 'PBKDF2', hash: 'SHA-512', salt: bytes(salt), iterations: rounds };
  // Web Crypto counts in bits: 32 bytes are requested as 256.
  return new Uint8Array(await crypto.subtle.deriveBits(how, key, length * 8));
}
