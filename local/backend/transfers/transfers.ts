import type { Surroundings } from '../../surroundings.ts';
import type { ListedChain } from '../listedChains.ts';
import type { TransferReader } from './transfer.ts';

const readers = {
  evm: async (world: Surroundings, chainId: number) => (await import('./evm.ts')).evmTransfers(world, chainId),
  btc: async (world: Surroundings, chainId: number) => (await import('./bitcoin.ts')).bitcoinTransfers(world, chainId),
  svm: async (world: Surroundings, chainId: number) => (await import('./solana.ts')).solanaTransfers(world, chainId),
};

/** Returns a function that lists an address's payments. The reader for a chain is created when it is first needed. */
export function openTransfers(
  world: Surroundings,
): (chain: ListedChain, address: string) => ReturnType<TransferReader> {
  const open = new Map<number, Promise<TransferReader>>();
  return async ({ chainId, family }, address) => {
    const reader = open.get(chainId) ?? readers[family](world, chainId);
    open.set(chainId, reader);
    return (await reader)(address);
  };
}
