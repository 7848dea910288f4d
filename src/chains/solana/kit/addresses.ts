/**
 * This folder is the only place that uses the Solana libraries, which have a new major version every few months. Their
 * functions for keys and program addresses need WebCrypto, which phones lack, so we compute those ourselves.
 */
import { sha256 } from '@noble/hashes/sha2';
import { concatBytes, utf8ToBytes } from '@noble/hashes/utils';
import { getAddressDecoder, getAddressEncoder, isAddress, isOffCurveAddress, type Address } from '@solana/kit';
import { ASSOCIATED_TOKEN_PROGRAM_ADDRESS, TOKEN_PROGRAM_ADDRESS } from '@solana-program/token';

export { isAddress, isOffCurveAddress, type Address };

/** Checks an address: base58 of 32 bytes. Throws for anything else. */
export function toAddress(text: string): Address {
  if (!isAddress(text)) throw new Error(`Not a Solana address: ${text}`);
  return text;
}

export const addressBytes = (address: Address): Uint8Array => Uint8Array.from(getAddressEncoder().encode(address));
export const addressOfBytes = (bytes: Uint8Array): Address => getAddressDecoder().decode(bytes);

/** The program-derived address (PDA) for some seeds. Nobody has a private key for it. */
export function programAddress(program: Address, seeds: readonly Uint8Array[]): Address {
  for (let bump = 255; bump >= 0; bump--) {
    const parts = [...seeds, Uint8Array.of(bump), addressBytes(program), utf8ToBytes('ProgramDerivedAddress')];
    const found = addressOfBytes(sha256(concatBytes(...parts)));
    if (isOffCurveAddress(found)) return found;
  }
  throw new Error('No address for these seeds');
}

const tokenAccounts = new Map<string, Address>();

/** The associated token account of an owner and a mint. A phone takes some 20 ms to compute one, so they are cached. */
export function tokenAccount(owner: Address, mint: Address): Address {
  const known = tokenAccounts.get(`${owner} ${mint}`);
  if (known) return known;
  const seeds = [owner, TOKEN_PROGRAM_ADDRESS, mint].map(addressBytes);
  const found = programAddress(ASSOCIATED_TOKEN_PROGRAM_ADDRESS, seeds);
  tokenAccounts.set(`${owner} ${mint}`, found);
  return found;
}
