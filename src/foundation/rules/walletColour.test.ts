/*
 * Checks the contrast ratio against known values, and the random search for a wallet colour with
 * and without a possible result.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { contrast, genWalletColour } from './walletColour';
import { blankWallet } from './wallets';

afterEach(() => vi.restoreAllMocks());

test('the contrast ratio is that of WCAG 2.0', () => {
  expect(contrast('#000000', '#FFFFFF')).toBe(21);
  expect(contrast('#767676', '#FFFFFF')).toBeCloseTo(4.54, 2);
});

test('a new colour has contrast on light and on dark, and no other wallet has it', () => {
  // Rejected in turn: too close to the light background, too close to the dark one, already used
  // in another case. The fourth is free.
  const draws = ['fefefe', '404040', 'c0504d', '3fa34d'];
  // The added half keeps rounding from letting `Math.floor` land one below the wanted number.
  vi.spyOn(Math, 'random').mockImplementation(() => (parseInt(draws.shift() ?? '0', 16) + 0.5) / 0xffffff);
  expect(genWalletColour({ allWallets: [{ walletDetail: { ...blankWallet, color: '#C0504D' } }] })).toBe('#3fa34d');
});

test('gives up when no colour has enough contrast', () => {
  vi.spyOn(console, 'debug').mockReturnValue();
  expect(genWalletColour({ contrastList: ['#000000', '#5a5a5a', '#777777', '#a0a0a0', '#ffffff'] })).toBeNull();
});
