/** Removes duplicate wallets. A copy of a secret is dropped only if another copy can be decrypted. */
import { isSameWallet, sameText } from '#/foundation/rules/wallets';
import type { WalletDetail } from '#/foundation/types';

type Opens = (wallet: WalletDetail) => boolean;
type Records = readonly WalletDetail[];

/** Keeps the first record of each wallet that can be decrypted. If none can, keeps all of them. */
export const withoutDuplicates = (wallets: Records, opens: Opens): Records =>
  wallets.filter((wallet) => {
    const copies = wallets.filter((other) => other === wallet || isSameWallet(other, wallet));
    const kept = copies.length > 1 ? copies.find(opens) : wallet;
    return !kept || kept === wallet;
  });

/**
 * Whether a list already holds an older record's wallet: the identical secret, or a record with the same master public
 * key that can be decrypted.
 */
export const holdsSecretOf = (wallets: Records, older: WalletDetail, opens: Opens): boolean =>
  wallets.some(
    (wallet) =>
      (wallet.phrase === older.phrase && wallet.privateKey === older.privateKey) ||
      (sameText(wallet.masterPubKey, older.masterPubKey) && opens(wallet)),
  );

/** The list, followed by the older records that it lacks. */
export const withOlder = (wallets: Records, older: Records, opens: Opens): Records =>
  older.reduce((all, wallet) => (holdsSecretOf(all, wallet, opens) ? all : [...all, wallet]), wallets);
