import type { World } from '../../world.ts';
import { isSame } from '../catalogue.ts';
import type { ListedChain } from '../chains.ts';
import { evmTransfers } from './evm.ts';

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

/** Finds what reached or left an address. Each chain is read when it is first asked about. */
export function openTransfers(world: World): (chain: ListedChain, address: string) => Promise<ChainTransfer[]> {
  const readers = new Map<number, () => Promise<readonly ChainTransfer[]>>();
  return async ({ chainId, family }, address) => {
    if (family !== 'evm') return [];
    const read = readers.get(chainId) ?? evmTransfers(world, chainId);
    readers.set(chainId, read);
    return (await read()).filter(({ from, to }) => isSame(from, address) || isSame(to, address));
  };
}
