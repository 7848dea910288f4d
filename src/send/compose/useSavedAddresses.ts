/*
 * Turns the app's wallets and contacts into one list of rows for the send form. The state of the
 * address input comes in as search text and selection, and a pressed row goes back through its
 * `pick`, so the hook keeps no state of its own.
 */
import { pictureSource } from '#/foundation/display';
import { filterContacts, filterWallets, type PickerRow } from '#/foundation/rules/pickerRows';
import { getAddressType } from '#/foundation/rules/tokens';
import { useChain } from '#/foundation/services/useChain';
import { useContacts } from '#/foundation/services/useContacts';
import { useLang } from '#/foundation/services/useLang';
import { useUserWallet } from '#/foundation/services/useUserWallet';
import type { UserToken } from '#/foundation/types';
import type { ThemeColors } from '#/ui/atoms/themes';
import type { listButtonObj } from '#/ui/lists/listButtonObj';
import type { useAddressInput } from './useAddressInput';

interface Options {
  colors: ThemeColors;
  token: UserToken;
  recipient: ReturnType<typeof useAddressInput>;
}

/** The user's own wallets and contacts that match the token's chain and the typed text. */
export function useSavedAddresses({ colors, token, recipient }: Options): listButtonObj[] {
  const { langText } = useLang();
  const { allWallets } = useUserWallet();
  const { contactList } = useContacts();
  const { allChainsServer } = useChain();
  const { text, recipientAddress, pick } = recipient;
  // Once the address is valid it stops acting as a search, otherwise the list would shrink to the
  // row just picked. While `0x12` is only half an address, `recipientAddress` is empty and the
  // text still filters.
  const searchText = recipientAddress ? '' : text;

  const shared = { colors, searchText, selectedAddress: recipientAddress };
  const wallets = filterWallets({
    ...shared,
    allWallets,
    addressType: getAddressType(token).addressType,
    selectWallet: ({ walletAddress }) => pick(walletAddress),
  });
  const contacts = filterContacts({
    ...shared,
    contactList,
    blockChain: token.blockChain,
    allChainsServer,
    selectContact: ({ a }) => pick(a),
  });
  // A title needs at least one row below it, and it is left out during a search, so matches from
  // both groups follow each other without headings.
  const group = (title: string, rows: readonly PickerRow[]): listButtonObj[] => [
    ...(rows.length > 0 && !searchText ? [{ t1: title, t1Large: true }] : []),
    ...rows.map((row) => ({
      ...row,
      img: pictureSource(row.img),
      imgS: pictureSource(row.imgS),
      icon: pictureSource(row.icon),
    })),
  ];
  return [...group(langText.own_wallets, wallets), ...group(langText.Contacts, contacts)];
}
