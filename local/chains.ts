import { findProgram } from '../scripts/browser.mjs';
import type { Chain } from './chain.ts';
import { startEvm } from './evm/chain.ts';
import { isEvmChain } from './evm/genesis.ts';
import { paced } from './evm/pace.ts';
import type { Guard } from './guard.ts';
import { withSavings } from './savings.ts';
import type { SolanaChain } from './solana/chain.ts';

export interface Chains {
  /** Starts the chain when it is first needed. */
  get(chainId: number): Promise<Chain>;
  solana(chainId: number): Promise<SolanaChain>;
}

interface ChainOptions {
  readonly bitcoinInMemory: boolean;
  /** EVM chains mine blocks at intervals, not at once. */
  readonly isPaced: boolean;
}

/** All chains, by chain id. Heavy ones load their libraries when they start. */
export function openChains(guard: Guard, { bitcoinInMemory, isPaced }: ChainOptions): Chains {
  const evm = once(async (chainId) => {
    const chain = await withSavings(chainId, startEvm(chainId, guard));
    return isPaced ? paced(chainId, chain) : chain;
  });
  const solana = once(async (chainId) =>
    withSavings(chainId, (await import('./solana/chain.ts')).startSolana(chainId)),
  );
  const bitcoin = once(async (chainId) =>
    withSavings(
      chainId,
      (await import('./bitcoin/chain.ts')).startBitcoin(guard, bitcoinInMemory || !findProgram('litecoind')),
    ),
  );
  return {
    solana,
    async get(chainId) {
      if (isEvmChain(chainId)) return evm(chainId);
      if (chainId === 101 || chainId === 103) return solana(chainId);
      if (chainId === 0 || chainId === 1801) return bitcoin(0);
      throw new Error(`The local world has no chain ${chainId}`);
    },
  };
}

function once<Started>(start: (chainId: number) => Promise<Started>): (chainId: number) => Promise<Started> {
  const started = new Map<number, Promise<Started>>();
  return (chainId) => {
    const known = started.get(chainId) ?? start(chainId);
    started.set(chainId, known);
    // After a failure, the next call tries again.
    known.catch(() => started.delete(chainId));
    return known;
  };
}
