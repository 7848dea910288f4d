/**
 * The one way to change the wallet list. Changes follow one another, each starts from what the one before it left, and
 * the screens see a change only once it is stored.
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
  /** Stores the list, together with what must change at the same moment. True once all of it is stored. */
  save?: (texts: Record<string, string | null>) => Promise<boolean>;
  /** Says which wallet is the current one afterwards. */
  choose?: (after: Wallets, before: Wallets) => ZemraWalletObj | undefined;
}

/**
 * Puts the changed list in place of the old one. False when it could not be stored: then nothing has changed. The list
 * never becomes empty in this way, so that no slip can wipe the wallets.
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

/** Before the first passcode a wallet is held in memory only: the first form that is ever written is the enciphered one. */
async function store(wallets: Wallets, save: NonNullable<Commit['save']>): Promise<boolean> {
  const isPlain = wallets.some(({ walletDetail }) => holdsPlainSecret(walletDetail));
  return isPlain ? !(await hasPasscode()) : save(asTexts({ allWallets: wallets }));
}

/** Changes some fields of the wallets for which the patch gives any; all others stay as they are by now. */
export const patchWallets = (patch: (wallet: WalletDetail) => Partial<WalletDetail> | undefined): Promise<boolean> =>
  changeWallets((wallets) => {
    const patched = wallets.map((entry) => {
      const walletDetail = { ...entry.walletDetail, ...patch(entry.walletDetail) };
      return hasSameValues(walletDetail, entry.walletDetail) ? entry : { walletDetail };
    });
    return patched.some((entry, at) => entry !== wallets[at]) ? patched : wallets;
  });

/** A change that changes nothing is not worth a save of the whole list. */
function hasSameValues(copy: object, original: object): boolean {
  const values: unknown[] = Object.values(original);
  const copied: unknown[] = Object.values(copy);
  return copied.length === values.length && copied.every((value, at) => Object.is(value, values[at]));
}

export const findWallet = (masterPubKey: string): WalletDetail | undefined =>
  allWallets().find(({ walletDetail }) => sameText(walletDetail.masterPubKey, masterPubKey))?.walletDetail;
