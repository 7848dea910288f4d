import { expect, it } from 'vitest';
import { shortTitle } from './shortTitle';

const img = { uri: 'coin' };
const t1 = 'abcdefghijklmnopqrstuvwxyz1234';

it.each([
  [{ t1, t3: '0123456789', img }, 'abcdefghij...uvwxyz1234'],
  [{ t1, t3: '0123456789', img, t1Large: true }, t1],
  [{ t1, t3: '0123456789', img, heightFlexible: true }, t1],
  [{ t1 }, t1],
  [{ t1: 'Настройки безопасности приложения', img }, 'Настройки безопасности приложения'],
  [{ t1: 'Amount', t3: 'a very long text of forty and more letters' }, '...'],
])('shows %o as %j', (row, title) => {
  expect(shortTitle(row)).toBe(title);
});

it('shortens an address more if the system font is larger', () => {
  const row = { t1: '0x000...b0a7d', t3: '0.08 ETH', label: 'Received', img };
  expect([shortTitle(row), shortTitle(row, 1.3)]).toEqual([row.t1, '0x00...0a7d']);
});
