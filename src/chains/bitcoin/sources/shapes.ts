import type { FeeLevels } from '#/foundation/types';

/** An output that its owner can spend. */
export interface Coin {
  /** The transaction that made it, and the output's position there. */
  txid: string;
  index: number;
  /** Satoshis */
  value: bigint;
  isConfirmed: boolean;
  /** It has to be spent with the next payment. */
  isDue?: boolean;
  /** That whole transaction, in hex digits, where it came along. */
  txHex?: string;
}

/** Satoshis for a virtual byte. */
export type FeeRates = Readonly<Record<FeeLevels, number>>;

export interface TxStatus {
  /** Milliseconds; absent while it waits for its block. */
  confirmedTime?: number;
  /** Its block's. */
  height?: number;
}

/** What has spent a coin. */
export interface Spender {
  id: string;
  /** Of its block; absent while it waits for one. */
  height?: number;
}
