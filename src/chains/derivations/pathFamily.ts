import type { BtcAddressType } from '#/foundation/types';

/**
 * The common interface of the chain families, for the address chooser, the wallet's set-up and the balance reader. It
 * is implemented by `evmPaths` in `evm/paths.ts`, `btcPaths` in `bitcoin/paths.ts` and `svmPaths` in `solana/paths.ts`.
 */
export interface PathFamily<Path extends number | string> {
  /** The derivations to choose from; the first one is the default. */
  paths: readonly Path[];
  /**
   * The address at a derivation of a seed from `phraseSeed`, by default at the first one. Throws for a derivation that
   * the family doesn't know.
   */
  address: (seed: Uint8Array, path: Path | undefined, testnet: boolean) => string;
  /** Native balances in the order of the addresses: coin units, decimal text; "0" where one can't be read. */
  balances: (addresses: readonly string[], testnet: boolean) => Promise<string[]>;
}

/** The same for wallets made from a single private key: `evmKeys`, `btcKeys` and `svmKeys` in the same files. */
export interface KeyFamily {
  /**
   * The address of a plain private key. Bitcoin has one for each type. Throws when the key is not valid for the family.
   */
  address: (privateKey: string, type: BtcAddressType | undefined, testnet: boolean) => string;
  /** Identifies the wallet towards the backend: always the same text for the same key. */
  masterPubKey: (privateKey: string) => string;
}
