/** PBKDF2 with HMAC-SHA512, in native code and off the drawing thread. Texts count as UTF-8. */
export async function pbkdf2Sha512(
  password: string | Uint8Array,
  salt: string | Uint8Array,
  rounds: number,
  length: number,
): Promise<Uint8Array> {
  // The library is large, and the app starts without it.
  const { pbkdf2 } = await import('react-native-quick-crypto');
  return new Promise((resolve, reject) => {
    pbkdf2(password, salt, rounds, length, 'sha512', (error, key) => {
      if (key) resolve(new Uint8Array(key));
      else reject(error ?? new Error('The key was not stretched'));
    });
  });
}
