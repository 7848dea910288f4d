import { fromCoin } from '../../src/foundation/format/units.ts';
import type { Surroundings } from '../surroundings.ts';
import type { KnownToken } from './catalogue.ts';

/** Converts coins to base units, exact to a millionth. */
export const toUnits = ({ decimals }: KnownToken, coins: number): bigint =>
  BigInt(fromCoin(coins.toFixed(6), decimals));

/** Pays from the world's own funds. Resolves with the transaction id, once it is in a block. */
export const payOut = (world: Surroundings, token: KnownToken, address: string, units: bigint): Promise<string> =>
  world.give(token.chain.chainId, address, units, token.isNative ? undefined : token.address);
