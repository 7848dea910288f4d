/*
 * Picks the one of a wallet's three addresses that fits a token's chain type; empty without a
 * wallet or a token.
 */
import { ChainType } from '#/foundation/enums';
import { getAddressType } from '#/foundation/rules/tokens';
import type { UserToken, WalletDetail } from '#/foundation/types';

/** The wallet's address on a token's chain. */
export function ownAddress(
  wallet: Pick<WalletDetail, 'addressEVM' | 'addressBTC' | 'addressSolana'> | null | undefined,
  token: Pick<UserToken, 'blockChain'> | null | undefined,
): string {
  if (!wallet || !token) return '';
  const { chainType } = getAddressType(token);
  if (chainType === ChainType.BTC) return wallet.addressBTC;
  // Every chain type other than BTC and SVM gets the EVM address.
  return chainType === ChainType.SVM ? wallet.addressSolana : wallet.addressEVM;
}
