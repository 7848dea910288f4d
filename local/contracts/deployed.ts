import type compiled from './compiled.json';

/** A contract that is there from the first block. */
export interface Deployed {
  readonly address: string;
  readonly contract: keyof typeof compiled;
  /** What its constructor would have written: slot → 32 bytes. */
  readonly storage?: Readonly<Record<string, string>>;
  /** What it owns of the native coin, in wei. */
  readonly coins?: bigint;
}

/** A contract that a feature brings, with the tokens that it pays out of. */
export interface FeatureContract extends Deployed {
  readonly chainId: number;
  /** Base units by the token's address. The token must be among the world's (`tokens.ts`). */
  readonly holds?: Readonly<Record<string, bigint>>;
}
