/*
 * Sends one request through createTransakWidgetUrl to a test server and compares the whole query,
 * so an auth token or empty address that slipped into the parameters would fail it.
 */
import { afterAll, expect, test } from 'vitest';
import { startTestServer } from '#/foundation/api/testServer';
import { createTransakWidgetUrl } from './endpoints';

const server = await startTestServer();
afterAll(server.close);

test('an address that the wallet lacks is left out, an amount of 0 is not', async () => {
  server.give({});
  await createTransakWidgetUrl({ authToken: 'abcdefghijkl', evm: '', btc: 'bc1', defaultFiatAmount: 0 });
  expect(server.asked.map(({ query }) => query)).toEqual([{ btc: 'bc1', defaultFiatAmount: '0' }]);
});
