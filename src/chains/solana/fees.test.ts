/*
 * Pins both fee calculations to exact integers at a SOL price of 100. The relayed charge and the
 * estimate start from the same `costs`, and each case overrides only the inputs that change its
 * outcome.
 */
import { expect, test } from 'vitest';
import { sol, usdc } from '../../../test/solanaWorld';
import { estimatedFees, lamportsFor, relayCharge } from './fees';

const solPrice = 100;
const costs = { token: usdc, solPrice, platformFee: lamportsFor(0.1, solPrice), rent: 0n };

test('the charge for a relayed payment, in its token', () => {
  expect(costs.platformFee).toBe(1_000_000n);
  // The sum is 5000 + 1,000,000 + 65,000 = 1,070,000 lamports, which is 0.00107 SOL or 0.107 USDC.
  expect(relayCharge(costs, 5000n, 'medium')).toBe(107_000n);
  expect(relayCharge({ ...costs, rent: 2_039_280n }, 5000n, 'high')).toBe(318_428n);
  for (const unpriced of [
    { ...costs, solPrice: 0 },
    { ...costs, token: { ...usdc, price: undefined } },
  ]) {
    // Without both prices lamports can't be converted, so the charge must throw rather than come
    // out as 0.
    expect(() => relayCharge(unpriced, 5000n, 'medium')).toThrow('Gasless transaction failed for USDC');
  }
});

const estimate = {
  ...costs,
  solToken: sol,
  solBalance: 10n ** 9n,
  isRelayed: false,
  relayerFee: lamportsFor(0.2, solPrice),
  messageFees: { low: 5000n, medium: 6000n, high: 9000n },
};

// At the low level a token payment needs 5000 + 45,000 + 1,000,000 lamports. A balance of exactly
// that counts as too little, and the fee moves to the token with `relayerFee` replacing
// `platformFee`: 2,050,000 lamports, or 0.205 USDC.
test.each([
  ['SOL', { token: sol }, ['1005000', '1006000', '1009000'], '0.001005', sol],
  ['a token, with SOL for the fee', {}, ['1050000', '1071000', '1149000'], '0.00105', sol],
  ['a token, and a new account for it', { rent: 2_000_000n }, ['3050000', '3071000', '3149000'], '0.00305', sol],
  ['a token, relayed', { isRelayed: true }, ['205000', '207100', '214900'], '0.205', usdc],
  ['a token, with too little SOL', { solBalance: 1_050_000n }, ['205000', '207100', '214900'], '0.205', usdc],
  [
    'a token without a price',
    { solBalance: 0n, token: { ...usdc, price: 0 } },
    ['1050000', '1071000', '1149000'],
    '0.00105',
    sol,
  ],
])('the fee estimate for %s', (_, change, [low, medium, high], fees, token) => {
  expect(estimatedFees({ ...estimate, ...change })).toEqual({ low, medium, high, feeSVM: { fees, token } });
});
