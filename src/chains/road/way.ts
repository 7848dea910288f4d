import type { KeptTx } from '#/foundation/types';
import type { News } from './next';

/** How a family of chains takes transactions and tells of them. What neither can do gives no news: they may reject. */
export interface Way {
  /** Hands it over once. However often that happens, the chain carries it out once. */
  send: (tx: KeptTx) => Promise<News>;
  /** What the chain says of it. */
  look: (tx: KeptTx) => Promise<News>;
  /** What its sender is told of one that failed within a block. */
  undone: (id: string) => Error;
  /** The least time between two looks, in ms: once a node has it, or before. */
  rest?: (isTaken: boolean) => number;
}
