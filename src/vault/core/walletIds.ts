import type { WalletDetail, ZemraWalletObj } from '#/foundation/types';

type Wallets = readonly ZemraWalletObj[];

/** The backend's ids are small numbers. Until a wallet has one, a timestamp in ms serves as its id. */
const firstTime = 1e12;

export const isRegistered = ({ id }: Pick<WalletDetail, 'id'>): boolean => id !== undefined && id < firstTime;

/**
 * Gives every wallet a unique id, by which the current wallet and each wallet's tokens are found. The backend has one
 * id per phrase, so when several wallets share a phrase, only the first keeps that id.
 */
export function withIds(wallets: Wallets): Wallets {
  const ids = wallets.map(({ walletDetail }) => walletDetail.id);
  const hasOwn = (at: number): boolean => ids[at] !== undefined && ids.indexOf(ids[at]) === at;
  if (wallets.every((_, at) => hasOwn(at))) return wallets;
  const newest = Math.max(Date.now(), ...ids.map((id = 0) => id + 1));
  return wallets.map((entry, at) =>
    hasOwn(at) ? entry : { walletDetail: { ...entry.walletDetail, id: newest + at } },
  );
}
