/*
 * Checks which addresses of a wallet still have to be added to a portfolio, given the accounts it
 * already follows. Each case passes its accounts through followedBy and compares what
 * accountsToAdd returns.
 */
import { expect, test } from 'vitest';
import { CoinType } from '#/foundation/enums';
import type { SupportedChain } from '#/foundation/types';
import { accountsToAdd, followedBy } from './newAccounts';

const chain = (chainValueForMob: number, name: string, isEvmChain = true): SupportedChain => ({
  chainValueForMob,
  name,
  isEvmChain,
  icon: '',
  nativeTokenSymbol: '',
});
/**
 * The chain named BNB here is expected as BSC in the result, so the two names must be matched.
 */
const all = [
  chain(CoinType.BITCOIN, 'BITCOIN', false),
  chain(CoinType.SOLANA, 'SOLANA', false),
  chain(CoinType.ETHEREUM, 'ETHEREUM'),
  chain(CoinType.SMARTCHAIN, 'BNB'),
  chain(CoinType.POLYGON, 'POLYGON'),
];
const chains = {
  allChainSupported: all,
  allChainsServer: Object.fromEntries(all.map((one) => [one.chainValueForMob, one])),
};

const wallet = { evm: '0xAbC', btc: 'bc1q', svm: 'So1' };
/**
 * Makes one account for each chain, all with the same address.
 */
const follow = (walletAddress: string, ...blockChains: (number | string)[]) =>
  blockChains.map((blockChain, id) => ({ id, walletAddress, blockChain }));

// In the second case Ethereum, BNB and Bitcoin are already followed, the first two under an
// address in other letter case, which leaves Solana and Polygon. With nothing left the result is
// undefined, not an empty object.
test.each([
  [
    'a new wallet adds all its addresses',
    [],
    { btc: 'bc1q', svm: 'So1', evm: '0xAbC', evmBlockChains: ['ETHEREUM', 'BSC', 'POLYGON'] },
  ],
  [
    'only missing ones are added, whether chains are given by coin type or by name',
    [...follow('0xabc', CoinType.ETHEREUM, 'BNB'), ...follow('bc1q', String(CoinType.BITCOIN))],
    { svm: 'So1', evm: '0xAbC', evmBlockChains: ['POLYGON'] },
  ],
  [
    'nothing is added twice',
    [
      ...follow('0xABC', CoinType.ETHEREUM, CoinType.SMARTCHAIN, CoinType.POLYGON),
      ...follow('bc1q', CoinType.BITCOIN),
      ...follow('So1', 'SOLANA'),
    ],
    undefined,
  ],
])('%s', (_, accounts, added) => expect(accountsToAdd(wallet, all, followedBy(accounts, chains))).toEqual(added));
