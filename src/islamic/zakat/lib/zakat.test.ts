/*
 * Checks the zakat rules with round numbers that can be followed by hand: the threshold, the rate
 * of each kind of asset, the totals by type and the conversions between currencies and tokens.
 */
import { expect, test } from 'vitest';
import type { UserToken } from '#/foundation/types';
import { en } from '#/i18n/en';
import { calculateZakat, convert, inToken, zakatAssetsInfo, type ZakatAsset } from './zakat';

const dollar = { iso: 'USD', sign: '$', rate: 1 };
/**
 * Rates are units per dollar: 16,000 rupiah make one dollar.
 */
const rupiah = { iso: 'IDR', sign: 'Rp', rate: 16_000 };
const types = zakatAssetsInfo(en);
const asset = (type: string, value: number, more: Partial<ZakatAsset> = {}): ZakatAsset => ({
  type,
  value,
  cur: dollar,
  sale: false,
  ...more,
});

/** A gram of silver at 1.64 makes the nisab 975.8. */
const due = (...assets: ZakatAsset[]) => calculateZakat({ assets, silverPrice: 1.64, cur: dollar, types }).totalZakat;

// With the nisab at 975.8, that amount gives 975.8 × 0.025 = 24.395. In the third case 10,100
// passes the nisab, but only the 100 is charged: 2.5. Shares give 10,000 × 0.00625 = 62.5.
test.each([
  ['exactly the nisab', [asset(en.stable_coin, 975.8)], 24.395],
  ['a cent less', [asset(en.stable_coin, 975.79)], 0],
  ['exempt assets count towards the nisab', [asset(en.governance_token, 10_000), asset(en.stable_coin, 100)], 2.5],
  ['exempt assets are due in full if bought to trade', [asset(en.governance_token, 10_000, { sale: true })], 250],
  ['shares are due on a quarter', [asset(en.equity_token, 10_000)], 62.5],
  ['shares are due in full if bought to trade', [asset(en.equity_token, 10_000, { sale: true })], 250],
  ['a coin has its own rate', [asset('BITCOIN', 4000, { name: 'CryptoCurrency', zakatRate: 0.025 })], 100],
  ['an asset in another currency', [asset(en.stable_coin, 16_000_000, { cur: rupiah })], 25],
])('%s', (_, assets, expected) => {
  expect(due(...assets)).toBe(expected);
});

test('sums up the zakat by asset type, in the order of the first asset of each type', () => {
  const assets = [asset(en.stable_coin, 1000), asset(en.NFT, 5), asset(en.stable_coin, 3000)];
  expect(calculateZakat({ assets, silverPrice: 1.64, cur: dollar, types }).assetTotalZakat).toEqual([
    { asset: en.stable_coin, zakat: 100 },
    { asset: en.NFT, zakat: 0 },
  ]);
});

// 400,000 / 16,000 is 25. The second rupiah rate differs, yet the same `iso` means that no rate is
// applied.
test('converts between currencies, and leaves an amount in its own currency unchanged', () => {
  expect(convert(400_000, rupiah, dollar)).toBe(25);
  expect(convert(400_000, rupiah, { ...rupiah, rate: 17_000 })).toBe(400_000);
});

// 20 / 3 is 6.666…, cut to 6.66. The rupiah become 25 dollars first, then 12.5 tokens at a price
// of 2. A price of 0 gives "0" instead of a division by zero.
test('converts money to tokens, rounding down', () => {
  const kova = { price: 3, decimals: 2 } as UserToken;
  expect(inToken(20, dollar, kova)).toBe('6.66');
  expect(inToken(400_000, rupiah, { ...kova, price: 2 })).toBe('12.5');
  expect(inToken(20, dollar, { ...kova, price: 0 })).toBe('0');
});
