/*
 * Gathers the three chain families into two lookup tables, one that derives addresses from a
 * phrase's seed and one that works from a single private key.
 */
import type { BtcAddressType } from '#/foundation/types';
import { btcKeys, btcPaths } from '../bitcoin/paths';
import { evmKeys, evmPaths } from '../evm/paths';
import { svmKeys, svmPaths } from '../solana/paths';
import type { KeyFamily, PathFamily } from './pathFamily';

export const pathFamilies: { evm: PathFamily<number>; btc: PathFamily<BtcAddressType>; svm: PathFamily<string> } = {
  evm: evmPaths(),
  btc: btcPaths,
  svm: svmPaths,
};
export const keyFamilies: Record<'evm' | 'btc' | 'svm', KeyFamily> = { evm: evmKeys, btc: btcKeys, svm: svmKeys };
