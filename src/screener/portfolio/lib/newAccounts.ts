/** Which addresses a portfolio doesn't follow yet. The same address on another chain counts as another one. */
import { CoinType } from '#/foundation/enums';
import type { FamilyAddresses, SupportedChain } from '#/foundation/types';
import { mapToValidEvmChain } from '../../lib/portfolioDisplay';
import type { NewAccounts } from '../usePortfolioAPI';
import { chainOf, type Chains } from './accounts';
import type { PortfolioAccount } from './types';

/** Whether an address is followed on the chain with this coin type. */
export type IsFollowed = (address: string, coinType: number) => boolean;

export function followedBy(accounts: readonly PortfolioAccount[], chains: Chains): IsFollowed {
  const name = (address: string, coinType: number | undefined) => `${address.toLowerCase()} ${coinType}`;
  const followed = new Set(
    accounts.map((account) => name(account.walletAddress ?? '', chainOf(account, chains)?.chainValueForMob)),
  );
  return (address, coinType) => followed.has(name(address, coinType));
}

/** Returns those of these addresses that the portfolio doesn't follow yet. Undefined if it follows all. */
export function accountsToAdd(
  { btc, svm, evm }: FamilyAddresses,
  chains: readonly SupportedChain[],
  isFollowed: IsFollowed,
): Pick<NewAccounts, 'btc' | 'svm' | 'evm' | 'evmBlockChains'> | undefined {
  const evmBlockChains = chains
    .filter(({ isEvmChain, chainValueForMob }) => evm && isEvmChain && !isFollowed(evm, chainValueForMob))
    .map(({ name }) => mapToValidEvmChain(name));
  const accounts = {
    ...(btc && !isFollowed(btc, CoinType.BITCOIN) && { btc }),
    ...(svm && !isFollowed(svm, CoinType.SOLANA) && { svm }),
    ...(evmBlockChains.length > 0 && { evm, evmBlockChains }),
  };
  return Object.keys(accounts).length > 0 ? accounts : undefined;
}
