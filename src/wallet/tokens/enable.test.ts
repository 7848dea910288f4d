/*
 * Exercises enabling and disabling of tokens, the catalogue and the token filters against a local
 * world instead of the real backend. One wallet is created for the whole run, and the tests read
 * the results from the shared store through shown and find. Because wallet and store carry over, a
 * test that disables a token has to enable it again. Faults added to the world simulate refusals
 * and lost replies.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { saveData } from '#/foundation/storage/cache';
import { stateStore } from '#/foundation/store/stateStore';
import { createWallet } from '#/vault/lifecycle/createWallet';
import { startWorld, type World } from '../../../local/world';
import { toasts } from '../../../test/toasts';
import { getAssetsAll } from '../balances/catalogue';
import { getAssetsEnabled } from '../balances/loads';
import { enableAllTokens, enableTokens, enableUserToken, tokenChoice } from './enable';
import { readTokenFilters, saveTokenFilters } from './filters';

/**
 * Mixed case on purpose, so that the table below shows which addresses are lowercased and which
 * are kept.
 */
const addresses = { addressEVM: '0xAb', addressBTC: 'bc1QxY', addressSolana: 'HAgK' };

// On chains 60 and 0 both addresses are lowercased: 0xCd becomes 0xcd and bc1QxY becomes bc1qxy.
// On 501 case matters, so 0xCd and HAgK pass unchanged. In the last row the wallet has no address
// for the chain, so there is no request at all.
test.each([
  [60, addresses, { blockChain: 60, tokenAddress: '0xcd', walletAddress: '0xab' }],
  [0, addresses, { blockChain: 0, tokenAddress: '0xcd', walletAddress: 'bc1qxy' }],
  [501, addresses, { blockChain: 501, tokenAddress: '0xCd', walletAddress: 'HAgK' }],
  [501, { ...addresses, addressSolana: '' }, undefined],
])('the backend gets the addresses of token and wallet on chain %i', (blockChain, wallet, expected) =>
  expect(tokenChoice({ address: '0xCd', blockChain }, wallet)).toEqual(expected),
);

let world: World;

// The order matters: the world's URL must be set before the wallet is created, and the wallet must
// exist before its enabled tokens can fill the store.
beforeAll(async () => {
  vi.spyOn(console, 'debug').mockReturnValue();
  world = await startWorld({ evm: [], solana: false, bitcoin: 'memory' });
  process.env.EXPO_PUBLIC_WORLD = world.url;
  await createWallet({});
  await getAssetsEnabled();
});
afterAll(() => world.close());
// A fault without a times limit stays active, so it would otherwise break the next test.
beforeEach(() => world.faults.clear());

const shown = () => stateStore.getState().userToken.userTokenListActive;
const find = (symbol: string, chain: number) =>
  shown().find((token) => token.symbol === symbol && token.blockChain === chain);

test('a disabled token disappears, and can be enabled again by address or by purpose', async () => {
  const token = find('USDT', 60);
  if (!token) throw new Error('No token');
  // Disabling alone doesn't update the store's list; the reload after it does.
  const turnOff = async () => {
    expect(await enableUserToken(token, false)).toBe(true);
    await getAssetsEnabled();
    expect(find('USDT', 60)).toBeUndefined();
  };
  await turnOff();
  // No reload is needed here, since enableTokens loads the enabled tokens itself and returns them.
  const tokens = await enableTokens([{ tokenAddress: token.address, tokenChain: 60 }]);
  expect(tokens).toEqual(shown());
  expect(find('USDT', 60)?.bal).toBe('350');

  await turnOff();
  // Without a flag set to true the function returns before any request, so the token stays hidden.
  // The call with a flag then brings it back.
  await enableAllTokens({});
  expect(find('USDT', 60)).toBeUndefined();
  await enableAllTokens({ isEnabledForKovaStore: true });
  expect(find('USDT', 60)?.bal).toBe('350');
});

test('a refusal is shown, a lost reply is not, and both return false', async () => {
  const token = shown()[0];
  if (!token) throw new Error('No token');
  const path = '/api/user/token';
  // Any status other than 200 counts as a refusal, even 201, and its message becomes the toast.
  world.faults.add({ kind: 'refuse', path, times: 1, body: { status: 201, message: 'No' } });
  expect(await enableUserToken(token, false)).toBe(false);
  expect(toasts).toEqual(['No']);
  // A dropped request has no reply and so no message, which is why the toasts still hold just the
  // first refusal.
  world.faults.add({ kind: 'drop', path });
  expect(await enableUserToken(token, false)).toBe(false);
  // This address isn't among the shown tokens, so a request is needed, and its loss gives
  // undefined.
  expect(await enableTokens([{ tokenAddress: '0x01', tokenChain: 60 }])).toBeUndefined();
  expect(toasts).toEqual(['No']);
  // Tokens that are enabled already need no request.
  expect(await enableTokens([{ tokenSymbol: token.symbol, tokenChain: token.blockChain }])).toEqual(shown());
});

test("the backend's tokens are loaded in pages, and can be limited to one chain", async () => {
  const bitcoin = await getAssetsAll({ blockChainValue: 0 });
  expect(bitcoin?.tokens.map(({ symbol }) => symbol)).toEqual(['BTC']);
  const page = await getAssetsAll({ pageSize: 3, pageNo: 1, isCommodity: false });
  expect(page).toMatchObject({ responseLength: 3, tokens: { length: 3 } });
  // A lost reply gives an empty list here, not undefined.
  world.faults.add({ kind: 'drop' });
  expect(await getAssetsAll({ isCommodity: false })).toEqual({ tokens: [] });
});

// The change puts enabled: true into the store before anything is read. The stored filters are
// then merged beneath it, so small: false comes from storage while the newer enabled wins over the
// stored false. Reading happens once per run, so this works only if nothing has read the filters
// earlier.
test('a filter changed before the stored ones are loaded is merged with them', async () => {
  await saveData('tokenFilters', { small: false, enabled: false });
  await saveTokenFilters({ enabled: true });
  await readTokenFilters();
  expect(stateStore.getState().userToken.tokenFilters).toEqual({ small: false, enabled: true });
});
