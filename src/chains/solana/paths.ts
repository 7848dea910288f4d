/*
 * Adapts the Solana functions for keys and balances to the shapes of PathFamily and KeyFamily.
 */
import { toCoin } from '#/foundation/format/units';
import type { KeyFamily, PathFamily } from '../derivations/pathFamily';
import { readSOLBalances } from './balances';
import { solDecimals } from './fees';
import { allSolanaDerivationPaths, svmAddressPhrase, svmAddressPrivate, svmMasterPublicKey } from './keys';

export const svmPaths: PathFamily<string> = {
  paths: allSolanaDerivationPaths,
  address: (seed, derivationPath) => svmAddressPhrase({ seed, derivationPath }),
  // Lamports become SOL as text. If the read fails, every address gets '0', so the result still
  // matches the addresses one to one.
  balances: (addresses, testnet) =>
    readSOLBalances(addresses, testnet).then(
      (balances) => balances.map((lamports) => toCoin(lamports, solDecimals)),
      () => addresses.map(() => '0'),
    ),
};

export const svmKeys: KeyFamily = {
  address: svmAddressPrivate,
  masterPubKey: svmMasterPublicKey,
};
