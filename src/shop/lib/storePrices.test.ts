/*
 * Checks the price label and the local amounts derived from an item's denomination, for ranges,
 * fixed lists, regional plans and eSIM packages.
 */
import { expect, test } from 'vitest';
import type { KestroDenomination, KestroItem } from '#/foundation/records/store';
import { getKestroPriceWithCurrency, kovaStoreLocalCurrency } from './storePrices';

/**
 * The currency is in lower case to show that labels put it in capitals. `more` is spread last, so
 * a row can clear it and get USD.
 */
const item = (denomination: KestroDenomination, more: Partial<KestroItem> = {}): KestroItem => ({
  id: 1,
  name: 'Card',
  recipientCurrency: 'eur',
  denomination,
  ...more,
});
const plan = (locationName: string, fixedRecipient: number[]) => ({
  locationCode: locationName,
  locationName,
  fixedRecipient,
});
/**
 * The lowest amount is in one plan and the highest in the other, so "EUR 5 - 100" needs both.
 */
const plans = [plan('North', [5, 10, 20]), plan('South', [50, 100])];
const regional = item({ type: 'FIXED', geographicalRechargePlans: plans });

test.each([
  ['EUR 10 - 100', 'PRODUCT', item({ type: 'RANGE', minRecipient: 10, maxRecipient: 100 })],
  ['EUR 25', 'PRODUCT', item({ type: 'FIXED', fixedRecipient: [25] })],
  ['EUR 5 - 100', 'OPERATOR', regional],
  ['EUR ...', 'OPERATOR', item({ type: 'FIXED' })],
  ['USD 1,500', 'OPERATOR', item({ type: 'FIXED', fixedRecipient: [1500] }, { recipientCurrency: undefined })],
] as const)('%s', (text, itemType, priced) => {
  expect(getKestroPriceWithCurrency({ itemType, item: priced })).toBe(text);
});

test("an operator's chosen region has its own amounts; an eSIM has one price", () => {
  // The item has no amounts outside its plans, so 50 and 100 can only come from the selected
  // South.
  const chosen = { ...regional, selectedRegion: plans[1] };
  expect(kovaStoreLocalCurrency({ item: chosen, itemType: 'OPERATOR' })).toMatchObject({
    isFixed: true,
    minValueLocal: 50,
    maxValueLocal: 100,
    localCur: 'EUR',
    isSameCur: false,
    name: 'South',
  });
  expect(getKestroPriceWithCurrency({ itemType: 'ESIM', item: { id: 1, name: 'Europe', price: 4.5 } })).toBe('USD 4.5');
});
