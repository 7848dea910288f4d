/*
 * Checks how a wallet's addresses are collected, and how wallets are recognised by master key or
 * address. The tests share one wallet with an EVM and a Bitcoin address but none for Solana, so
 * each result also shows that a missing address is left out.
 */
import { describe, expect, test } from 'vitest';
import type { WalletDetail } from '../types';
import { getAddressArray, getAddresses, isImportDuplicated, matchWallet } from './wallets';

const wallet: WalletDetail = {
  masterPubKey: 'KEY',
  phrase: '',
  privateKey: '',
  addressEVM: '0xAB',
  addressBTC: 'bc1q',
  addressSolana: '',
  seedPhraseSecure: false,
  name: 'Wallet 1',
  theme: 0,
  color: null,
  isSmartWallet: true,
};

test('the backend gets the addresses that a wallet has', () => {
  expect(getAddresses(wallet)).toEqual({ masterPubKey: 'KEY', evm: '0xAB', btc: 'bc1q' });
  expect(getAddresses(null)).toEqual({});
  expect(getAddressArray(wallet).map(({ chainType }) => chainType)).toEqual(['evm', 'btc']);
  expect(getAddressArray(wallet, false)).toEqual([{ walletAddress: '0xAB', chainType: 'evm' }]);
});

test('wallets are matched by their master key, whatever its case', () => {
  const walletsData = [{ id: 1 }, { id: 2, masterPubKey: 'key' }];
  expect(matchWallet({ thisWallet: wallet, walletsData })?.id).toBe(2);
  // Entry 1 has no master key either, but two missing keys must not count as a match.
  expect(matchWallet({ thisWallet: {}, walletsData })).toBeUndefined();
});

describe('an import duplicates a wallet', () => {
  // The third column is the import's `isSmartWallet`. A master key or EVM address matches without
  // it, while a Bitcoin or Solana address counts only if the flag equals the wallet's, which is
  // true here.
  test.each([
    ['with its master key', { masterPubKey: 'key' }, undefined, true],
    ['with its EVM address', { evm: '0xab' }, undefined, true],
    ['with its Bitcoin address, if both are smart wallets', { btc: 'BC1Q' }, true, true],
    ['not if only one is a smart wallet', { btc: 'bc1q' }, false, false],
    ['not if neither has an address', { svm: '' }, true, false],
  ])('%s', (_, addresses, isSmartWallet, doubled) => {
    const found = isImportDuplicated({ addresses, isSmartWallet, allWallets: [{ walletDetail: wallet }] });
    expect(found).toBe(doubled ? wallet : undefined);
  });
});
