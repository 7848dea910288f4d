/*
 * Checks how the display currency is chosen, saved and restored when answers come late, fail or
 * can't be read. `start` imports `useCur` anew for each test, since the module itself holds the
 * current currency, the running restore and the order of choices. The test server gives the rates,
 * and the storage is cleared before each test.
 */
import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import { readText } from '#/platform/store';
import { startTestServer, type TestServer } from '../api/testServer';
import { asTexts, loadData, saveTexts } from '../storage/cache';

vi.mock('#/platform/store', { spy: true });

const server: TestServer = await startTestServer();
afterAll(server.close);

/** Serves 0.92 EUR and 0.8 GBP per dollar. The euro's rate waits for `euro`. */
const rates = (euro?: Promise<unknown>) =>
  server.answer(({ body }) => {
    // The request names the wanted currency in its body, so the answer can differ by it and only
    // the euro is held back.
    const isEuro = JSON.stringify(body).includes('EUR');
    const row = isEuro ? { symbol: 'EUR', priceInUsd: 0.92 } : { symbol: 'GBP', priceInUsd: 0.8 };
    return { body: { data: { Fiat: [row] } }, after: isEuro ? euro : undefined };
  });

/** Starts the app anew. */
const start = () => import('./useCur');

beforeEach(async () => {
  vi.spyOn(console, 'debug').mockReturnValue();
  vi.resetModules();
  server.asked.length = 0;
  await saveTexts(asTexts({ curSelected: undefined, curRates: undefined }));
});

test('the last of two choices counts, even if the first is answered later', async () => {
  let euro = () => {};
  rates(new Promise<void>((resolve) => (euro = resolve)));
  const { updateCur, currentCur } = await start();
  const first = updateCur('EUR', true);
  expect(await updateCur('GBP', true)).toEqual({ GBP: 0.8 });
  euro();
  // The overtaken call still returns its rates, but it neither changes the display currency nor
  // saves anything.
  expect(await first).toEqual({ EUR: 0.92 });
  expect(currentCur()).toEqual({ iso: 'GBP', sign: '£', rate: 0.8 });
  // `updateCur` doesn't wait for its save, so the stored choice may appear a little later.
  await vi.waitFor(async () => expect(await loadData('curSelected')).toBe('GBP'), { timeout: 20_000 });
});

test('without a rate, the previous currency stays', async () => {
  const { restoreCur, updateCur, currentCur } = await start();
  await restoreCur();
  server.answer(() => ({ status: 502, body: 'Bad gateway' }));
  expect(await updateCur('EUR', true)).toBeUndefined();
  expect(await updateCur('XXX', true)).toBeUndefined();
  expect(currentCur()).toEqual({ iso: 'USD', sign: '$', rate: 1 });
  expect(await loadData('curSelected')).toBeUndefined();
  // Only EUR was asked for: USD has the fixed rate 1, and XXX is turned down before any request
  // because it isn't a known currency.
  expect(server.asked).toHaveLength(1);
});

test('a saved choice is restored with its last rate, even offline', async () => {
  server.answer(() => ({ status: 502, body: 'Bad gateway' }));
  await saveTexts(asTexts({ curSelected: 'EUR', curRates: { EUR: 0.9 } }));
  const { restoreCur, currentCur } = await start();
  await Promise.all([restoreCur(), restoreCur()]);
  expect(currentCur()).toEqual({ iso: 'EUR', sign: '€', rate: 0.9 });
  // Both calls share one restore. Its request fails, and the next attempt is due only after 5000
  // ms, so one request is counted here.
  expect(server.asked).toHaveLength(1);
});

test("a choice that can't be read isn't overwritten", async () => {
  await saveTexts(asTexts({ curSelected: 'EUR', curRates: { EUR: 0.9 } }));
  vi.mocked(readText).mockRejectedValueOnce(new Error('disk'));
  const { restoreCur, currentCur } = await start();
  await restoreCur();
  // The failed read leads to dollars at rate 1, on the screen only. The stored euro and its rate
  // stay for the next start.
  expect(currentCur().rate).toBe(1);
  expect([await loadData('curSelected'), await loadData('curRates')]).toEqual(['EUR', { EUR: 0.9 }]);
});
