import type { WalletDetail } from '#/foundation/types';
import { updateWallets, type WalletFields } from '#/vault/useUserWalletAll';
import { hasSameAddresses } from '../balances/held';

/**
 * Changes some fields of one wallet's record. Others can stand for the same phrase, each with addresses of its own: they
 * stay as they are. False when it could not be stored.
 */
export const changeWallet = (wallet: WalletDetail, fields: WalletFields): Promise<boolean> =>
  updateWallets((listed) => (hasSameAddresses(listed, wallet) ? fields : undefined));
