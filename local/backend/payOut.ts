import type { World } from '../world.ts';
import type { KnownToken } from './catalogue.ts';

/** Coins as whole base units, exact to a millionth. */
export const toUnits = ({ decimals }: KnownToken, coins: number): bigint =>
  BigInt(Math.round(coins * 1e6)) * 10n ** BigInt(decimals - 6);

/** Pays from the world's purse; resolves with the payment's id, once it is in a block. */
export function payOut(world: World, token: KnownToken, address: string, units: bigint): Promise<string> {
  const { family, chainId } = token.chain;
  if (family === 'btc') return world.fundBitcoin(address, units);
  if (family === 'svm')
    return token.isNative
      ? world.fundSolana(address, units, chainId)
      : world.mintSpl(token.address, address, units, chainId);
  return token.isNative
    ? world.fundEvm(chainId, address, units)
    : world.mintErc20(chainId, token.address, address, units);
}
