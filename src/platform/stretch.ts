/**
 * Key stretching (key derivation): PBKDF2 with HMAC-SHA512, in native code and off the UI thread. Texts are encoded as
 * UTF-8.
 */
export async function pbkdf2Sha512(
  password: string | Uint8Array,
  salt: string | Uint8Array,
  rounds: number,
  length: number,
): Promise<Uint8Array> {
  // The library is large, so it is loaded on first use.
  const { pbkdf2 } = await import('react-native-quick-crypto');
  return new Promise((resolve, reject) => {
    pbkdf2(password, salt, rounds, length, 'sha512', (error, key) => {
      if (key) resolve(new Uint8Array(key));
      else reject(error ?? new Error('The key was not stretched'));
    });
  });
}
