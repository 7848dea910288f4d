import { loadChains } from '#/chains/load';
import type { VaultEntry, VaultToken } from '#/foundation/records/vaults';
import { tokenOf } from '../lib/vaults';

export type VaultAction = 'deposit' | 'withdraw';

/**
 * The token to deposit or withdraw, with the wallet's balance of coins or of the vault's shares. Rejects if the chain
 * can't be read.
 */
export async function vaultTokenFor(
  { vault, trade }: VaultEntry,
  vaultAction: VaultAction,
  { price, owner }: { price: number; owner: string },
): Promise<VaultToken> {
  const token = tokenOf(vault);
  if (!token) throw new Error('The vault has no token');
  const { caughtUp, readTokenBalance } = await loadChains();
  await caughtUp(trade.chainId, owner);
  const balanceOf = async (tokenAddress: string) =>
    String(await readTokenBalance({ chainId: trade.chainId, tokenAddress, walletAddress: owner }));
  if (vaultAction === 'deposit') return { ...token, owner, price, balanceWei: await balanceOf(token.id) };
  return {
    ...token,
    ...vault.strategy.lpToken1,
    owner,
    decimals: vault.want.decimals,
    price: trade.lpTokenPrice,
    balanceWei: await balanceOf(vault.id),
  };
}
