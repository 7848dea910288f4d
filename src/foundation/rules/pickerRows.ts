/** The rows of the wallet and contact pickers. */
import { ImageUri } from '#/assets/pictures';
import { isRTL } from '../constants';
import { shortenText } from '../display';
import { CoinType, type AddressTypes } from '../enums';
import type { ContactEntry, ContactList, AnyPicture, SupportedChain, ZemraWalletObj } from '../types';
import { findUserAvatar } from './contacts';
import { keyKind, sameText } from './wallets';

interface PickerColors {
  primaryText: string;
  labelBG: string;
}

/**
 * What a picker needs to draw one line and react to a tap. The filters leave out optional keys
 * that don't apply instead of setting them to undefined.
 */
export interface PickerRow {
  img?: AnyPicture;
  imgS?: AnyPicture;
  tintMainImg?: string;
  t1: string;
  t2: string;
  icon?: AnyPicture;
  iconRTL?: boolean;
  tintRightIcon?: string;
  action: () => void;
  buttonBackgroundColor?: string;
  style?: { borderRadius: number; width: '100%' };
}

interface PickerOptions {
  searchText?: string;
  colors: PickerColors;
  showArrow?: boolean;
  selectedAddress?: string;
}

/**
 * Without an arrow this is an empty object, so spreading it into a row adds no keys.
 */
const arrow = ({ showArrow, colors }: PickerOptions): Partial<PickerRow> =>
  showArrow ? { icon: ImageUri.arrowForwardSmall, iconRTL: isRTL, tintRightIcon: colors.primaryText } : {};

const highlight = ({ colors }: PickerOptions): Partial<PickerRow> => ({
  buttonBackgroundColor: colors.labelBG,
  style: { borderRadius: 16, width: '100%' },
});

/**
 * A blank search matches everything, even a missing name. Otherwise a missing name never matches.
 */
const matches = (name: string | undefined, searchText = ''): boolean =>
  !searchText.trim() || Boolean(name?.toLowerCase().includes(searchText.trim().toLowerCase()));

/**
 * The literal types from "as const" let the compiler check that each value is a field of the
 * wallet's details.
 */
const addressOf = { BTC: 'addressBTC', SOL: 'addressSolana', EVM: 'addressEVM' } as const;

export function filterWallets({
  allWallets,
  selectWallet,
  addressType,
  ...options
}: PickerOptions & {
  allWallets: readonly ZemraWalletObj[];
  selectWallet: (choice: { wallet: ZemraWalletObj; walletAddress: string }) => void;
  addressType?: AddressTypes;
}): PickerRow[] {
  return allWallets
    .filter(({ walletDetail }) => {
      const kind = keyKind(walletDetail);
      // A wallet without a key kind passes for each address type. One with a single key passes
      // only for its own kind, so a BTC key is dropped when EVM is asked for.
      return (!kind || !addressType || kind === addressType) && matches(walletDetail.name, options.searchText);
    })
    .map((wallet) => {
      const { name, color, ...detail } = wallet.walletDetail;
      // Without an address type, the row shows and hands over the EVM address.
      const walletAddress = detail[addressOf[addressType ?? 'EVM']];
      return {
        img: ImageUri.walletIcon,
        ...(color && { tintMainImg: color }),
        t1: name,
        t2: shortenText(walletAddress, 10, 10),
        ...arrow(options),
        // Passes the full address, because t2 is shortened and can't be used as one.
        action: () => selectWallet({ wallet, walletAddress }),
        ...(sameText(options.selectedAddress, walletAddress) && highlight(options)),
      };
    });
}

export function filterContacts({
  contactList,
  selectContact,
  blockChain,
  allChainsServer,
  ...options
}: PickerOptions & {
  contactList: ContactList;
  selectContact: (contact: ContactEntry) => void;
  blockChain?: number;
  /** By coin type. */
  allChainsServer: Readonly<Record<string, Pick<SupportedChain, 'icon'>>>;
}): PickerRow[] {
  // Keys that are whole numbers come out in ascending order, whatever the order in which they were
  // added.
  return Object.values(contactList)
    .filter((contact) => servesChain(contact, blockChain) && matches(contact.n, options.searchText))
    .map((contact) => {
      const img = findUserAvatar(contact);
      // Compared with undefined instead of tested for truth, so that a coin type of 0 would still
      // get its icon.
      const imgS = contact.c === undefined ? undefined : allChainsServer[contact.c]?.icon;
      return {
        ...(img && { img }),
        ...(imgS && { imgS }),
        t1: contact.n,
        t2: shortenText(contact.a, 10, 10),
        ...arrow(options),
        action: () => selectContact(contact),
        ...(options.selectedAddress === contact.a && highlight(options)),
      };
    });
}

/**
 * Chains with an address format of their own. All others are treated as EVM, so a new chain with
 * another format has to be added here.
 */
const ownAddresses: readonly number[] = [CoinType.BITCOIN, CoinType.SOLANA];

/** One EVM address works on all EVM chains. */
function servesChain({ c }: ContactEntry, blockChain: number | undefined): boolean {
  // The loose comparison catches null and undefined but lets 0 through as a chain.
  if (blockChain == null || c == null) return true;
  // For Bitcoin or Solana the contact's chain must be the same. For Ethereum, a Polygon contact
  // passes, as neither is in the list, and a Bitcoin contact fails.
  return ownAddresses.includes(blockChain) ? c === blockChain : !ownAddresses.includes(c);
}
