import { ChainType, type AddressTypes } from '../enums';
import type { AddressEntry, AddressesObj, FamilyAddresses, UserToken, WalletDetail, ZemraWalletObj } from '../types';
import { getAddressType } from './tokens';

/** An empty record. */
export const blankWallet: WalletDetail = {
  masterPubKey: '',
  phrase: '',
  privateKey: '',
  addressEVM: '',
  addressBTC: '',
  addressSolana: '',
  seedPhraseSecure: false,
  name: '',
  theme: 0,
  color: null,
};

/** The only kind of address that a single-key wallet has. Undefined for phrase wallets, which have all kinds. */
export const keyKind = ({ isPrivateKey }: Pick<WalletDetail, 'isPrivateKey'>): AddressTypes | undefined =>
  isPrivateKey === true ? 'EVM' : isPrivateKey || undefined;

/** The chain family of a single-key wallet's key. */
export function keyFamily({ isPrivateKey }: Pick<WalletDetail, 'isPrivateKey'>): ChainType {
  if (isPrivateKey === 'BTC') return ChainType.BTC;
  return isPrivateKey === 'SOL' ? ChainType.SVM : ChainType.EVM;
}

type Addressed = Partial<Pick<WalletDetail, 'addressEVM' | 'addressBTC' | 'addressSolana'>>;
type Identified = Addressed & Pick<WalletDetail, 'masterPubKey'>;

/** The wallet's addresses by chain family. Families without one are left out. */
export function getAddressesOnly(wallet: Addressed | null | undefined): FamilyAddresses {
  const { addressEVM, addressBTC, addressSolana } = wallet ?? {};
  return {
    ...(addressEVM && { evm: addressEVM }),
    ...(addressBTC && { btc: addressBTC }),
    ...(addressSolana && { svm: addressSolana }),
  };
}

/** The wallet's address on a token's chain. Empty if it has none. */
export const ownAddress = (
  wallet: Addressed | null | undefined,
  token: Pick<UserToken, 'blockChain'> | null | undefined,
): string => (token && getAddressesOnly(wallet)[getAddressType(token).chainType]) ?? '';

/** The wallet's master key and addresses, as the backend takes them. */
export function getAddresses(wallet: Identified): AddressesObj;
export function getAddresses(wallet: Identified | null | undefined): Partial<AddressesObj>;
export function getAddresses(wallet: Identified | null | undefined): Partial<AddressesObj> {
  return wallet ? { masterPubKey: wallet.masterPubKey, ...getAddressesOnly(wallet) } : {};
}

export function getAddressArray(wallet: Addressed | null | undefined, includeBitcoin = true): AddressEntry[] {
  const { evm, btc, svm } = getAddressesOnly(wallet);
  return [
    ...(evm ? [{ walletAddress: evm, chainType: ChainType.EVM }] : []),
    ...(btc && includeBitcoin ? [{ walletAddress: btc, chainType: ChainType.BTC }] : []),
    ...(svm ? [{ walletAddress: svm, chainType: ChainType.SVM }] : []),
  ];
}

/** Compares without case. Two missing texts aren't the same. */
export const sameText = (a: string | null | undefined, b: string | null | undefined): boolean =>
  Boolean(a && b) && a?.toLowerCase() === b?.toLowerCase();

/** Compares the addresses too: wallets of one phrase can have different ones. */
export const isSameWallet = (one: WalletDetail, other: WalletDetail): boolean =>
  sameText(one.masterPubKey, other.masterPubKey) &&
  one.addressEVM === other.addressEVM &&
  one.addressBTC === other.addressBTC &&
  one.addressSolana === other.addressSolana;

/** The entry with the same master key. Wallets of one phrase share it: `isSameWallet` tells them apart. */
export const matchWallet = <Entry extends { masterPubKey?: string }>({
  thisWallet,
  walletsData,
}: {
  thisWallet: { masterPubKey?: string } | null | undefined;
  walletsData: readonly Entry[];
}): Entry | undefined => walletsData.find(({ masterPubKey }) => sameText(masterPubKey, thisWallet?.masterPubKey));

/** The existing wallet that an import would duplicate. */
export function isImportDuplicated({
  addresses,
  isSmartWallet,
  allWallets,
}: {
  addresses: Partial<AddressesObj>;
  isSmartWallet?: boolean;
  allWallets: readonly ZemraWalletObj[];
}): WalletDetail | undefined {
  const isSame = (wallet: WalletDetail): boolean =>
    sameText(addresses.masterPubKey, wallet.masterPubKey) ||
    sameText(addresses.evm, wallet.addressEVM) ||
    (wallet.isSmartWallet === isSmartWallet &&
      (sameText(addresses.btc, wallet.addressBTC) || sameText(addresses.svm, wallet.addressSolana)));
  return allWallets.find(({ walletDetail }) => isSame(walletDetail))?.walletDetail;
}
