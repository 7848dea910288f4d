/*
 * Supplies the EVM side of address derivation: five accounts per phrase with their balances, and
 * the address and master public key of a single private key.
 */
import { getChainId } from '#/foundation/config';
import { CoinType } from '#/foundation/enums';
import { toCoin } from '#/foundation/format/units';
import type { KeyFamily, PathFamily } from '../derivations/pathFamily';
import { etherAddress, etherPrivateKeyAddress, ethersPublicKeyPrivateKey } from './keys';
import { getNativeBalancesArray } from './reads';

/** The accounts of a phrase, with their balances on the chain of a coin type. */
export const evmPaths = (coinType: number = CoinType.ETHEREUM): PathFamily<number> => ({
  paths: [0, 1, 2, 3, 4],
  address: (seed, account) => etherAddress({ seed, account }),
  balances: async (addresses, testnet) => {
    // Balances are matched to addresses by position, so the result has one entry for each address,
    // in the same order.
    const balances = await getNativeBalancesArray({ chainId: getChainId(coinType, testnet), addresses });
    return addresses.map((_, index) => toCoin(balances[index]));
  },
});

export const evmKeys: KeyFamily = {
  address: etherPrivateKeyAddress,
  masterPubKey: ethersPublicKeyPrivateKey,
};
