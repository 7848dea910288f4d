/*
 * Checks how the endpoint functions translate their arguments and judge replies. The first two
 * tests talk to a local test server, which answers as told and lists the requests in asked; the
 * last replaces fetch to examine the timeout.
 */
import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import { startTestServer } from '#/foundation/api/testServer';
import { getReferralEarningHistory, requestReferralEarningWithdrawal, submitAmbassadorRequest } from './endpoints';

const server = await startTestServer();
afterAll(server.close);
beforeEach(() => {
  vi.spyOn(console, 'debug').mockReturnValue();
  // Emptied before each test because the server is shared, and the tests compare whole lists or
  // counts.
  server.asked.length = 0;
});

const authToken = 'abcdefghijkl';

test('sends a status as the backend spells it', async () => {
  server.give({});
  await getReferralEarningHistory({ authToken, pageNum: 0, pageSize: 15, balanceStatus: 'PENDING_USD_CONVERSION' });
  expect(server.asked.map(({ query }) => query)).toEqual([
    { pageNum: '0', pageSize: '15', balanceStatus: 'PENDING USD CONVERSION', version: '2' },
  ]);
});

test('a withdrawal is granted only if the backend reports success', async () => {
  const ask = () => requestReferralEarningWithdrawal({ authToken, evm: '0xabc' });
  // The reply carries data despite its status of 400, which shows that data alone does not count
  // as success.
  server.answer(() => ({ body: { status: 400, message: 'Too little', data: { minimum: 10 } } }));
  expect(await ask()).toBe(false);
  server.give({ id: 1 });
  expect(await ask()).toBe(true);
  expect(await requestReferralEarningWithdrawal({ authToken })).toBe(false);
  // Three calls but two requests: the one without an address returns before anything is sent.
  expect(server.asked).toHaveLength(2);
});

test('an application has a minute to arrive, as the user would send it again after a timeout', () => {
  // This fetch never settles, so nothing but the timeout can abort its signal.
  const sent = vi.spyOn(globalThis, 'fetch').mockReturnValue(new Promise(() => {}));
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  void submitAmbassadorRequest({ authToken, params: {} });
  vi.advanceTimersByTime(59_999);
  // Read before the real timers return. A request without a signal would give undefined and fail
  // the test too.
  const isOver = sent.mock.lastCall?.[1]?.signal?.aborted;
  vi.useRealTimers();
  sent.mockRestore();
  expect(isOver).toBe(false);
});
