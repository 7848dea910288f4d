/** Encrypts a wallet's secrets with the passcode. A secret is verified before it is encrypted again. */
import { loadChains } from '#/chains/load';
import { decryptionData, encryptionData } from '#/foundation/crypto/cipher';
import { keyFamily } from '#/foundation/rules/wallets';
import type { EncryptedValue, WalletDetail } from '#/foundation/types';
import { isPlain, isReadable } from './secretForms';

type Secrets = Partial<Pick<WalletDetail, 'phrase' | 'privateKey' | 'vexaToken'>>;

/**
 * Encrypts a record's secrets with a passcode. Those encrypted already are decrypted with the former one and verified;
 * a secret that fails is left out.
 */
async function sealSecrets(wallet: WalletDetail, passcode: string, former: string): Promise<Secrets> {
  const { phrase, privateKey, vexaToken } = wallet;
  return {
    phrase: phrase && seal(isPlain(phrase) ? phrase : await openPhrase(phrase, former), passcode),
    privateKey: privateKey && seal(isPlain(privateKey) ? privateKey : await openKey(wallet, former), passcode),
    vexaToken: vexaToken && seal(isPlain(vexaToken) ? vexaToken : openToken(vexaToken, former), passcode),
  };
}

/**
 * Encrypts the record with another passcode. Undefined when its phrase or key can't be verified: the old record must be
 * kept then.
 */
export async function sealWallet(
  wallet: WalletDetail,
  passcode: string,
  former = passcode,
): Promise<WalletDetail | undefined> {
  const { phrase, privateKey, vexaToken } = await sealSecrets(wallet, passcode, former);
  // A lost login token does no harm: the user signs in again.
  return phrase === undefined || privateKey === undefined ? undefined : { ...wallet, phrase, privateKey, vexaToken };
}

/**
 * Upgrades the record's secrets to the current encryption. Phrases and keys that can't be decrypted stay as they were.
 */
export async function renewSecrets(wallet: WalletDetail, passcode: string): Promise<WalletDetail> {
  const {
    phrase = wallet.phrase,
    privateKey = wallet.privateKey,
    vexaToken,
  } = await sealSecrets(wallet, passcode, passcode);
  return { ...wallet, phrase, privateKey, vexaToken };
}

async function openPhrase(phrase: EncryptedValue, passcode: string): Promise<string | undefined> {
  const { storedPhrase } = await loadChains();
  return storedPhrase(phrase, passcode);
}

/** The private key in plain text; undefined unless it decrypts to a valid key of its kind. */
export async function openKey(wallet: WalletDetail, passcode: string): Promise<string | undefined> {
  const { keyFamilies, verifiedKey } = await loadChains();
  const isKey = (key: string): boolean => {
    try {
      return Boolean(keyFamilies[keyFamily(wallet)].address(key, undefined, false));
    } catch {
      return false;
    }
  };
  return verifiedKey(wallet, isKey, passcode);
}

function openToken(token: EncryptedValue, passcode: string): string | undefined {
  const { data } = decryptionData(token, passcode);
  return data && isReadable(data) ? data : undefined;
}

/** Encrypts, and checks that the result can be decrypted. */
function seal(text: string | undefined, passcode: string): EncryptedValue | undefined {
  const sealed = encryptionData(text, passcode);
  return decryptionData(sealed, passcode).data === text ? sealed : undefined;
}
