import { getRandomValues } from 'expo-crypto';

// Hermes (the JavaScript engine) has no `crypto`, which some libraries need as soon as they are imported.
if (!('crypto' in globalThis)) Object.assign(globalThis, { crypto: { getRandomValues } });

/** Cryptographically secure random bytes. */
export const randomBytes = (count: number): Uint8Array => getRandomValues(new Uint8Array(count));
