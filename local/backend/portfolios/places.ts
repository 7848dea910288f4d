import { base58 } from '@scure/base';
import type { ChainType } from '../../../src/foundation/enums.ts';
import type { FamilyAddresses } from '../../../src/foundation/types.ts';
import { isSame } from '../catalogue.ts';
import type { ListedChain } from '../listedChains.ts';
import type { Account } from './records.ts';

/** Addresses to follow: one for each chain family, or those of whole wallets. */
export interface Followed extends FamilyAddresses {
  /** Chains on which to follow the EVM address; undefined means all. */
  evmBlockChains?: readonly string[];
  walletsInfo?: readonly FamilyAddresses[];
}

const forms: Readonly<Record<ChainType, (address: string) => boolean>> = {
  evm: (address) => /^0x[\da-f]{40}$/i.test(address),
  btc: (address) => /^(bc1|tb1|[123mn])[\da-z]{25,}$/i.test(address),
  svm: (address) => /^[1-9A-HJ-NP-Za-km-z]{32,44}$/.test(address) && base58.decode(address).length === 32,
};

/** The tracker has its own name for BNB's chain. */
const nameOf = ({ name }: ListedChain): string => (name === 'BNB' ? 'BSC' : name);

/** Chains and addresses to follow, without those that are followed already. */
export function placesOf(
  { evmBlockChains, walletsInfo, ...single }: Followed,
  chains: readonly ListedChain[],
  known: readonly Account[],
) {
  const isNamed = (chain: ListedChain) =>
    chain.family !== 'evm' || !evmBlockChains || evmBlockChains.includes(nameOf(chain));
  const wanted = (walletsInfo ?? [single]).flatMap((wallet) =>
    chains.filter(isNamed).flatMap((chain) => {
      const address = wallet[chain.family];
      if (address && !forms[chain.family](address)) throw new Error(`${address} is no address.`);
      return address ? { chain, address } : [];
    }),
  );
  if (wanted.length === 0) throw new Error('Please enter an address.');
  const added = wanted.filter(
    ({ chain, address }) => !known.some((one) => one.chain === chain && isSame(one.address, address)),
  );
  if (added.length === 0) throw new Error('This portfolio has these addresses already.');
  return added;
}
