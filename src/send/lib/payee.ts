/*
 * Looks up an address among the contacts first and then among the user's wallets, so a contact
 * wins when both match, and the result is empty when neither does.
 */
import { sameText } from '#/foundation/rules/wallets';
import type { ContactEntry, ContactList, WalletDetail, ZemraWalletObj } from '#/foundation/types';

/** The contact or own wallet with an address, if there is one. */
export interface Payee {
  contact?: ContactEntry;
  wallet?: WalletDetail;
}

export function payeeOf(address: string, contacts: ContactList, wallets: readonly ZemraWalletObj[]): Payee {
  // An entry with an empty `n` is passed over.
  const contact = Object.values(contacts).find(({ a, n }) => n && sameText(a, address));
  if (contact) return { contact };
  const own = wallets.find(({ walletDetail: { addressEVM, addressBTC, addressSolana } }) =>
    [addressEVM, addressBTC, addressSolana].some((one) => sameText(one, address)),
  );
  return own ? { wallet: own.walletDetail } : {};
}
