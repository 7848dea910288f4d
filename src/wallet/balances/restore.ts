import { restoreChains } from '#/chains/supported';
import { readHoldings } from '#/foundation/api/records';
import { restoreCur } from '#/foundation/services/useCur';
import { addActiveUserTokensBulk } from '#/foundation/services/useUserToken';
import { loadData, readData, saveData } from '#/foundation/storage/cache';
import { setAllUserTokensRedux, setShowBalanceRedux } from '#/foundation/store/sections/userToken';
import { stateStore } from '#/foundation/store/stateStore';
import type { WalletDetail, WalletTokens } from '#/foundation/types';
import { entryOf, storedForm, walletTokens } from './held';

export const listedWallets = (): readonly WalletDetail[] =>
  stateStore.getState().wallet.allWallets.map(({ walletDetail }) => walletDetail);

export const heldTokens = () => stateStore.getState().userToken.activeToken;

/** Puts some wallets' tokens in the place of their old ones. */
export function putTokens(changes: readonly (readonly [WalletDetail, WalletTokens])[]): void {
  if (changes.length === 0) return;
  const changed = Object.fromEntries(changes.map(([{ id }, tokens]) => [String(id), tokens]));
  addActiveUserTokensBulk({
    activeTokensDataNew: { ...heldTokens(), ...changed },
    walletId: stateStore.getState().userWallet.currentWalletId,
  });
}

/** Keeps for the next start what is known now. */
export const storeBalances = (): Promise<boolean> =>
  saveData('allWalletsData', storedForm(listedWallets(), heldTokens()));

/** A wallet that has moved no longer has what lies at its old address. Its tokens count as not loaded yet. */
export function forgetBalances(wallet: WalletDetail): void {
  putTokens([[wallet, {}]]);
  stateStore.dispatch(setAllUserTokensRedux({}));
  void storeBalances();
}

let reading: Promise<unknown> | undefined;

/** Brings back what the last run knew. Once in a run, and never over an answer that was quicker. */
const readHeld = (): Promise<unknown> =>
  (reading ??= Promise.all([
    readData('allWalletsData').then((stored) => {
      const isKnown = stateStore.getState().userToken.allUserTokens.userWalletsTokens !== undefined;
      if (!isKnown && stored?.userWalletsTokens) stateStore.dispatch(setAllUserTokensRedux(readHoldings(stored)));
    }),
    // Who hid his balances must not see them shown because the choice can't be read.
    loadData('showBalance').then(
      (isShown = true) => void stateStore.dispatch(setShowBalanceRedux(isShown)),
      (error: unknown) => console.debug('The balance switch could not be read', error),
    ),
  ]));

/** Gives each wallet that has no tokens yet those that it had when they were last loaded. */
export async function restoreBalances(): Promise<void> {
  try {
    await readHeld();
    const { userWalletsTokens = [] } = stateStore.getState().userToken.allUserTokens;
    const held = heldTokens();
    const missing = listedWallets().filter(({ id }) => !held[String(id)]);
    putTokens(
      missing.flatMap((wallet) => {
        const entry = entryOf(userWalletsTokens, wallet);
        return entry ? [[wallet, walletTokens(entry, wallet)] as const] : [];
      }),
    );
  } catch (error) {
    // What an earlier version stored must not keep anybody from his wallet.
    console.debug('The stored balances can not be used', error);
  }
}

/** All that the first drawing of a figure needs. Who waits for it sees no gaps. */
export async function restoreFigures(): Promise<void> {
  // Without the currency's rate nothing can be shown. It is read before what follows; today's rate comes when it comes.
  void restoreCur();
  await Promise.all([restoreChains(), restoreBalances()]);
}

/** Shows or hides the balances on the wallet's screens, from now on. */
export function updateShowBalance(isShown: boolean): void {
  stateStore.dispatch(setShowBalanceRedux(isShown));
  void saveData('showBalance', isShown);
}
