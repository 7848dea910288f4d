/*
 * Pins how names are replaced sign by sign, stripped of leading dots and cut: 100 emoji become 60
 * whole ones, as characters are counted, not UTF-16 units.
 */
import { expect, it } from 'vitest';
import { safeFileName } from './fileName';

it.each([
  ['transaction', 'transaction'],
  ['KOVA_Order_0x71C...9Fe30', 'KOVA_Order_0x71C...9Fe30'],
  ['Zemra_Wallet_../../x_Address', 'Zemra_Wallet_.._.._x_Address'],
  ['../x', '_x'],
  ['..\\x', '_x'],
  ['.hidden', 'hidden'],
  ['a\u0000b\nc\u202Efdp', 'a_b_c_fdp'],
  ['50%2f/#?', '50_2f___'],
  ['عملة', 'عملة'],
  ['...', 'file'],
  ['', 'file'],
  ['🟡'.repeat(100), '🟡'.repeat(60)],
])('%j becomes %j', (name, safe) => {
  expect(safeFileName(name)).toBe(safe);
});
