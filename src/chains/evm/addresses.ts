import { getAddress, type Address, type PublicClient } from 'viem';
import { normalize } from 'viem/ens';

/** "0x" and 40 hex digits. Mixed case is a checksum, and must be right. */
export function isValidAddress(text: string | null | undefined): boolean {
  if (!text || !/^0x[\da-f]{40}$/i.test(text)) return false;
  const digits = text.slice(2);
  const isPlain = digits === digits.toLowerCase() || digits === digits.toUpperCase();
  return isPlain || getAddress(text) === text;
}

/** The checksummed form of an address. Throws when the text is no address. */
export function toAddress(text: string): Address {
  if (!isValidAddress(text)) throw new Error(`Not an EVM address: ${text}`);
  return getAddress(text.toLowerCase());
}

/** The chains with ENS names, and the contract that resolves them. */
const resolvers: Readonly<Record<number, Address>> = {
  1: '0xeEeEEEeE14D718C2B47D9923Deab1335E144EeEe',
  11155111: '0xeEeEEEeE14D718C2B47D9923Deab1335E144EeEe',
};

/**
 * The address of an ENS name such as "alice.eth". Any other text, and a name without an address, comes back unchanged.
 */
export async function resolveENS({
  chainId,
  provider,
  address,
}: {
  chainId: number;
  provider: PublicClient;
  address: string;
}): Promise<string> {
  const universalResolverAddress = resolvers[chainId];
  if (!address.includes('.') || !universalResolverAddress) return address;
  try {
    return (await provider.getEnsAddress({ name: normalize(address), universalResolverAddress })) ?? address;
  } catch {
    return address;
  }
}
