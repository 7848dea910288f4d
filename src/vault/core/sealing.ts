/** Puts a wallet's secrets under a passcode. Nothing gets enciphered that did not prove right first. */
import { loadChains } from '#/chains/load';
import { decryptionData, encryptionData, isLegacyEncryption } from '#/foundation/crypto/cipher';
import { ChainType } from '#/foundation/enums';
import type { EncryptedValue, WalletDetail } from '#/foundation/types';
import { isPlain, isReadable } from './secretForms';

export function keyFamily({ isPrivateKey }: Pick<WalletDetail, 'isPrivateKey'>): ChainType {
  if (isPrivateKey === 'BTC') return ChainType.BTC;
  return isPrivateKey === 'SOL' ? ChainType.SVM : ChainType.EVM;
}

/**
 * The record under a passcode, from plain or from under a former one. Undefined when a secret does not open or verify:
 * then the old record must stay.
 */
export async function sealWallet(
  wallet: WalletDetail,
  passcode: string,
  former?: string,
): Promise<WalletDetail | undefined> {
  const { verifiedPhrase } = await loadChains();
  const phrase = wallet.phrase && seal(verifiedPhrase(wallet.phrase, former), passcode);
  const privateKey = wallet.privateKey && seal(await openKey(wallet, former), passcode);
  if (phrase === undefined || privateKey === undefined) return undefined;
  return { ...wallet, phrase, privateKey, ...sealedToken(wallet.vexaToken, passcode, former) };
}

/** The plain private key of a single-key wallet, if it opens and is one of its kind. */
export async function openKey(wallet: WalletDetail, passcode: string | undefined): Promise<string | undefined> {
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

/** For plain texts that are no valid secrets: enciphered to the letter, they are safe, and still worth what they were. */
export function sealAsIs(wallet: WalletDetail, passcode: string): WalletDetail {
  const sealed = (text: string): string => (isPlain(text) ? (seal(text, passcode) ?? text) : text);
  const { phrase, privateKey, vexaToken } = wallet;
  return {
    ...wallet,
    phrase: sealed(phrase),
    privateKey: sealed(privateKey),
    ...(vexaToken && { vexaToken: sealed(vexaToken) }),
  };
}

/** Enciphered, and found to open again. */
export function seal(text: string | undefined, passcode: string): EncryptedValue | undefined {
  const sealed = encryptionData(text, passcode);
  return decryptionData(sealed, passcode).data === text ? sealed : undefined;
}

/** A login that doesn't open is dropped: the user signs in again. */
function sealedToken(token: EncryptedValue | undefined, passcode: string, former?: string): Partial<WalletDetail> {
  if (!token) return {};
  const text = isLegacyEncryption(token) ? token : (decryptionData(token, former).data ?? '');
  return { vexaToken: isReadable(text) ? seal(text, passcode) : undefined };
}
