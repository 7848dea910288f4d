import { findCoin } from '../../market/coins.ts';
import { word } from '../../evm/encode.ts';
import { tokenOn, type Token } from '../../tokens.ts';
import type { FeatureContract } from '../deployed.ts';

/** A contract that trades gold or silver for USDT. */
export interface MetalPool {
  readonly chainId: number;
  readonly address: string;
  readonly name: string;
  readonly type: 'CHAINLINK' | 'CHAINLINK_WITH_API';
  readonly metal: Token;
  readonly dollar: Token;
  /** Percent, with 8 decimals. */
  readonly fee: number;
  /** In grams. A new wallet can't afford so much, but a test can give it enough to exceed the reserve. */
  readonly reserve: number;
}

const offers = [
  { end: 'd1', symbol: 'AUG', name: 'Gold at the market', type: 'CHAINLINK_WITH_API', fee: 50_000_000, reserve: 500 },
  { end: 'd2', symbol: 'AUG', name: 'Gold by the feed', type: 'CHAINLINK', fee: 80_000_000, reserve: 500 },
  { end: 'd3', symbol: 'AGS', name: 'Silver by the feed', type: 'CHAINLINK', fee: 60_000_000, reserve: 4000 },
] as const;

/** The same addresses in production and on staging's test network. */
export const metalPools: readonly MetalPool[] = [1, 11155111].flatMap((chainId) =>
  offers.map(({ end, symbol, ...offer }) => ({
    ...offer,
    chainId,
    address: `0x10ca1000000000000000000000000000000000${end}`,
    metal: tokenOn(chainId, symbol),
    dollar: tokenOn(chainId, 'USDT'),
  })),
);

export const poolContracts: readonly FeatureContract[] = metalPools.map(
  ({ chainId, address, metal, dollar, fee, reserve }) => {
    const price = Math.round((findCoin(metal.symbol)?.price ?? 0) * 1e8);
    return {
      chainId,
      address,
      contract: 'MetalPool',
      holds: {
        [metal.address]: BigInt(reserve) * 10n ** BigInt(metal.decimals),
        [dollar.address]: 10n ** BigInt(6 + dollar.decimals),
      },
      storage: Object.fromEntries(
        [metal.address, dollar.address, price, fee].map((value, slot) => [word(slot), word(value)]),
      ),
    };
  },
);
