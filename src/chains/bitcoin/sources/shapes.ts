import type { FeeLevels } from '#/foundation/types';

/** An unspent transaction output (UTXO). */
export interface Coin {
  /** The transaction that created it, and its index there. */
  txid: string;
  index: number;
  /** Satoshis */
  value: bigint;
  isConfirmed: boolean;
  /** A failed payment would have spent it, so the next one has to: see `freeCoins`. */
  isDue?: boolean;
  /** That whole transaction, as hex digits, if the explorer sent it along. */
  txHex?: string;
}

/** Satoshis per virtual byte. */
export type FeeRates = Readonly<Record<FeeLevels, number>>;

export interface TxStatus {
  /** In ms. Absent while it waits for its block. */
  confirmedTime?: number;
  /** The height of its block. */
  height?: number;
}

/** The transaction that spent a coin. */
export interface Spender {
  id: string;
  /** The height of its block. Absent while it waits for one. */
  height?: number;
}
