import type { ChainTransaction } from './chain.ts';
import type { Clock } from './clock.ts';

/**
 * What a service of the world finds around it: an address, the time, and the chains. These go by the app's own ids: 0 and
 * 1801 are Bitcoin, 101 and 103 are Solana. Amounts are whole base units.
 */
export interface Surroundings {
  readonly url: string;
  readonly clock: Clock;

  /**
   * Gives a token, or the native coin when none is named, out of a bottomless purse. Resolves with the payment's id once
   * it is in a block, and so is all that waited.
   */
  give(chainId: number, address: string, units: bigint, token?: string): Promise<string>;
  /** What an address holds of a token, or of the native coin when none is named. */
  balance(chainId: number, address: string, token?: string): Promise<bigint>;
  /** Undefined when the chain does not know the id. */
  transaction(chainId: number, id: string): Promise<ChainTransaction | undefined>;
  /** Asks a chain as the app does, but past all faults. */
  ask(chainId: number, request: Request, path?: string): Promise<Response>;
  /** The gas relayer: signs as the fee payer and sends. Takes base64; rejects with the chain's message. */
  relaySolana(transaction: string, chainId?: number): Promise<string>;
}
