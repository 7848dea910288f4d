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

/** Finds what reached or left an address. */
export type TransferReader = (address: string) => Promise<readonly ChainTransfer[]>;
