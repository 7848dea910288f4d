import type { WalletDetail, ZemraWalletObj } from '#/foundation/types';

type Wallets = readonly ZemraWalletObj[];

/** The backend's ids are small numbers. Until it has given one, the time in ms stands in. */
const firstTime = 1e12;

export const isRegistered = ({ id }: Pick<WalletDetail, 'id'>): boolean => id !== undefined && id < firstTime;

/**
 * Every wallet needs an id of its own: the current one and each wallet's tokens are found by it. The backend knows one for
 * each phrase, and so of several wallets with one phrase the first has it.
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
