/**
 * The only way to change the wallet list. Changes run one at a time (a mutex), each on the result of the previous one,
 * and screens see a change only once it is stored.
 */
import { sameText } from '#/foundation/rules/wallets';
import { hasPasscode } from '#/foundation/services/usePasscode';
import { asTexts, saveTexts } from '#/foundation/storage/cache';
import { setAllWallets } from '#/foundation/store/sections/wallet';
import { stateStore } from '#/foundation/store/stateStore';
import { inTurn } from '#/foundation/timing/inTurn';
import type { WalletDetail, ZemraWalletObj } from '#/foundation/types';
import { followCurrentWallet, setUserWalletDetail } from './currentWallet';
import { holdsPlainSecret } from './secretForms';
import { withIds } from './walletIds';

export type Wallets = readonly ZemraWalletObj[];

export const allWallets = (): Wallets => stateStore.getState().wallet.allWallets;

interface Commit {
  /** Stores the list, with anything else that must change in the same transaction. True once all of it is stored. */
  save?: (texts: Record<string, string | null>) => Promise<boolean>;
  /** Picks the current wallet afterwards. */
  choose?: (after: Wallets, before: Wallets) => ZemraWalletObj | undefined;
}

/**
 * Replaces the list. False when it could not be stored: then nothing has changed. An empty list is refused, so that no
 * bug can wipe the wallets.
 */
export const changeWallets = (
  change: (wallets: Wallets) => Wallets | undefined | Promise<Wallets | undefined>,
  { save = saveTexts, choose = followCurrentWallet }: Commit = {},
): Promise<boolean> =>
  inTurn('wallets', async () => {
    const before = allWallets();
    const changed = await change(before);
    if (!changed?.length) return false;
    const after = withIds(changed);
    if (after !== before) {
      if (!(await store(after, save))) return false;
      stateStore.dispatch(setAllWallets(after));
    }
    const chosen = choose(after, before);
    if (chosen) setUserWalletDetail(chosen.walletDetail);
    return true;
  });

/** Until there is a passcode, wallets are kept in memory only: secrets are never stored in plain text. */
async function store(wallets: Wallets, save: NonNullable<Commit['save']>): Promise<boolean> {
  const isPlain = wallets.some(({ walletDetail }) => holdsPlainSecret(walletDetail));
  return isPlain ? !(await hasPasscode()) : save(asTexts({ allWallets: wallets }));
}

/** Changes fields of the wallets for which `patch` returns any. All other fields keep their latest values. */
export const patchWallets = (patch: (wallet: WalletDetail) => Partial<WalletDetail> | undefined): Promise<boolean> =>
  changeWallets((wallets) => {
    const patched = wallets.map((entry) => {
      const walletDetail = { ...entry.walletDetail, ...patch(entry.walletDetail) };
      return hasSameValues(walletDetail, entry.walletDetail) ? entry : { walletDetail };
    });
    return patched.some((entry, at) => entry !== wallets[at]) ? patched : wallets;
  });

/** Skips saving the whole list when nothing changed. */
function hasSameValues(copy: object, original: object): boolean {
  const values: unknown[] = Object.values(original);
  const copied: unknown[] = Object.values(copy);
  return copied.length === values.length && copied.every((value, at) => Object.is(value, values[at]));
}

export const findWallet = (masterPubKey: string): WalletDetail | undefined =>
  allWallets().find(({ walletDetail }) => sameText(walletDetail.masterPubKey, masterPubKey))?.walletDetail;
