/*
 * Checks which token pays for a request, using one small token list for two kinds of wallet: one
 * with a free choice and one that holds a single Solana key.
 */
import { expect, test } from 'vitest';
import { CoinType } from '#/foundation/enums';
import type { UserToken } from '#/foundation/types';
import { findKova, isPayable, paymentToken } from './paymentToken';

/**
 * Symbol, chain and the screening flag are what the rules look at. The address is the same for all
 * of these tokens and plays no part.
 */
const token = (id: number, symbol: string, blockChain: number, enabledForScreening = true): UserToken => ({
  id,
  symbol,
  name: symbol,
  address: '0xdead',
  blockChain,
  decimals: 18,
  enabledForScreening,
});
const kova = token(1, 'KOVA', CoinType.SMARTCHAIN);
const dollars = token(2, 'USDT', CoinType.SOLANA);
const ether = token(3, 'ETH', CoinType.ETHEREUM);
const link = token(4, 'LINK', CoinType.ETHEREUM, false);
/**
 * KOVA on Ethereum comes first on purpose: a search by symbol alone would return it instead of the
 * one on SMARTCHAIN.
 */
const tokens = [token(5, 'KOVA', CoinType.ETHEREUM), kova, dollars, ether, link];

test('a request is paid with the chosen token, if the reviewers take it', () => {
  expect(findKova(tokens)).toBe(kova);
  const wallet = {};
  // The selected token is a copy with another balance. `toBe` proves that the list's own object
  // comes back, matched by id.
  expect(paymentToken({ wallet, tokens, selected: { ...ether, bal: '1' } })).toBe(ether);
  expect(paymentToken({ wallet, tokens, selected: link })).toBeUndefined();
  // The token was chosen in another wallet.
  expect(paymentToken({ wallet, tokens: [dollars], selected: ether })).toBeUndefined();
  expect([isPayable(wallet, tokens), isPayable(wallet, [link])]).toEqual([true, false]);
});

test('a wallet with a single Solana key pays in dollars there, whatever is selected elsewhere', () => {
  const wallet = { isPrivateKey: 'SOL' } as const;
  // ETH is in the list and enabled, yet the key type overrules the selection.
  expect(paymentToken({ wallet, tokens, selected: ether })).toBe(dollars);
  expect(paymentToken({ wallet, tokens: [token(6, 'SOL', CoinType.SOLANA)], selected: ether })).toBeUndefined();
  expect(isPayable(wallet, [token(6, 'SOL', CoinType.SOLANA)])).toBe(false);
});
