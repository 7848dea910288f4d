/*
 * Checks what the balance endpoints send and how they read replies, using a test server that
 * records requests in `asked` and gives the answer set last. The record is emptied before each
 * test, so positions in it count from that test's first request.
 */
import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import { startTestServer } from '#/foundation/api/testServer';
import { switchToken, getAllUserTokensAPI, getUserCustomToken } from './endpoints';

const server = await startTestServer();
afterAll(server.close);
beforeEach(() => {
  vi.spyOn(console, 'debug').mockReturnValue();
  server.asked.length = 0;
});

const authToken = 'abcdefghijkl';
const wallet = { masterPubKey: 'xpub', addressEVM: '0xabc', addressBTC: '', addressSolana: 'So1' };
const addresses = { masterPubKey: 'xpub', evm: '0xabc', svm: 'So1' };

test('requests carry the expected parameters', async () => {
  server.give({});
  await getUserCustomToken({ authToken, walletDetail: wallet, tokenId: 0 });
  await switchToken(authToken, { blockChain: 60, tokenAddress: '0x1', walletAddress: '0xabc' }, false);
  // `tokenId` 0 must arrive as '0', while the undefined chain and search and the empty Bitcoin
  // address are left out. The second query is empty because the PUT carries its parameters in the
  // body.
  expect(server.asked.map(({ query }) => query)).toEqual([
    { version: '2', pageSize: '20', pageNumber: '0', walletInfo: JSON.stringify(addresses), tokenId: '0' },
    {},
  ]);
  expect(server.asked.at(-1)).toMatchObject({ method: 'PUT', path: '/api/user/token/disable', body: { version: 2 } });
});

test('balances: only status 200 counts, and an unregistered device is not taken for a dead server', async () => {
  const ask = () => getAllUserTokensAPI({ authToken, wallets: [wallet] });
  const entry = {
    walletAddresses: { masterPubKey: 'xpub' },
    totalWorthInUsd: 5,
    userEnabledTokens: [],
    userEnabledRWAs: [],
  };
  const data = { allWalletsWorthInUsd: 5, userWalletsTokens: [entry] };
  server.give(data);
  expect(await ask()).toEqual(data);
  server.answer(() => ({ body: { status: 403, message: 'Forbidden resource' } }));
  expect(await ask()).toBe('register');
  // The data is valid here, so only the envelope's status can cause the rejection.
  server.answer(() => ({ body: { status: 201, data } }));
  expect(await ask()).toBeUndefined();
  // An outage must not come out as "register", or it would set off a new registration.
  server.answer(() => ({ status: 502, body: 'Bad gateway' }));
  expect(await ask()).toBeUndefined();
});
