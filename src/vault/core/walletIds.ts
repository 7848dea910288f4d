import type { WalletDetail, ZemraWalletObj } from '#/foundation/types';

type Wallets = readonly ZemraWalletObj[];

/** The backend's ids are small numbers. Until it has given one, the time in ms stands in. */
const firstTime = 1e12;

export const isRegistered = ({ id }: Pick<WalletDetail, 'id'>): boolean => id !== undefined && id < firstTime;

/** Every wallet needs an id of its own: the current one and each wallet's tokens are found by it. */
export function withIds(wallets: Wallets): Wallets {
  if (wallets.every(({ walletDetail }) => walletDetail.id !== undefined)) return wallets;
  const newest = Math.max(Date.now(), ...wallets.map(({ walletDetail }) => (walletDetail.id ?? 0) + 1));
  return wallets.map((entry, at) =>
    entry.walletDetail.id === undefined ? { walletDetail: { ...entry.walletDetail, id: newest + at } } : entry,
  );
}
