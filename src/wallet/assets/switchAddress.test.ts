import { afterAll, afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { TestServer } from '#/foundation/api/testServer';
import { addActiveUserTokens, areTokensLoaded } from '#/foundation/services/useUserToken';
import { loadData } from '#/foundation/storage/cache';
import { stateStore } from '#/foundation/store/stateStore';
import type { WalletDetail } from '#/foundation/types';
import { addUserWallets } from '#/vault/core/newWallet';
import { storedWallets } from '#/vault/core/storedWallets';
import { accounts, idOf, phrase, register, reinstall, startBackend, wallet } from '#/vault/core/testVault';
import { allWallets } from '#/vault/core/walletList';
import { createWallet } from '#/vault/lifecycle/createWallet';
import { loadWallets } from '#/vault/lifecycle/loadWallets';
import { savePasscode } from '#/vault/lifecycle/savePasscode';
import { restoreBalances, storeBalances } from '../balances/restore';
import { changeWallet } from './changeWallet';
import { switchAddress } from './switchAddress';

// Skips the one-second pause after the first passcode, which is only visual.
vi.mock('#/foundation/timing/delayCode', async (load) => {
  const real = await load<typeof import('#/foundation/timing/delayCode')>();
  return { ...real, delayCode: (ms = 0) => real.delayCode(ms === 1000 ? 0 : ms) };
});

const passcode = '135790';
/** Another wallet of the same phrase. */
const third = {
  name: 'Third',
  addressEVM: '0xF3f50213C1d2e255e4B2bAD430F8A38EEF8D718E',
  addressDerivations: { evm: 3 },
};

let server: TestServer;
beforeAll(async () => void (server = await startBackend()));
afterAll(() => server.close());
beforeEach(async () => {
  vi.spyOn(console, 'debug').mockReturnValue();
  register(server);
  await createWallet({ seedPhrase: phrase });
  await savePasscode({ newPasscode: passcode, isNew: true });
  await addUserWallets([wallet({ ...third, id: 3 })]);
  server.asked.length = 0;
});
afterEach(reinstall);

const listed = () => allWallets().map(({ walletDetail }) => walletDetail);
function current(): WalletDetail {
  const { walletDetail } = stateStore.getState().userWallet;
  if (!walletDetail) throw new Error('No wallet');
  return walletDetail;
}
const legacy = '1LqBGSKuX5yYUonjxT5qGfpUsXKYYWeabA';

test.each([
  ['evm', 1, { addressEVM: '0x6Fac4D18c912343BF86fa7049364Dd4E424Ab9C0' }],
  ['btc', 'p2pkh', { addressBTC: legacy }],
  ['svm', "m/44'/501'/1'/0'", { addressSolana: 'Hh8QwFUA6MtVu1qAoq12ucvFHNwCcVTV7hpWjeY1Hztb' }],
] as const)('switching the %s address changes no other address and no other wallet', async (chainType, path, moved) => {
  const before = current();
  expect(await switchAddress({ wallet: before, chainType, path })).toBe(true);
  expect(current()).toEqual({ ...before, ...moved, addressDerivations: { [chainType]: path } });
  expect(listed()).toEqual([current(), expect.objectContaining(third)]);
  expect(await storedWallets()).toEqual(JSON.parse(JSON.stringify(listed())));
  expect(server.asked.at(-1)?.body).toMatchObject({
    usersWalletsInfo: [{ masterPubKey: accounts.masterPubKey, [chainType]: Object.values(moved)[0] }],
  });
});

test.each([
  ['refuses', { status: 500, body: { status: 500, message: 'No' } }],
  ['does not confirm the wallet', { body: { status: 200, data: { user: { userWalletId: [] } } } }],
])('the old address stays when the backend %s', async (_, reply) => {
  server.answer(() => reply);
  const before = listed();
  expect(await switchAddress({ wallet: current(), chainType: 'evm', path: 1 })).toBe(false);
  expect(listed()).toEqual(before);
});

test("after a switch the old address's balance is gone, even before the new one is loaded", async () => {
  await changeWallet(current(), { totalBalance: 100 });
  addActiveUserTokens(
    [{ id: 1, symbol: 'BTC', name: 'Bitcoin', address: '', blockChain: 0, decimals: 8 }],
    current().id,
  );
  await storeBalances();
  await switchAddress({ wallet: current(), chainType: 'btc', path: 'p2pkh' });
  await restoreBalances();
  expect(areTokensLoaded(stateStore.getState())).toBe(false);
  expect(current().totalBalance).toBeUndefined();
  expect(await loadData('allWalletsData')).toEqual({ userWalletsTokens: [] });
});

test('a new id from the backend is stored with the address', async () => {
  const { masterPubKey } = accounts;
  const id = idOf(masterPubKey) + 500;
  server.answer(() => ({ body: { status: 200, data: { user: { userWalletId: [{ id, masterPubKey }] } } } }));
  expect(await switchAddress({ wallet: current(), chainType: 'btc', path: 'p2pkh' })).toBe(true);
  expect(current()).toMatchObject({ id, addressBTC: legacy });
  expect(stateStore.getState().userWallet.currentWalletId).toBe(id);
});

test('the chosen type of Bitcoin address survives a switch to staging and back', async () => {
  const change = (isStaging: boolean) =>
    loadWallets({ passCode: passcode, isStaging, isSwitched: true, currentId: current().id, log: () => {} });
  await change(false);
  await switchAddress({ wallet: current(), chainType: 'btc', path: 'p2pkh' });
  await change(true);
  expect(current().addressBTC).toMatch(/^[mn]/);
  await change(false);
  expect(current().addressBTC).toBe(legacy);
});
