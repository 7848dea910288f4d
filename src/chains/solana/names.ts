/** Resolves names that end in ".sol", by the rules of the Solana Name Service (SNS). */
import { sha256 } from '@noble/hashes/sha2';
import { bytesToHex, concatBytes, utf8ToBytes } from '@noble/hashes/utils';
import { ed25519 } from '../curves';
import {
  addressBytes,
  addressOfBytes,
  isOffCurveAddress,
  programAddress,
  toAddress,
  type Address,
} from './kit/addresses';
import type { SolanaNode } from './kit/node';

const nameProgram = toAddress('namesLPneVptA9Z5rqUDD9tMTWEJwofgaYwp8cawRkX');
const solNames = toAddress('58PwtjSDuFHuUkYjH9BYnnQKHfwo9reZhC2zMJv9JPkx');
/** The class of records that the service verifies. */
const recordClass = toAddress('2pMnqHvei2N5oDcVGCRdZx48gqti199wr5CsyTTafsbo');
/** The program that turns names into NFTs. */
const wrapper = toAddress('nftD3vbNkNqfj2Sd3HZwbpw4BxxKWr4AjGb9X38JeZk');

export const isSolName = (text: string): boolean => text.toLowerCase().endsWith('.sol');

/** The accounts in which the service stores a name's data. Undefined for a name that can't exist. */
export function nameAccounts(name: string) {
  const [, subdomain, domain] = /^(?:([^.]+)\.)?([^.]+)\.sol$/.exec(name.toLowerCase()) ?? [];
  if (!domain) return undefined;
  const parent = nameAccount(domain, solNames);
  const registry = subdomain ? nameAccount(`\0${subdomain}`, parent) : parent;
  return {
    registry,
    record: nameAccount('\x02SOL', registry, recordClass),
    oldRecord: nameAccount('\x01SOL', registry),
    wrapping: programAddress(wrapper, [utf8ToBytes('nft_record'), addressBytes(registry)]),
  };
}

function nameAccount(label: string, parent: Address, ofClass?: Address): Address {
  const hash = sha256(utf8ToBytes(`SPL Name Service${label}`));
  const classBytes = ofClass ? addressBytes(ofClass) : new Uint8Array(32);
  return programAddress(nameProgram, [hash, classBytes, addressBytes(parent)]);
}

type Reads = Pick<SolanaNode, 'accounts' | 'largestHolding'>;

/**
 * The address behind a name: the holder's when the name is an NFT, else the one in its verified record, else the
 * owner's. Rejects when there is none, or none that can be trusted.
 */
export async function resolveSNSDomain(node: Reads, name: string): Promise<Address> {
  const target = await targetOf(node, name);
  if (!target || isOffCurveAddress(target)) throw new Error(`Invalid SNS domain: ${name}`);
  return target;
}

async function targetOf(node: Reads, name: string): Promise<Address | undefined> {
  const places = nameAccounts(name);
  if (!places) return undefined;
  const { registry, record, oldRecord, wrapping } = places;
  const [named, recorded, recordedBefore, wrapped] = await node.accounts([registry, record, oldRecord, wrapping]);
  if (!named) return undefined;
  if (wrapped?.data[0] === 2) return holderOf(node, registry);

  const owner = named.data.slice(32, 64);
  if (recorded) {
    const { isVerified, setBy, confirmedBy, content } = readRecord(recorded.data);
    if (!isVerified) return undefined;
    // A record that a former owner set doesn't count.
    if (isSame(setBy, owner)) return isSame(confirmedBy, content) ? addressOfBytes(content) : undefined;
  }
  if (recordedBefore && isSignedRecord(recordedBefore.data, oldRecord, owner)) {
    return addressOfBytes(recordedBefore.data.slice(96, 128));
  }
  return addressOfBytes(owner);
}

async function holderOf(node: Reads, registry: Address): Promise<Address | undefined> {
  const nft = programAddress(wrapper, [utf8ToBytes('tokenized_name'), addressBytes(registry)]);
  const account = await node.largestHolding(nft);
  const [holding] = account ? await node.accounts([account]) : [];
  return holding?.token?.units === 1n ? holding.token.owner : undefined;
}

function readRecord(data: Uint8Array) {
  const [setByCheck, confirmedByCheck, length] = [data[96], data[98], data[100]];
  return {
    // Both were verified by their Solana address, and the content is a Solana address.
    isVerified: setByCheck === 1 && confirmedByCheck === 1 && length === 32 && data.length >= 200,
    setBy: data.slice(104, 136),
    confirmedBy: data.slice(136, 168),
    content: data.slice(168, 200),
  };
}

/** Whether an old record, from before verification, has the owner's signature. */
function isSignedRecord(data: Uint8Array, record: Address, owner: Uint8Array): boolean {
  const message = utf8ToBytes(bytesToHex(concatBytes(data.slice(96, 128), addressBytes(record))));
  return data.length >= 192 && ed25519.verify(data.slice(128, 192), message, owner);
}

const isSame = (one: Uint8Array, other: Uint8Array): boolean => one.every((byte, at) => byte === other[at]);
