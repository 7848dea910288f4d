/*
 * Checks the backend path of the price lookup against a test server.
 */
import { afterAll, expect, test } from 'vitest';
import { startTestServer } from '#/foundation/api/testServer';
import { getKOVATokenPrice } from './kovaPrice';

const server = await startTestServer();
afterAll(server.close);

test('without a token in the answer there is no price', async () => {
  server.answer(() => ({ body: { status: 200 } }));
  // The empty list forces the request; the missing `data` then gives undefined.
  expect(await getKOVATokenPrice({ authToken: 'abcdefghijkl', userTokenListActive: [] })).toBeUndefined();
});
