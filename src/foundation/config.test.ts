/*
 * Checks the chain lookups of `./config`: ids, symbols, multicall addresses and explorer pages.
 * The tables share one fallback, the smart chain, so a missing coin type gives 56, 97 and BNB.
 * Chain id 0 belongs to Bitcoin, so a truthiness check on ids would break the cases here.
 */
import { expect, test } from 'vitest';
import {
  Configurations,
  getChainId,
  getMultiCallAddress,
  getNativeTokenSymbol,
  getTransactionVisitedUrl,
  NetworkUnits,
} from './config';
import { CoinType } from './enums';

test('enums map names to values, and values to names', () => {
  // As an index, 1e9 becomes the key '1000000000', the same key that `unitNames` gets from the
  // number.
  expect([CoinType[10042221], CoinType.ARBITRUM, NetworkUnits[1e9], NetworkUnits.GWEI]).toEqual([
    'ARBITRUM',
    10042221,
    'GWEI',
    1e9,
  ]);
});

test('production is the default', () => {
  expect(Configurations()).toEqual(Configurations(false));
  expect(Configurations(true).BASE_URL).not.toBe(Configurations().BASE_URL);
});

test.each([
  [CoinType.ETHEREUM, 1, 11155111, 'ETH'],
  [CoinType.BITCOIN, 0, 1801, 'BTC'],
  [CoinType.SOLANA, 101, 103, 'SOL'],
  [CoinType.SMARTCHAIN, 56, 97, 'BNB'],
  [undefined, 56, 97, 'BNB'],
])('coin type %s', (coinType, production, staging, symbol) => {
  expect([getChainId(coinType), getChainId(coinType, true)]).toEqual([production, staging]);
  expect(getNativeTokenSymbol(coinType)).toBe(symbol);
});

test('only EVM chains have a multicall contract', () => {
  expect(getMultiCallAddress('56')).toBe('0x1ee38d535d541c55c9dae27b12edf090c608e6fb');
  // The empty string needs its own case because `Number('')` is 0, which is a real chain id.
  expect([101, undefined, ''].map(getMultiCallAddress)).toEqual([undefined, undefined, undefined]);
});

test.each([
  ['0xab', 1, '/etherscan/tx/0xab'],
  ['0xab', '1', '/etherscan/tx/0xab'],
  ['ab', 0, '/blockcypher/btc/tx/ab'],
  ['ab', 1801, '/blockcypher/btc-testnet/tx/ab'],
  ['ab', 101, '/solscan/tx/ab'],
  ['ab', 103, '/solscan/tx/ab?cluster=devnet'],
  ['../a?b#c', 1, '/etherscan/tx/..%2Fa%3Fb%23c'],
])('the explorer page of %s on chain %s', (hash, chainId, path) => {
  // Cutting at '/explorer' keeps the host out of the comparison, so just the path and query count.
  expect(getTransactionVisitedUrl(hash, chainId).split('/explorer')[1]).toBe(path);
});

test('no explorer page without a hash, a chain or an explorer', () => {
  const pages = [
    getTransactionVisitedUrl('', 1),
    getTransactionVisitedUrl('0xab', undefined),
    getTransactionVisitedUrl('0xab', ''),
    getTransactionVisitedUrl('0xab', 999),
  ];
  // 999 is a well-formed id without an entry in `EXPLORERS`.
  expect(pages).toEqual(['', '', '', '']);
});
