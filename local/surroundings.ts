import type { ChainTransaction } from './chain.ts';
import type { Clock } from './clock.ts';

/**
 * Passed to every service of the local world (dependency injection): URL, clock and chains. Chains have the app's own
 * ids: 0 and 1801 are Bitcoin, 101 and 103 are Solana. Amounts are in base units.
 */
export interface Surroundings {
  readonly url: string;
  readonly clock: Clock;

  /**
   * Pays a token, or the native coin if none is given, from unlimited funds. Resolves with the transaction id once it
   * is in a block, which also includes all pending transactions.
   */
  give(chainId: number, address: string, units: bigint, token?: string): Promise<string>;
  /** Balance of a token, or of the native coin if none is given. */
  balance(chainId: number, address: string, token?: string): Promise<bigint>;
  /** Undefined if the chain doesn't know the id. */
  transaction(chainId: number, id: string): Promise<ChainTransaction | undefined>;
  /** Sends a request to a chain as the app does, but without faults. */
  ask(chainId: number, request: Request, path?: string): Promise<Response>;
  /** The gas relayer: signs as the fee payer and sends. Takes base64; rejects with the chain's message. */
  relaySolana(transaction: string, chainId?: number): Promise<string>;
}
