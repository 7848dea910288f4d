import { getRandomValues } from 'expo-crypto';

// Hermes has no `crypto`, and libraries that make keys look for it while they load.
if (!('crypto' in globalThis)) Object.assign(globalThis, { crypto: { getRandomValues } });

/** Random bytes from the phone's secure source. */
export const randomBytes = (count: number): Uint8Array => getRandomValues(new Uint8Array(count));
