/** When two records stand for one wallet. No copy of a secret goes before another one is known to open. */
import { isSameWallet, sameText } from '#/foundation/rules/wallets';
import type { WalletDetail } from '#/foundation/types';

type Opens = (wallet: WalletDetail) => boolean;
type Records = readonly WalletDetail[];

/** Of several records for one wallet the first that opens stays. When none does, all stay. */
export const withoutDuplicates = (wallets: Records, opens: Opens): Records =>
  wallets.filter((wallet) => {
    const copies = wallets.filter((other) => other === wallet || isSameWallet(other, wallet));
    const kept = copies.length > 1 ? copies.find(opens) : wallet;
    return !kept || kept === wallet;
  });

/** Whether a list holds what an older record holds: its very secret, or one that opens and makes the same master key. */
export const holdsSecretOf = (wallets: Records, older: WalletDetail, opens: Opens): boolean =>
  wallets.some(
    (wallet) =>
      (wallet.phrase === older.phrase && wallet.privateKey === older.privateKey) ||
      (sameText(wallet.masterPubKey, older.masterPubKey) && opens(wallet)),
  );

/** The list with the older records that it doesn't hold yet behind its own. */
export const withOlder = (wallets: Records, older: Records, opens: Opens): Records =>
  older.reduce((all, wallet) => (holdsSecretOf(all, wallet, opens) ? all : [...all, wallet]), wallets);
