import { keccak_256 } from '@noble/hashes/sha3';
import { bytesToHex, concatBytes, hexToBytes, utf8ToBytes } from '@noble/hashes/utils';

/** A value as the 32 bytes that it takes in calls and in storage, as hex. */
export const word = (value: bigint | number | string): string => BigInt(value).toString(16).padStart(64, '0');

/** The data of a call such as `mint(address,uint256)`. */
export const callData = (signature: string, ...values: (bigint | string)[]): string =>
  `0x${bytesToHex(keccak_256(utf8ToBytes(signature))).slice(0, 8)}${values.map(word).join('')}`;

/** A text of at most 31 bytes, as Solidity stores it. */
export function storedText(text: string): string {
  const bytes = utf8ToBytes(text);
  if (bytes.length > 31) throw new Error(`Too long for one storage slot: ${text}`);
  return bytesToHex(bytes).padEnd(62, '0') + (bytes.length * 2).toString(16).padStart(2, '0');
}

/** Where Solidity stores the entry of a mapping that is declared `position` slots from the contract's start. */
export const entrySlot = (key: string, position: number): string =>
  bytesToHex(keccak_256(hexToBytes(key + word(position))));

/** The id of a name such as "alice.eth" in Ethereum's name service. */
export const nameNode = (name: string): string =>
  bytesToHex(
    name
      .split('.')
      .map((label) => keccak_256(utf8ToBytes(label)))
      .reduceRight((node, label) => keccak_256(concatBytes(node, label)), new Uint8Array(32)),
  );
