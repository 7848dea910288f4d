import { fromCoin } from '../../../src/foundation/format/units.ts';
import { entrySlot, storedText, word } from '../../evm/encode.ts';
import { tokenOn, type Token } from '../../tokens.ts';
import type { Deployed, FeatureContract } from '../deployed.ts';

type Storage = NonNullable<Deployed['storage']>;

/** A vault for one stablecoin, and the figures for its return. */
export interface PlacedVault {
  readonly chainId: number;
  /** The contract, which is also the token of the shares. */
  readonly id: string;
  readonly asset: Token;
  /** Pool in which the dollars are invested, and its number in the chef contract. */
  readonly pool: string;
  readonly chefId: number;
  /** Dollars in the pool, and the part of them that earns rewards. */
  readonly liquidity: number;
  readonly staked: number;
  /** Its share of the chain's rewards, out of 1000. */
  readonly part: number;
  /** Price of a share in dollars, when the world starts. */
  readonly sharePrice: number;
  readonly isPaused?: true;
}

/** Made-up addresses, told apart by their ends. */
const at = (end: string) => `0x10ca10000000000000000000000000000000${end}`;

export const zapper = at('e0a0');

const bsc = { chainId: 56 };
/** Vaults on BNB Smart Chain, which work with the zapper. */
export const zappedVaults: readonly PlacedVault[] = [
  {
    ...bsc,
    id: at('e1a1'),
    asset: tokenOn(56, 'USDT'),
    pool: at('e1b1'),
    chefId: 0,
    liquidity: 6_218_000,
    staked: 5_135_049.019608,
    part: 100,
    sharePrice: 1.02,
  },
  {
    ...bsc,
    id: at('e1a2'),
    asset: tokenOn(56, 'USDC'),
    pool: at('e1b2'),
    chefId: 1,
    liquidity: 4_920_500,
    staked: 3_800_000,
    part: 60,
    sharePrice: 1.034,
  },
  {
    ...bsc,
    id: at('e1a3'),
    asset: tokenOn(56, 'USDC'),
    pool: at('e1b3'),
    chefId: 2,
    liquidity: 81_300,
    staked: 12_000,
    part: 0,
    sharePrice: 1.118,
    isPaused: true,
  },
];

/** A vault without a zapper, so it can't take deposits. */
export const otherVaults: readonly PlacedVault[] = [
  {
    chainId: 137,
    id: at('e2a1'),
    asset: tokenOn(137, 'USDC'),
    pool: at('e2b1'),
    chefId: 0,
    liquidity: 2_410_000,
    staked: 1_900_000,
    part: 25,
    sharePrice: 1.011,
  },
];

/** Addresses of the chef contracts, as the app knows them. */
const chefs = [
  { chainId: 56, address: '0x3052a0f6ab15b4ae1df39962d5ddefaca86dab47', vaults: zappedVaults },
  { chainId: 137, address: '0x8731d54e9d02c286767d56ac03e8037c07e01e98', vaults: otherVaults },
];

const slots = (...values: (bigint | number | string)[]): Storage =>
  Object.fromEntries(values.map((value, slot) => [word(slot), word(value)]));

const units = (coins: number, decimals = 6): bigint => BigInt(fromCoin(coins, decimals));

/** Start time, before the chain's first block. */
const start = Math.floor(Date.now() / 1000) - 60;
/** Yearly gain, in hundredths of a percent. */
const gain = 965;
/** Supply of shares, more than anybody will buy. */
const stock = 10n ** 18n;

const vaultContract = ({ chainId, id, asset, sharePrice }: PlacedVault): FeatureContract => ({
  chainId,
  address: id,
  contract: 'YieldVault',
  holds: { [asset.address]: 10n ** BigInt(7 + asset.decimals) },
  storage: {
    [word(0)]: storedText(`${asset.symbol} Vault`),
    [word(1)]: storedText(`v${asset.symbol}`),
    [word(2)]: word(6),
    [word(3)]: word(stock),
    [entrySlot(word(id), 4)]: word(stock),
    [word(6)]: word(asset.address),
    [word(7)]: word(zapper),
    [word(8)]: word(units(sharePrice, asset.decimals)),
    [word(9)]: word(start),
    [word(10)]: word(gain),
  },
});

const chefContracts = ({ chainId, address, vaults }: (typeof chefs)[number]): FeatureContract[] => [
  {
    chainId,
    address,
    contract: 'RewardChef',
    storage: {
      ...slots(10n ** 18n, 1000),
      ...Object.fromEntries(
        vaults.flatMap(({ pool, chefId, part }) => {
          const first = BigInt(`0x${entrySlot(word(chefId), 2)}`);
          return [pool, part].map((value, place) => [word(first + BigInt(place)), word(value)]);
        }),
      ),
    },
  },
  ...vaults.map(({ pool, liquidity, staked }): FeatureContract => ({
    chainId,
    address: pool,
    contract: 'LiquidityPool',
    storage: { ...slots(units(liquidity)), [entrySlot(word(address), 1)]: word(units(staked)) },
  })),
];

export const vaultContracts: readonly FeatureContract[] = [
  { ...bsc, address: zapper, contract: 'Zapper' },
  ...zappedVaults.map(vaultContract),
  ...chefs.flatMap(chefContracts),
];
