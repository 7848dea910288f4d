/*
 * Checks the rows that the wallet and contact pickers build, and the contact lookups that they
 * share data with. Each group has a helper that calls the filter with fixed defaults, so a test
 * passes only the options it is about. The wallets and contacts share one EVM address, so names
 * and chains tell the rows apart.
 */
import { describe, expect, test, vi } from 'vitest';
import { ImageUri } from '#/assets/pictures';
import { CoinType } from '../enums';
import type { ContactEntry, ContactList, WalletDetail, ZemraWalletObj } from '../types';
import { findContact, findUserAvatar } from './contacts';
import { filterContacts, filterWallets } from './pickerRows';

const colors = { primaryText: 'black', labelBG: 'grey' };
const evm = '0x0123456789abcdef0123456789abcdef01234567';
const highlight = { buttonBackgroundColor: 'grey', style: { borderRadius: 16, width: '100%' } };

describe('wallets', () => {
  // Each wallet gets all three addresses, so only isPrivateKey can decide whether it is listed for
  // an address type.
  const wallet = (name: string, isPrivateKey?: WalletDetail['isPrivateKey']): ZemraWalletObj => ({
    walletDetail: {
      masterPubKey: name,
      isPrivateKey,
      phrase: '',
      privateKey: '',
      addressEVM: evm,
      addressBTC: 'bc1q',
      addressSolana: 'sol',
      seedPhraseSecure: true,
      name,
      theme: 0,
      color: '#aabbcc',
    },
  });
  // A wallet without isPrivateKey serves each address type, "BTC" only Bitcoin, and true is
  // expected to count as EVM.
  const allWallets = [wallet('Savings'), wallet('Coins', 'BTC'), wallet('Old', true)];
  const names = (options: Partial<Parameters<typeof filterWallets>[0]>) =>
    filterWallets({ allWallets, selectWallet: () => undefined, colors, ...options }).map(({ t1, t2 }) => `${t1} ${t2}`);

  test('only wallets with an address of that kind are listed, with that address', () => {
    expect(names({ addressType: 'BTC' })).toEqual(['Savings bc1q', 'Coins bc1q']);
    // The address is cut to its first 10 and last 10 characters, while the short "bc1q" above
    // stays whole.
    expect(names({ addressType: 'EVM' })).toEqual(['Savings 0x01234567...ef01234567', 'Old 0x01234567...ef01234567']);
    // The search is trimmed and ignores case: " COIN " becomes "coin", which only "Coins"
    // contains.
    expect(names({ searchText: ' COIN ' })).toHaveLength(1);
  });

  test('a tap selects the wallet, and the selected one is highlighted', () => {
    const selectWallet = vi.fn<Parameters<typeof filterWallets>[0]['selectWallet']>();
    // Differs from the wallet's address in case only, and must still highlight the row.
    const selectedAddress = evm.toUpperCase();
    const [row] = filterWallets({ allWallets, selectWallet, colors, showArrow: true, selectedAddress });
    row?.action();
    // The tap hands over the wallet's full address, neither the shortened text nor the upper-case
    // selection.
    expect(selectWallet).toHaveBeenCalledWith({ wallet: allWallets[0], walletAddress: evm });
    expect(row).toMatchObject({
      tintMainImg: '#aabbcc',
      icon: ImageUri.arrowForwardSmall,
      iconRTL: false,
      ...highlight,
    });
  });
});

describe('contacts', () => {
  const contact = (id: number, c?: number, fields: Partial<ContactEntry> = {}): ContactEntry => ({
    id,
    n: `Name ${id}`,
    a: evm,
    c,
    ...fields,
  });
  // One contact on an EVM chain, one on Bitcoin, and one without a chain, which fits everywhere.
  const contactList: ContactList = {
    1: contact(1, CoinType.POLYGON, { i: 'female' }),
    2: contact(2, CoinType.BITCOIN),
    3: contact(3),
  };
  const allChainsServer = { [CoinType.POLYGON]: { icon: 'polygon.png' } };
  const rows = (options: Partial<Parameters<typeof filterContacts>[0]>) =>
    filterContacts({ contactList, selectContact: () => undefined, allChainsServer, colors, ...options });

  // Contact 1 was saved for Polygon but is listed for Ethereum too, since both are EVM chains.
  // Contact 2 drops out there.
  test.each([
    [undefined, 'Name 1, Name 2, Name 3'],
    [CoinType.BITCOIN, 'Name 2, Name 3'],
    [CoinType.ETHEREUM, 'Name 1, Name 3'],
  ])('for the chain %s', (blockChain, names) => {
    expect(
      rows({ blockChain })
        .map(({ t1 }) => t1)
        .join(', '),
    ).toBe(names);
  });

  test('a row has avatar and chain, and only an identical address is highlighted', () => {
    expect(rows({ selectedAddress: evm })[0]).toMatchObject({
      img: ImageUri.femaleUserIcon,
      imgS: 'polygon.png',
      ...highlight,
    });
    // Contacts are compared exactly, unlike wallets, so the same address in upper case gives a row
    // without the style key.
    expect(rows({ selectedAddress: evm.toUpperCase() })[0]).not.toHaveProperty('style');
  });

  test('finds the contact of a transfer, and its picture', () => {
    const historyItem = { fromAddr: 'me', toAddr: evm.toUpperCase() };
    // With from set, toAddr is looked up, ignoring case. All three contacts have that address, and
    // the first one wins.
    expect(findContact({ contactList, historyItem, from: true })?.id).toBe(1);
    expect(findContact({ contactList, historyItem })).toBeUndefined();
    expect(['file://a.jpg', 'unknown', ''].map((i) => findUserAvatar({ i }))).toEqual(['file://a.jpg', null, null]);
  });
});
