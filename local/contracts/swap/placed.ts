import { tokens } from '../../tokens.ts';
import type { FeatureContract } from '../deployed.ts';

/** The same address on every chain. */
export const exchangeAddress = '0x10ca1000000000000000000000000000000e4c4a';

const held = tokens.filter(({ address }) => address.startsWith('0x'));

/** One exchange on each chain with tokens. Its reserves are larger than any swap. */
export const exchanges: readonly FeatureContract[] = [...new Set(held.map(({ chainId }) => chainId))].map(
  (chainId) => ({
    chainId,
    address: exchangeAddress,
    contract: 'Exchange',
    coins: 10n ** 27n,
    holds: Object.fromEntries(
      held
        .filter((token) => token.chainId === chainId)
        .map(({ address, decimals }) => [address, 10n ** BigInt(12 + decimals)]),
    ),
  }),
);
