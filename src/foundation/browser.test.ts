/*
 * Checks which addresses the browser helpers pass to `openLink`, and that a failed opening is
 * logged instead of thrown. `openLink` is a mock, so nothing is really opened.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { openLink } from '#/platform/links';
import { goToBrowser, goToExplorer, goToSwapStatus } from './browser';

vi.mock('#/platform/links', () => ({ openLink: vi.fn<typeof openLink>(() => Promise.resolve()) }));
const opened = vi.mocked(openLink);
// `void` matters: `mockClear` returns the mock, and Vitest would call a function returned from
// `beforeEach` as cleanup.
beforeEach(() => void opened.mockClear());

test('an empty address and an unknown exchange open nothing', () => {
  goToExplorer('', 1);
  goToBrowser('');
  goToSwapStatus({ swapId: '1', protocol: 'lifi' });
  expect(opened).not.toHaveBeenCalled();
});

test('the page of a swap at its exchange', () => {
  goToSwapStatus({ swapId: 'a&b', protocol: 'change now' });
  goToSwapStatus({ swapId: 'a&b', protocol: 'letsexchange' });
  expect(opened.mock.calls.map(([url]) => url.split('/pages')[1])).toEqual([
    '/changenow/exchange/txs/a%26b',
    '/letsexchange/?transactionId=a%26b',
  ]);
});

test("an address that can't be opened throws no error", async () => {
  const refusal = Promise.reject(new Error('refused'));
  opened.mockReturnValueOnce(refusal);
  const log = vi.spyOn(console, 'debug').mockReturnValue();
  goToBrowser('https://example.test');
  // `goToBrowser` attached its handler to this promise first, so it has already logged when this
  // wait ends.
  await refusal.catch(() => undefined);
  expect(log).toHaveBeenCalledWith('goToBrowser failed to open', expect.any(Error));
});
