import { expect, test, vi } from 'vitest';
import { loadData } from '#/foundation/storage/cache';
import { readText } from '#/platform/store';
import { rememberSent, withSent } from './sentPayments';
import { payment } from './testRecord';

vi.mock('#/platform/store', { spy: true });

const at = (hour: number, txHash: string) => payment({ txHash, createdAt: new Date(2026, 11, 22, hour).toISOString() });
const listed = [at(15, 'c'), at(12, 'b')];

test.each([
  { name: 'the newest', sent: [at(16, 'new')], expected: 'new c b' },
  { name: 'between others', sent: [at(13, 'new')], expected: 'c new b' },
  { name: 'before all others', sent: [at(9, 'new')], expected: 'c b new' },
  { name: 'listed by now', sent: [at(13, 'B')], expected: 'c b' },
])('a payment that was just made: $name', ({ sent, expected }) => {
  expect(
    withSent(listed, sent)
      .map(({ txHash }) => txHash)
      .join(' '),
  ).toBe(expected);
});

test('a store that fails once keeps the payments of later', async () => {
  vi.mocked(readText).mockRejectedValueOnce(new Error('disk'));
  rememberSent(at(12, 'first'));
  await vi.waitFor(() => expect(readText).toHaveBeenCalled(), 20_000);
  await vi.waitFor(async () => {
    rememberSent(at(13, 'second'));
    expect((await loadData('sentPayments'))?.records).toHaveLength(2);
  }, 20_000);
});
