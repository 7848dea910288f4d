/** Keys and addresses of EVM accounts. Invalid keys throw. */
import { bytesToHex, hexToBytes } from '@noble/hashes/utils';
import { getAddress, keccak256, type Address, type Hex } from 'viem';
import { CoinType } from '#/foundation/enums';
import type { WalletDetail } from '#/foundation/types';
import { secp256k1 } from '../curves';
import { hdNode } from '../hdNodes';
import { verifiedKey } from '../secrets';
import { phraseSeed } from '../seed';

/** A private key as the import screen accepts it: "0x" and 64 hex digits. */
export const isHexString = (text: string): boolean => /^0x[\da-f]{64}$/i.test(text);

/** The key at m/44'/60'/0'/0/account of a seed from `phraseSeed`. */
export function etherPrivateKey({ seed, account }: { seed: Uint8Array; account?: number }): Hex {
  // Old wallet records hold a text here, which has always meant the first account.
  const index = typeof account === 'number' ? account : 0;
  const { privateKey } = hdNode(seed, `m/44'/60'/0'/0/${index}`);
  if (!privateKey) throw new Error('No private key');
  return `0x${bytesToHex(privateKey)}`;
}

export const etherAddress = (from: { seed: Uint8Array; account?: number }): Address =>
  etherPrivateKeyAddress(etherPrivateKey(from));

export function etherPrivateKeyAddress(key: string): Address {
  const publicKey = secp256k1.getPublicKey(keyBytes(key), false);
  return getAddress(`0x${keccak256(publicKey.subarray(1)).slice(-40)}`);
}

/** The master public key of a phrase wallet, 66 hex digits. */
export function ethersPublicKeyPhrase({
  seed,
  coinType = CoinType.SMARTCHAIN,
}: {
  seed: Uint8Array;
  coinType?: number;
}): string {
  const { publicKey } = hdNode(seed, `m/44'/${coinType}'/0'/0/0`);
  if (!publicKey) throw new Error('No public key');
  return bytesToHex(publicKey);
}

/** The master public key of a wallet made from a single EVM key, 130 hex digits. */
export const ethersPublicKeyPrivateKey = (key: string): string =>
  bytesToHex(secp256k1.getPublicKey(keyBytes(key), false));

/** The EVM private key of a wallet. Rejects when it has none, or when its secret can't be decrypted. */
export async function getPrivateKeyEVM(wallet: WalletDetail, passcode?: string): Promise<Hex> {
  if (!wallet.isPrivateKey) {
    return etherPrivateKey({
      seed: await phraseSeed(wallet.phrase, passcode),
      account: wallet.addressDerivations?.evm,
    });
  }
  const isEVM = wallet.isPrivateKey === 'EVM' || wallet.isPrivateKey === true;
  const key = isEVM ? verifiedKey(wallet, isValidKey, passcode) : undefined;
  if (!key) throw new Error('The wallet has no valid EVM key');
  return `0x${bytesToHex(keyBytes(key))}`;
}

function isValidKey(key: string): boolean {
  try {
    return secp256k1.utils.isValidPrivateKey(keyBytes(key));
  } catch {
    return false;
  }
}

const keyBytes = (key: string): Uint8Array => hexToBytes(key.replace(/^0x/i, ''));
