import type { KeptTx } from '#/foundation/types';
import type { News } from './lifecycle';

/** How a chain family accepts transactions and reports on them. The functions may reject: that counts as no answer. */
export interface Broadcaster {
  /** Broadcasts it. Doing so again is safe: the chain carries it out only once. */
  broadcast: (tx: KeptTx) => Promise<News>;
  /** Asks the chain about it. */
  poll: (tx: KeptTx) => Promise<News>;
  /** The error to show when it failed within a block. */
  revertedError: (id: string) => Error;
  /** The shortest pause between two polls, in ms, before and after a node has it. */
  minPause?: (isTaken: boolean) => number;
}
