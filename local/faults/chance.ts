import { createHash } from 'node:crypto';

/** A number from 0 up to 1 for whatever is named: always the same one for one seed, in whatever order one asks. */
export type Chance = (...names: readonly (string | number)[]) => number;

export const chances =
  (seed: number): Chance =>
  (...names) =>
    createHash('sha256')
      .update([seed, ...names].join('\n'))
      .digest()
      .readUInt32BE() /
    2 ** 32;
