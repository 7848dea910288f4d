import { createHash } from 'node:crypto';

/** Random number from 0 to 1 for some names. It depends on them and the seed only, not on the order of the calls. */
export type Chance = (...names: readonly (string | number)[]) => number;

export const chances =
  (seed: number): Chance =>
  (...names) =>
    createHash('sha256')
      .update([seed, ...names].join('\n'))
      .digest()
      .readUInt32BE() /
    2 ** 32;
