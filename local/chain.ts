import type { Handler } from './door.ts';

/** What the world needs of a chain, whatever its family. Amounts are whole base units. */
export interface Chain {
  /** Gives a token, or the native coin when none is named, out of a bottomless purse, and has it confirmed. */
  give(address: string, units: bigint, token?: string): Promise<string>;
  balance(address: string, token?: string): Promise<bigint>;
  transaction(id: string): Promise<ChainTransaction | undefined>;
  mine(blocks: number): Promise<void>;
  hold(on: boolean): Promise<void>;
  /** What the app speaks with. */
  readonly answer: Handler;
}

export interface ChainTransaction {
  readonly status: 'pending' | 'confirmed' | 'failed';
  /** Its block, once it is in one. */
  readonly block?: number;
  /** What it cost, in the native coin; known once it is in a block. */
  readonly fee?: bigint;
}
