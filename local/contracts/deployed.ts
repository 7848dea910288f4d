import type compiled from './compiled.json';

/** A contract that is deployed from the first block on (genesis). */
export interface Deployed {
  readonly address: string;
  readonly contract: keyof typeof compiled;
  /** Initial storage, as a constructor would write it: slot → 32 bytes. */
  readonly storage?: Readonly<Record<string, string>>;
  /** Balance of the native coin, in wei. */
  readonly coins?: bigint;
}

/** A contract of a feature, with its token balances. */
export interface FeatureContract extends Deployed {
  readonly chainId: number;
  /** Base units by token address. The token must be listed in `tokens.ts`. */
  readonly holds?: Readonly<Record<string, bigint>>;
}
