/** Puts a wallet's secrets under a passcode. Nothing gets enciphered that did not prove right first. */
import { loadChains } from '#/chains/load';
import { decryptionData, encryptionData } from '#/foundation/crypto/cipher';
import { keyFamily } from '#/foundation/rules/wallets';
import type { EncryptedValue, WalletDetail } from '#/foundation/types';
import { isPlain, isReadable } from './secretForms';

type Secrets = Partial<Pick<WalletDetail, 'phrase' | 'privateKey' | 'vexaToken'>>;

/**
 * A record's secrets under a passcode. What is enciphered already must open with the former one and verify; what does not
 * is left out.
 */
async function sealSecrets(wallet: WalletDetail, passcode: string, former: string): Promise<Secrets> {
  const { phrase, privateKey, vexaToken } = wallet;
  return {
    phrase: phrase && seal(isPlain(phrase) ? phrase : await openPhrase(phrase, former), passcode),
    privateKey: privateKey && seal(isPlain(privateKey) ? privateKey : await openKey(wallet, former), passcode),
    vexaToken: vexaToken && seal(isPlain(vexaToken) ? vexaToken : openToken(vexaToken, former), passcode),
  };
}

/** The record under another passcode. Nothing when a phrase or key does not prove right: the old record must stay then. */
export async function sealWallet(
  wallet: WalletDetail,
  passcode: string,
  former = passcode,
): Promise<WalletDetail | undefined> {
  const { phrase, privateKey, vexaToken } = await sealSecrets(wallet, passcode, former);
  // Without its login the user signs in again.
  return phrase === undefined || privateKey === undefined ? undefined : { ...wallet, phrase, privateKey, vexaToken };
}

/** The record with all that opens in today's form, and the rest as it was. */
export async function renewSecrets(wallet: WalletDetail, passcode: string): Promise<WalletDetail> {
  const {
    phrase = wallet.phrase,
    privateKey = wallet.privateKey,
    vexaToken,
  } = await sealSecrets(wallet, passcode, passcode);
  return { ...wallet, phrase, privateKey, vexaToken };
}

async function openPhrase(phrase: EncryptedValue, passcode: string): Promise<string | undefined> {
  const { verifiedPhrase } = await loadChains();
  return verifiedPhrase(phrase, passcode);
}

/** The plain private key of a single-key wallet, if it opens and is one of its kind. */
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

/** Enciphered, and found to open again. */
function seal(text: string | undefined, passcode: string): EncryptedValue | undefined {
  const sealed = encryptionData(text, passcode);
  return decryptionData(sealed, passcode).data === text ? sealed : undefined;
}
