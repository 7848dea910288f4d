/** Creates a wallet's record from a recovery phrase (seed phrase, mnemonic) or private key, and adds it to the list. */
import type { WalletAccounts } from '#/chains/derivations/accounts';
import { loadChains } from '#/chains/load';
import { currentTexts } from '#/foundation/appState';
import { ChainType } from '#/foundation/enums';
import { darkModeCheck } from '#/foundation/phone';
import { genWalletColour } from '#/foundation/rules/walletColour';
import { stateStore } from '#/foundation/store/stateStore';
import type { AddressDerivationsObj, WalletDetail } from '#/foundation/types';
import { darkThemeIndex, lightThemeIndex } from '#/ui/atoms/themes';
import { missesAddresses } from './accounts';
import { sealWallet } from './sealing';
import { allWallets, changeWallets, type Wallets } from './walletList';

/** The options for a new wallet. Without a phrase or key, a new phrase is generated. */
export interface WalletSpecs {
  seedPhrase?: string;
  /** Takes precedence over `seedPhrase`. An EVM key unless one of the two flags is set. */
  privateKey?: string;
  isPrivateKeyBTC?: boolean;
  isPrivateKeySolana?: boolean;
  isSmartWallet?: boolean;
  theme?: number;
  secured?: boolean;
  name?: string;
  addressDerivations?: AddressDerivationsObj;
  referralCode?: string;
}

export interface WalletSetup extends WalletAccounts {
  /** One of the two is empty. */
  phrase: string;
  privateKey: string;
  isImported: boolean;
}

/** An import that lost its secret on the way must never end as a new, empty wallet. */
const isImport = ({ seedPhrase, privateKey, isPrivateKeyBTC, isPrivateKeySolana }: WalletSpecs): boolean =>
  seedPhrase !== undefined || privateKey !== undefined || Boolean(isPrivateKeyBTC || isPrivateKeySolana);

const keyKind = ({ isPrivateKeyBTC, isPrivateKeySolana }: WalletSpecs) =>
  isPrivateKeyBTC ? 'BTC' : isPrivateKeySolana ? 'SOL' : 'EVM';

const families = { BTC: ChainType.BTC, SOL: ChainType.SVM, EVM: ChainType.EVM } as const;

/** The imported or generated secret, with the accounts derived from it. Rejects an invalid secret. */
export async function setupWalletData(specs: WalletSpecs, testnet: boolean): Promise<WalletSetup> {
  const { keyAccounts, newPhrase, phraseAccounts } = await loadChains();
  const { seedPhrase, privateKey = '', addressDerivations } = specs;
  const isImported = isImport(specs);
  if (privateKey) {
    const chainType = families[keyKind(specs)];
    const accounts = keyAccounts({ privateKey, chainType, addressDerivations, testnet });
    return { ...accounts, phrase: '', privateKey, isImported };
  }
  const phrase = isImported ? (seedPhrase ?? '') : newPhrase();
  return { ...(await phraseAccounts({ phrase, addressDerivations, testnet })), phrase, privateKey: '', isImported };
}

/** The record of a new wallet, with its secrets in plain text. Throws when an address is missing. */
export function createDetailData(
  specs: WalletSpecs,
  { addresses, masterPubKey, phrase, privateKey, isImported }: WalletSetup,
  id?: number,
  listed: Wallets = allWallets(),
): WalletDetail {
  const wallet: WalletDetail = {
    masterPubKey,
    id,
    isPrivateKey: privateKey ? keyKind(specs) : undefined,
    phrase,
    ...addresses,
    privateKey,
    seedPhraseSecure: specs.secured ?? isImported,
    name: specs.name || `${currentTexts().Wallet} ${listed.length + 1}`,
    theme: specs.theme ?? (darkModeCheck() === 'dark' ? darkThemeIndex : lightThemeIndex),
    color: genWalletColour({ allWallets: listed }),
    isSmartWallet: specs.isSmartWallet ?? false,
    addressDerivations: specs.addressDerivations,
  };
  if (missesAddresses(wallet)) throw new Error('The set-up is not complete');
  return wallet;
}

/**
 * Adds new wallets to the list, encrypted if there is a passcode, and can make the first of them current. False when
 * they could not be stored: then none was added.
 */
export const addUserWallets = (wallets: readonly WalletDetail[], makeCurrent = false): Promise<boolean> =>
  changeWallets(
    async (listed) => {
      const { password } = stateStore.getState().passcode.passCodeDetail;
      const sealed = await Promise.all(
        wallets.map(async (wallet) => (password ? sealWallet(wallet, password) : wallet)),
      );
      const added = sealed.flatMap((walletDetail) => (walletDetail ? [{ walletDetail }] : []));
      return added.length === wallets.length ? [...listed, ...added] : undefined;
    },
    makeCurrent ? { choose: (after) => after[after.length - wallets.length] } : {},
  );
