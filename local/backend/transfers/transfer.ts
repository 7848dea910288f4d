/** A payment of a native coin or a token, found on its chain. */
export interface ChainTransfer {
  /** Transaction id. */
  readonly id: string;
  /** Distinguishes the payments of one transaction. */
  readonly index: number;
  readonly from: string;
  readonly to: string;
  readonly units: bigint;
  /** Contract or mint; none for the native coin. */
  readonly token?: string;
  /** Milliseconds */
  readonly time: number;
}

/** Finds all payments from and to an address. */
export type TransferReader = (address: string) => Promise<readonly ChainTransfer[]>;
