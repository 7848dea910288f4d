/*
 * Fits Bitcoin's key and balance functions to the interfaces for derived and imported keys.
 * Addresses of both kinds come from `lockOf`, after a derivation from the seed or a check of the
 * given hex digits.
 */
import { bytesToHex } from '@noble/hashes/utils';
import type { BtcAddressType } from '#/foundation/types';
import type { KeyFamily, PathFamily } from '../derivations/pathFamily';
import { toBTC } from './amounts';
import { btcPrivateKey, keyBytes, lockOf, rawPublicKey } from './keys';
import { readBalance } from './reads';

/** The user can choose between two of the four types; imported wallets may have any. */
export const btcPaths: PathFamily<BtcAddressType> = {
  paths: ['p2wpkh', 'p2pkh'],
  address: (seed, type, testnet) => lockOf(btcPrivateKey({ seed, type, testnet }), type, testnet).address,
  // Each failure is caught by itself, so one unreadable or invalid address shows "0" and the other
  // balances still arrive.
  balances: (addresses, testnet) =>
    Promise.all(addresses.map((address) => readBalance(address, testnet).then(toBTC, () => '0'))),
};

export const btcKeys: KeyFamily = {
  address: (privateKey, type, testnet) => lockOf(keyBytes(privateKey), type, testnet).address,
  masterPubKey: (privateKey) => bytesToHex(rawPublicKey(keyBytes(privateKey))),
};
