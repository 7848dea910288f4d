import type { World } from '../../world.ts';
import type { ListedChain } from '../chains.ts';

/** One payment of a native coin or a token, as its chain tells it. */
export interface ChainTransfer {
  /** Of the transaction. */
  readonly id: string;
  /** Tells the payments of one transaction apart. */
  readonly index: number;
  readonly from: string;
  readonly to: string;
  readonly units: bigint;
  /** Contract or mint; none for the native coin. */
  readonly token?: string;
  /** Milliseconds */
  readonly time: number;
}

/** Finds what reached or left an address. */
export type TransferReader = (address: string) => Promise<readonly ChainTransfer[]>;

const readers = {
  evm: async (world: World, chainId: number) => (await import('./evm.ts')).evmTransfers(world, chainId),
  btc: async (world: World, chainId: number) => (await import('./bitcoin.ts')).bitcoinTransfers(world, chainId),
  svm: async (world: World, chainId: number) => (await import('./solana.ts')).solanaTransfers(world, chainId),
};

/** A reader for each chain, made when it is first asked. */
export function openTransfers(world: World): (chain: ListedChain, address: string) => ReturnType<TransferReader> {
  const open = new Map<number, Promise<TransferReader>>();
  return async ({ chainId, family }, address) => {
    const reader = open.get(chainId) ?? readers[family](world, chainId);
    open.set(chainId, reader);
    return (await reader)(address);
  };
}
