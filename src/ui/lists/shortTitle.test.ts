/*
 * Checks the titles of rows on two screen widths. An address is one long word, so it loses more of
 * its middle as the amount beside it gets wider, down to three dots alone. Words of a chosen name
 * lose their ends instead, while labels, large titles and rows with a flexible height stay whole.
 */
import { expect, it } from 'vitest';
import { shortTitle } from './shortTitle';

const img = { uri: 'coin' };
/**
 * Its 13 characters are too many for a label. Shortening starts with floor((13 - 4) / 2) = 4
 * characters kept at each end.
 */
const t1 = '0xA1b...6A1b2';
const received = { t1, label: 'Received', img };

it.each([
  [{ ...received, t3: '0.08 ETH' }, 390, t1],
  [{ ...received, t3: '12,346 KOVA' }, 390, t1],
  [{ ...received, t3: '12,346 KOVA' }, 360, '0xA...1b2'],
  [{ ...received, t3: '250,000 KOVA' }, 390, '0xA1...A1b2'],
  [{ ...received, t3: '1,234,567,890 KOVA' }, 360, '...'],
  [{ ...received, t3: '12,346 KOVA', t1Large: true }, 360, t1],
  [{ ...received, t3: '12,346 KOVA', heightFlexible: true }, 360, t1],
  [{ t1: 'abcdefghijklmnopqrstuvwxyz1234', t3: '0123456789', img }, 390, 'abcdefghij...uvwxyz1234'],
  [{ t1: 'Amina Rahman', t1IsName: true, t3: '0.08 ETH', label: 'Received', img, icon: img }, 360, 'Amina Rahman'],
  [{ t1: 'Amina Rahman', t1IsName: true, t3: '12,346 KOVA', label: 'Received', img, icon: img }, 360, 'Am… Rah…'],
  [{ t1: 'Настройки безопасности приложения', img }, 360, 'Настройки безопасности приложения'],
  [{ t1: 'MAGHRIB', t3: '13:59', t4: '2026-12-25', label: 'Di pesawat', img, icon: img }, 360, 'MAGHRIB'],
  [{ t1: 'Amount', t3: 'a very long text of forty and more letters' }, 360, 'Amount'],
])('shows %o on a screen of %i points as %j', (row, width, title) => {
  expect(shortTitle(row, { width })).toBe(title);
});

it('shortens an address more if the system font is larger', () => {
  const row = { ...received, t3: '0.08 ETH' };
  expect([shortTitle(row, { width: 390 }), shortTitle(row, { width: 390, growth: 1.3 })]).toEqual([t1, '0xA...1b2']);
});
