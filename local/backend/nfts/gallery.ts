/*
 * Gives each new wallet a piece or quantity from every collection it has an address for, and later
 * reads from the chains who holds them. Both paths start by pairing collections with the wallet's
 * addresses. Only the number of single NFTs is kept in memory; ownership is asked anew each time,
 * so transfers show up.
 */
import type { FamilyAddresses, NftItem } from '../../../src/foundation/types.ts';
import { callData } from '../../evm/encode.ts';
import type { Surroundings } from '../../surroundings.ts';
import type { ListedChain } from '../listedChains.ts';
import { ask } from '../../ask.ts';
import { type Collection, collections } from './collections.ts';

/** Gives NFTs to new wallets, and finds their current owners. */
export interface Gallery {
  give(addresses: FamilyAddresses): Promise<void>;
  heldBy(addresses: FamilyAddresses): Promise<readonly NftItem[]>;
}

export function openGallery(world: Surroundings, chains: readonly ListedChain[]): Gallery {
  /** Number of single NFTs so far. Their ids start at 1. */
  let singles = 0;

  /** The collections that a wallet has an address for. */
  const open = (addresses: FamilyAddresses) =>
    collections.flatMap((collection) => {
      // A collection is left out if its chain is not listed, or if the wallet has no address of
      // that chain's family.
      const chain = chains.find(({ coinType }) => coinType === collection.coinType);
      const owner = chain && addresses[chain.family];
      return owner ? { collection, chainId: chain.chainId, owner } : [];
    });

  // Sends all calls to one contract together; the answers are hex words, which BigInt parses.
  const read = async (chainId: number, to: string, calls: readonly string[]): Promise<bigint[]> => {
    const answers = await ask<string>(
      world,
      chainId,
      calls.map((data) => ['eth_call', { to, data }, 'latest']),
    );
    return answers.map(BigInt);
  };

  /** How many an owner has of each NFT in a collection, in the order of their ids. */
  const count = {
    // Asks for the owner of every id given so far. With three singles, of which the owner has the
    // second, the result is 0, 1, 0. Owners are compared as numbers, so padding and letter case
    // don't matter.
    async single(chainId: number, contract: string, owner: string) {
      const calls = Array.from({ length: singles }, (_, index) => callData('ownerOf(uint256)', BigInt(index + 1)));
      return (await read(chainId, contract, calls)).map((one) => (one === BigInt(owner) ? 1n : 0n));
    },
    edition: (chainId: number, contract: string, owner: string) =>
      read(chainId, contract, [callData('balanceOf(address,uint256)', owner, 1n)]),
    solana: async (chainId: number, mint: string, owner: string) => [await world.balance(chainId, owner, mint)],
  };

  return {
    // Ids are taken synchronously in the map, before any waiting, so concurrent calls never share
    // one.
    async give(addresses) {
      await Promise.all(
        open(addresses).map(({ collection: { kind, address, gift }, chainId, owner }) => {
          // For a single NFT this is its id, for others the quantity.
          return world.give(chainId, owner, kind === 'single' ? BigInt(++singles) : gift, address);
        }),
      );
    },
    async heldBy(addresses) {
      const found = await Promise.all(
        open(addresses).map(async ({ collection, chainId, owner }) => {
          const quantities = await count[collection.kind](chainId, collection.address, owner);
          return quantities.map((quantity, index) => describe(collection, index + 1, Number(quantity)));
        }),
      );
      // Zeros are dropped only now, because the position in the counts gives the token id: 0, 1, 0
      // leaves one NFT with id 2.
      return found.flat().filter(({ quantity }) => quantity);
    },
  };
}

const tokenTypes = { single: 'ERC721', edition: 'ERC1155', solana: 'NonFungible' } as const;

function describe(collection: Collection, number: number, quantity: number): NftItem {
  const { kind, address, coinType, imageUrl, description, attributes } = collection;
  const name = kind === 'single' ? `${collection.name} #${number}` : collection.name;
  const tokenId = String(number);
  return {
    name,
    tokenAddress: address,
    tokenId,
    tokenType: tokenTypes[kind],
    quantity,
    tokenMetadata: { imageUrl, description, attributes, tokenName: name, blockChain: coinType, tokenId },
  };
}
