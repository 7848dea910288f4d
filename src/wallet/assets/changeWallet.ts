import type { WalletDetail } from '#/foundation/types';
import { updateWallets, type WalletFields } from '#/vault/useUserWalletAll';
import { hasSameAddresses } from '../balances/held';

/**
 * Changes fields of a single wallet. Other wallets of the same phrase, with other addresses, keep theirs. False when it
 * could not be stored.
 */
export const changeWallet = (wallet: WalletDetail, fields: WalletFields): Promise<boolean> =>
  updateWallets((listed) => (hasSameAddresses(listed, wallet) ? fields : undefined));
