/** Keys and addresses of Bitcoin accounts. Invalid keys and unknown address types throw. */
import { hexToBytes } from '@noble/hashes/utils';
import { p2pkh, p2sh, p2tr, p2wpkh, type NETWORK } from '@scure/btc-signer';
import { isStaging } from '#/foundation/appState';
import type { BtcAddressType, WalletDetail } from '#/foundation/types';
import { secp256k1 } from '../curves';
import { hdNode } from '../hdNodes';
import { verifiedKey, type verifiedPhrase } from '../secrets';
import { phraseSeed } from '../seed';
import { networkOf } from './addresses';

export const defaultBTCAlgo: BtcAddressType = 'p2wpkh';

/** The output script of a key's coins, and what is needed to spend them. */
export interface Lock {
  /** "pkh" is the oldest type (P2PKH). */
  type: string;
  address: string;
  script: Uint8Array;
  redeemScript?: Uint8Array;
  tapInternalKey?: Uint8Array;
}

interface AccountType {
  /** The first level of the derivation path, such as 84 in "m/84'/0'/0'/0/0". */
  purpose: number;
  lock: (publicKey: Uint8Array, network: typeof NETWORK) => Lock;
}

const accountTypes: Readonly<Record<BtcAddressType, AccountType>> = {
  p2wpkh: { purpose: 84, lock: p2wpkh },
  // Taproot keys are x-only: without the first byte.
  p2tr: { purpose: 86, lock: (publicKey, network) => p2tr(publicKey.subarray(1), undefined, network) },
  p2pkh: { purpose: 44, lock: p2pkh },
  p2sh: { purpose: 49, lock: (publicKey, network) => p2sh(p2wpkh(publicKey, network), network) },
};

/** Account 0, address 0: a wallet has one address for each type and network. */
export function btcPrivateKey({
  seed,
  type = defaultBTCAlgo,
  testnet,
}: {
  /** From `phraseSeed`. */
  seed: Uint8Array;
  type?: BtcAddressType;
  testnet: boolean;
}): Uint8Array {
  const { privateKey } = hdNode(seed, `m/${accountTypes[type].purpose}'/${testnet ? 1 : 0}'/0'/0/0`);
  if (!privateKey) throw new Error('No private key');
  return privateKey;
}

/** The compressed form, 33 bytes. */
export const rawPublicKey = (privateKey: Uint8Array): Uint8Array => secp256k1.getPublicKey(privateKey);

export const lockOf = (privateKey: Uint8Array, type: BtcAddressType = defaultBTCAlgo, testnet: boolean): Lock =>
  accountTypes[type].lock(rawPublicKey(privateKey), networkOf(testnet));

/** The bytes of a private key that was given as 64 hex digits. */
export function keyBytes(key: string): Uint8Array {
  if (!isKey(key)) throw new Error('No valid Bitcoin key');
  return hexToBytes(key);
}

const isKey = (key: string): boolean => /^[\da-f]{64}$/i.test(key) && secp256k1.utils.isValidPrivateKey(key);

/** The Bitcoin private key of a wallet. Rejects when it has none, or when its secret can't be decrypted. */
export async function getPrivateKeyBTC(
  wallet: WalletDetail,
  { passcode, testnet = isStaging() }: { passcode?: string; testnet?: boolean } = {},
  openPhrase?: typeof verifiedPhrase,
): Promise<Uint8Array> {
  if (!wallet.isPrivateKey) {
    const seed = await phraseSeed(wallet.phrase, passcode, openPhrase);
    return btcPrivateKey({ seed, type: wallet.addressDerivations?.btc, testnet });
  }
  const key = wallet.isPrivateKey === 'BTC' ? verifiedKey(wallet, isKey, passcode) : undefined;
  if (!key) throw new Error('The wallet has no valid Bitcoin key');
  return hexToBytes(key);
}
