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

/** Replaces the tokens of some wallets. */
export function putTokens(changes: readonly (readonly [WalletDetail, WalletTokens])[]): void {
  if (changes.length === 0) return;
  const changed = Object.fromEntries(changes.map(([{ id }, tokens]) => [String(id), tokens]));
  addActiveUserTokensBulk({
    activeTokensDataNew: { ...heldTokens(), ...changed },
    walletId: stateStore.getState().userWallet.currentWalletId,
  });
}

/** Stores the current balances for the next start. */
export const storeBalances = (): Promise<boolean> =>
  saveData('allWalletsData', storedForm(listedWallets(), heldTokens()));

/** Forgets the balances of a wallet that has switched its address. Its tokens count as not loaded. */
export function forgetBalances(wallet: WalletDetail): void {
  putTokens([[wallet, {}]]);
  stateStore.dispatch(setAllUserTokensRedux({}));
  void storeBalances();
}

let reading: Promise<unknown> | undefined;

/** Reads the stored balances, once per run. Never overwrites newer ones that have arrived already. */
const readHeld = (): Promise<unknown> =>
  (reading ??= Promise.all([
    readData('allWalletsData').then((stored) => {
      const isKnown = stateStore.getState().userToken.allUserTokens.userWalletsTokens !== undefined;
      if (!isKnown && stored?.userWalletsTokens) stateStore.dispatch(setAllUserTokensRedux(readHoldings(stored)));
    }),
    // If the setting can't be read, balances stay as they are: hidden ones must not appear.
    loadData('showBalance').then(
      (isShown = true) => void stateStore.dispatch(setShowBalanceRedux(isShown)),
      (error: unknown) => console.debug('The balance switch could not be read', error),
    ),
  ]));

/** Shows the stored tokens for wallets that have none loaded yet. */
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
    // Data stored by an earlier version must not block the wallet.
    console.debug('The stored balances can not be used', error);
  }
}

/** Loads everything that balances need on the first draw, so that there are no gaps. */
export async function restoreFigures(): Promise<void> {
  // Amounts need the currency rate, so its read starts first. Today's rate may arrive later.
  void restoreCur();
  await Promise.all([restoreChains(), restoreBalances()]);
}

/** Shows or hides the balances, and stores the choice. */
export function updateShowBalance(isShown: boolean): void {
  stateStore.dispatch(setShowBalanceRedux(isShown));
  void saveData('showBalance', isShown);
}
