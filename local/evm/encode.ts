import { keccak_256 } from '@noble/hashes/sha3';
import { bytesToHex, concatBytes, hexToBytes, utf8ToBytes } from '@noble/hashes/utils';

/** Encodes a value as 32 bytes in hex, for calls and storage. */
export const word = (value: bigint | number | string): string => BigInt(value).toString(16).padStart(64, '0');

/** Encodes a contract call such as `mint(address,uint256)`. */
export const callData = (signature: string, ...values: (bigint | string)[]): string =>
  `0x${bytesToHex(keccak_256(utf8ToBytes(signature))).slice(0, 8)}${values.map(word).join('')}`;

/** Encodes a text of at most 31 bytes, as Solidity stores it. */
export function storedText(text: string): string {
  const bytes = utf8ToBytes(text);
  if (bytes.length > 31) throw new Error(`Too long for one storage slot: ${text}`);
  return bytesToHex(bytes).padEnd(62, '0') + (bytes.length * 2).toString(16).padStart(2, '0');
}

/** Storage slot of an entry in a mapping, which is declared at slot `position`. */
export const entrySlot = (key: string, position: number): string =>
  bytesToHex(keccak_256(hexToBytes(key + word(position))));

/** The ENS node (namehash) of a name such as "alice.eth". */
export const nameNode = (name: string): string =>
  bytesToHex(
    name
      .split('.')
      .map((label) => keccak_256(utf8ToBytes(label)))
      .reduceRight((node, label) => keccak_256(concatBytes(node, label)), new Uint8Array(32)),
  );
