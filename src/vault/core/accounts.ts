/** A wallet's addresses in each chain family, and its master public key. */
import { loadChains } from '#/chains/load';
import { currentTexts } from '#/foundation/appState';
import { ChainType } from '#/foundation/enums';
import { keyFamily, keyKind } from '#/foundation/rules/wallets';
import { showToast } from '#/foundation/toast';
import type { WalletDetail } from '#/foundation/types';
import { fluent } from '#/i18n/fluent';
import { openKey } from './sealing';

type Accounts = Pick<WalletDetail, 'masterPubKey' | 'addressEVM' | 'addressBTC' | 'addressSolana' | 'isPrivateKey'>;

/** A phrase needs an address in every chain family, a private key only in its own. */
export function missesAddresses(wallet: Accounts): boolean {
  const needs = (family: ChainType): boolean => !wallet.isPrivateKey || keyFamily(wallet) === family;
  return (
    !wallet.masterPubKey ||
    (needs(ChainType.EVM) && !wallet.addressEVM) ||
    (needs(ChainType.BTC) && !wallet.addressBTC) ||
    (needs(ChainType.SVM) && !wallet.addressSolana)
  );
}

/**
 * Derives the record's missing addresses and master public key from its secret. A known address is never replaced by an
 * empty one.
 */
export async function completeWallet(wallet: WalletDetail, passcode: string, testnet: boolean): Promise<WalletDetail> {
  if (!missesAddresses(wallet)) return wallet;
  try {
    const { storedPhrase, verifiedPhrase, walletAccounts } = await loadChains();
    const { addresses, masterPubKey } = await walletAccounts(wallet, { testnet, passcode });
    // The known addresses can stem from a text with double spaces, and hold coins.
    const isClean = storedPhrase(wallet.phrase, passcode) === verifiedPhrase(wallet.phrase, passcode);
    const { addressBTC, addressSolana } = isClean ? addresses : wallet;
    return {
      ...wallet,
      masterPubKey: masterPubKey || wallet.masterPubKey,
      addressEVM: addresses.addressEVM || wallet.addressEVM,
      addressBTC: addressBTC || addresses.addressBTC || wallet.addressBTC,
      addressSolana: addressSolana || addresses.addressSolana || wallet.addressSolana,
      // Old records hold `true` for an EVM key.
      isPrivateKey: keyKind(wallet),
    };
  } catch {
    // The error may contain the secret, so it is not logged.
    const { Wallet, Address, Error: failed } = currentTexts();
    showToast(fluent(`${Wallet} # ${Address} ${failed}`, wallet.name));
    return wallet;
  }
}

type BothBitcoin = NonNullable<WalletDetail['devOnlyAddresses']>;

/**
 * The wallet's Bitcoin addresses on mainnet and testnet; undefined when it has none or its secret can't be decrypted.
 */
export async function btcDevAddresses(wallet: WalletDetail, passcode: string): Promise<BothBitcoin | undefined> {
  const known = wallet.devOnlyAddresses;
  // Reused only while they match the address type that is chosen now.
  if (known && wallet.addressBTC && [known.btcMainnet, known.btcTestnet].includes(wallet.addressBTC)) return known;
  if (wallet.isPrivateKey && wallet.isPrivateKey !== 'BTC') return undefined;
  try {
    const addressOn = await bitcoinAddresses(wallet, passcode);
    return { btcMainnet: addressOn(false), btcTestnet: addressOn(true) };
  } catch {
    const { Address, Error: failed } = currentTexts();
    showToast(fluent(`BTC ${Address} # ${failed}`, wallet.name));
    return undefined;
  }
}

async function bitcoinAddresses(wallet: WalletDetail, passcode: string): Promise<(testnet: boolean) => string> {
  const { keyFamilies, pathFamilies, phraseSeed } = await loadChains();
  const type = wallet.addressDerivations?.btc;
  if (wallet.isPrivateKey) {
    const key = (await openKey(wallet, passcode)) ?? '';
    return (testnet) => keyFamilies.btc.address(key, type, testnet);
  }
  const seed = await phraseSeed(wallet.phrase, passcode);
  return (testnet) => pathFamilies.btc.address(seed, type, testnet);
}
