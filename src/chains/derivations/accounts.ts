/**
 * What a wallet is known by: its address in each family and its master public key. The secret is opened and stretched
 * once for all of them. Everything here rejects when the secret does not open or is not valid.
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
  /** Empty texts where the wallet has no address. */
  addresses: Pick<WalletDetail, 'addressEVM' | 'addressBTC' | 'addressSolana'>;
  masterPubKey: string;
}

interface Choice {
  addressDerivations?: AddressDerivationsObj;
  /** Changes Bitcoin's address only. */
  testnet: boolean;
}

/** Of a recovery phrase, plain or stored. */
export async function phraseAccounts({
  phrase,
  passcode,
  addressDerivations: { evm, btc, svm } = {},
  testnet,
}: Choice & { phrase: EncryptedValue; passcode?: string }): Promise<WalletAccounts> {
  const seed = await phraseSeed(phrase, passcode);
  const addressAt = async <Path extends number | string>(family: PathFamily<Path>, path: Path | undefined) => {
    // A phone needs some 20 ms for each: let it draw in between.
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

/** Of a single plain key, which has an address in its own family only. */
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

/** Of a stored wallet: what its record should say. */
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

/** The library's failure may quote the secret, so it ends here. */
function orEmpty(address: () => string): string {
  try {
    return address();
  } catch {
    return '';
  }
}
