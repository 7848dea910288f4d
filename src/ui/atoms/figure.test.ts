/*
 * Checks which numbers in Arabic sentences `keepSigns` wraps in isolates, and which texts it must
 * return untouched.
 */
import { expect, test, vi } from 'vitest';
import { keepSigns } from './figure';

// With `isRTL` false, `keepSigns` would return each text as it is. Vitest hoists this mock above
// the imports.
vi.mock('#/foundation/constants', () => ({ isRTL: true }));

test.each([
  ['بدءًا من $10، وبسعر', 'بدءًا من [$10]، وبسعر'],
  ['الرصيد -$1,234.5.', 'الرصيد [-$1,234.5].'],
  ['في 25% من القيمة', 'في [25%] من القيمة'],
  ['القبلة 359°', 'القبلة [359°]'],
  ['الجزء #1 من 2', 'الجزء [#1] من 2'],
  ['حتى 2026-12-23', 'حتى [2026-12-23]'],
  ['آخر مزامنة: 2026-12-23, 9:20', 'آخر مزامنة: [2026-12-23, 9:20]'],
  ['من 5,000-10,000 متابع', 'من [5,000-10,000] متابع'],
  // Isolates would tear these apart, so they stay as they are.
  ['المحفظة 1 - 0x20B7...a6dD4', 'المحفظة 1 - 0x20B7...a6dD4'],
  ['إرسال ETH 0.01', 'إرسال ETH 0.01'],
  ['$10', '$10'],
])('%s', (text, kept) => {
  // Brackets make the invisible isolates legible in the table. Word joiners are dropped, so their
  // places aren't checked here.
  expect(keepSigns(text).replaceAll('\u2066', '[').replaceAll('\u2069', ']').replaceAll('\u2060', '')).toBe(kept);
});
