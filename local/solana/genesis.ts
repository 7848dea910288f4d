/*
 * Builds the accounts that exist before the chain's first transaction: an empty mint for each
 * token of the chain, and the name service entries for the local ".sol" names. Each is plain data
 * at the address where clients look for it, so no program has to run to create it. Name addresses
 * are derived step by step, from the parent of all names to the domain and from the domain to its
 * record.
 */
import { sha256 } from '@noble/hashes/sha2';
import { concatBytes, utf8ToBytes } from '@noble/hashes/utils';
import {
  address,
  getAddressEncoder,
  getProgramDerivedAddress,
  lamports,
  type Address,
  type EncodedAccount,
  type ReadonlyUint8Array,
} from '@solana/kit';
import { getMintEncoder, TOKEN_PROGRAM_ADDRESS } from '@solana-program/token';
import { names } from '../names.ts';
import { tokens } from '../tokens.ts';

/** The name service: its program, the parent of every ".sol" name, and the class of its verified records. */
const NAME_SERVICE = address('namesLPneVptA9Z5rqUDD9tMTWEJwofgaYwp8cawRkX');
const SOL_NAMES = address('58PwtjSDuFHuUkYjH9BYnnQKHfwo9reZhC2zMJv9JPkx');
const RECORDS = address('2pMnqHvei2N5oDcVGCRdZx48gqti199wr5CsyTTafsbo');

const none = new Uint8Array(32);
const bytes = (of: Address) => Uint8Array.from(getAddressEncoder().encode(of));

/**
 * Each account gets 1 SOL, and its space always matches its data.
 */
const account = (at: Address, programAddress: Address, data: ReadonlyUint8Array): EncodedAccount => ({
  address: at,
  programAddress,
  data: Uint8Array.from(data),
  executable: false,
  lamports: lamports(10n ** 9n),
  space: BigInt(data.length),
});

/**
 * Supply starts at 0, and units come into being only when the mint authority signs for them.
 */
export const mintsOn = (chainId: number, mintAuthority: Address): readonly EncodedAccount[] =>
  tokens
    .filter((token) => token.chainId === chainId)
    .map(({ address: mint, decimals }) =>
      account(
        address(mint),
        TOKEN_PROGRAM_ADDRESS,
        getMintEncoder().encode({ mintAuthority, supply: 0n, decimals, isInitialized: true, freezeAuthority: null }),
      ),
    );

export async function nameAccounts(): Promise<readonly EncodedAccount[]> {
  const accounts = Object.entries(names.solana).map(async ([domain, target]) => {
    const owner = bytes(address(target.owner));
    const name = domain.replace('.sol', '');
    const registry = await nameAddress(name, SOL_NAMES);
    // A name account starts with 96 bytes: parent, owner and class, 32 each. A domain has no
    // class.
    const domainAccount = account(registry, NAME_SERVICE, concatBytes(bytes(SOL_NAMES), owner, none));
    // "bilal.sol" has no record, so it gets the domain account alone.
    if (!('record' in target)) return [domainAccount];

    // Checked against the owner, and signed by the address that it names.
    const record = bytes(address(target.record));
    const checks = Uint8Array.of(1, 0, 1, 0, record.length, 0, 0, 0);
    const header = concatBytes(bytes(registry), owner, bytes(RECORDS));
    // The record is a child of the domain, so the domain's own address is the parent here.
    const at = await nameAddress('\x02SOL', registry, RECORDS);
    // 96 bytes of header, 8 of checks and three addresses make 200. The record's content must stay
    // last, as readers take it from the end.
    return [domainAccount, account(at, NAME_SERVICE, concatBytes(header, checks, owner, record, record))];
  });
  return (await Promise.all(accounts)).flat();
}

async function nameAddress(name: string, parent: Address, recordClass?: Address): Promise<Address> {
  const hash = sha256(utf8ToBytes(`SPL Name Service${name}`));
  // The order of the seeds is part of the address: hashed name, class, parent. Swapping two of
  // them leads to another account, and lookups would find nothing.
  const seeds = [hash, recordClass ? bytes(recordClass) : none, bytes(parent)];
  const [found] = await getProgramDerivedAddress({ programAddress: NAME_SERVICE, seeds });
  return found;
}
