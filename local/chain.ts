import type { Handler } from './httpServer.ts';

/** Interface of all chains, whatever their family. Amounts are in base units. */
export interface Chain {
  /** Pays a token, or the native coin if none is given, from unlimited funds, and waits for the confirmation. */
  give(address: string, units: bigint, token?: string): Promise<string>;
  balance(address: string, token?: string): Promise<bigint>;
  transaction(id: string): Promise<ChainTransaction | undefined>;
  mine(blocks: number): Promise<void>;
  hold(on: boolean): Promise<void>;
  /** The chain's API for the app. */
  readonly answer: Handler;
}

export interface ChainTransaction {
  readonly status: 'pending' | 'confirmed' | 'failed';
  /** Block number, once it is in a block. */
  readonly block?: number;
  /** Network fee in the native coin, once it is in a block. */
  readonly fee?: bigint;
}
