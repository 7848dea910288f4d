/**
 * The accounts of a wallet: its address in each chain family, and its master public key. The secret is decrypted, and
 * its seed computed, once for all of them. Everything here rejects when the secret can't be decrypted or isn't valid.
 */
import type { ChainType } from '#/foundation/enums';
import { keyFamily } from '#/foundation/rules/wallets';
import { delayCode } from '#/foundation/timing/delayCode';
import type { AddressDerivationsObj, EncryptedValue, WalletDetail } from '#/foundation/types';
import { ethersPublicKeyPhrase } from '../evm/keys';
import { verifiedKey } from '../secrets';
import { phraseSeed } from '../seed';
import { keyFamilies, pathFamilies } from './families';
import type { PathFamily } from './pathFamily';

export interface WalletAccounts {
  /** Empty where the wallet has no address. */
  addresses: Pick<WalletDetail, 'addressEVM' | 'addressBTC' | 'addressSolana'>;
  masterPubKey: string;
}

interface Choice {
  addressDerivations?: AddressDerivationsObj;
  /** Only changes the Bitcoin address. */
  testnet: boolean;
}

/** The accounts of a recovery phrase, plain or encrypted. */
export async function phraseAccounts({
  phrase,
  passcode,
  addressDerivations: { evm, btc, svm } = {},
  testnet,
}: Choice & { phrase: EncryptedValue; passcode?: string }): Promise<WalletAccounts> {
  const seed = await phraseSeed(phrase, passcode);
  const addressAt = async <Path extends number | string>(family: PathFamily<Path>, path: Path | undefined) => {
    // A phone takes some 20 ms for each address: let it draw in between.
    await delayCode(1);
    return orEmpty(() => family.address(seed, path, testnet));
  };
  return {
    addresses: {
      addressEVM: await addressAt(pathFamilies.evm, evm),
      addressBTC: await addressAt(pathFamilies.btc, btc),
      addressSolana: await addressAt(pathFamilies.svm, svm),
    },
    masterPubKey: ethersPublicKeyPhrase({ seed }),
  };
}

/** The accounts of a plain private key, which has an address in its own family only. */
export function keyAccounts({
  privateKey,
  chainType,
  addressDerivations,
  testnet,
}: Choice & { privateKey: string; chainType: ChainType }): WalletAccounts {
  const address = orEmpty(() => keyFamilies[chainType].address(privateKey, addressDerivations?.btc, testnet));
  if (!address) throw new Error('No valid private key');
  return {
    addresses: {
      addressEVM: chainType === 'evm' ? address : '',
      addressBTC: chainType === 'btc' ? address : '',
      addressSolana: chainType === 'svm' ? address : '',
    },
    masterPubKey: keyFamilies[chainType].masterPubKey(privateKey),
  };
}

/** The accounts that a stored wallet should have in its record. */
export async function walletAccounts(
  wallet: WalletDetail,
  { testnet, passcode }: { testnet: boolean; passcode?: string },
): Promise<WalletAccounts> {
  const { isPrivateKey, phrase, addressDerivations } = wallet;
  if (!isPrivateKey) return phraseAccounts({ phrase, passcode, addressDerivations, testnet });
  const chainType = keyFamily(wallet);
  const isValid = (key: string) => orEmpty(() => keyFamilies[chainType].address(key, undefined, testnet)) !== '';
  const privateKey = verifiedKey(wallet, isValid, passcode);
  if (!privateKey) throw new Error('No valid private key');
  return keyAccounts({ privateKey, chainType, addressDerivations, testnet });
}

/** The library's error may quote the secret, so it is not passed on. */
function orEmpty(address: () => string): string {
  try {
    return address();
  } catch {
    return '';
  }
}
