import type { BtcAddressType } from '#/foundation/types';

/**
 * What each chain family gives so that the address chooser, the wallet's set-up and the balance reader can join all
 * three: `evmPaths` in `evm/paths.ts`, `btcPaths` in `bitcoin/paths.ts`, `svmPaths` in `solana/paths.ts`.
 */
export interface PathFamily<Path extends number | string> {
  /** The derivations offered for choice; the first is the default. */
  paths: readonly Path[];
  /**
   * The address at any derivation of a seed from `phraseSeed`; at the default when none is given. Throws for one that the
   * family does not know.
   */
  address: (seed: Uint8Array, path: Path | undefined, testnet: boolean) => string;
  /** Native balances in the order of the addresses: coin units, decimal text; "0" where none could be read. */
  balances: (addresses: readonly string[], testnet: boolean) => Promise<string[]>;
}

/** The same for wallets made of a single private key: `evmKeys`, `btcKeys` and `svmKeys` beside the above. */
export interface KeyFamily {
  /** The address of a plain key; Bitcoin has one for each type. Throws when it is no valid key of the family. */
  address: (privateKey: string, type: BtcAddressType | undefined, testnet: boolean) => string;
  /** The wallet's identity towards the backend: always the same text for the same key. */
  masterPubKey: (privateKey: string) => string;
}
