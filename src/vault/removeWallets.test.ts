/*
 * Runs wallet removal against a test backend, with one store that is filled once and shared by the
 * whole file. The tests depend on their order: the first removes 'Key', the second only asks
 * questions about 'Wallet 1', and the third removes that last wallet and with it all stored data.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { TestServer } from '#/foundation/api/testServer';
import { encryptionData } from '#/foundation/crypto/cipher';
import { setIsOnline } from '#/foundation/services/useIsOnline';
import { saveData } from '#/foundation/storage/cache';
import { stateStore } from '#/foundation/store/stateStore';
import { restartProcess } from '#/platform/restart';
import { clearTexts, storedKeys } from '#/platform/store';
import { createStack, key, phrase, register, startBackend, toasts, wallet } from './core/testVault';
import { allWallets } from './core/walletList';
import { createWallet } from './lifecycle/createWallet';
import { savePasscode } from './lifecycle/savePasscode';
import { deleteAllData, deleteWallet, mayBeRemoved } from './removeWallets';

// With `spy: true` the real storage functions keep running, yet a single call can be made to fail.
vi.mock('#/platform/store', { spy: true });
vi.mock('#/platform/restart', () => ({ restartProcess: vi.fn<typeof restartProcess>(async () => {}) }));

let server: TestServer;
beforeAll(async () => {
  server = await startBackend();
  await createWallet({ seedPhrase: phrase });
  await savePasscode({ newPasscode: '135790', isNew: true });
  await createWallet({ privateKey: key, name: 'Key' });
});
afterAll(() => server.close());
beforeEach(() => void vi.spyOn(console, 'debug').mockReturnValue());

const names = () => allWallets().map(({ walletDetail }) => walletDetail.name);
const remove = async (name: string) => {
  const { navigation, routes } = createStack();
  const found = allWallets().find(({ walletDetail }) => walletDetail.name === name);
  if (found) await deleteWallet(found.walletDetail, navigation);
  return routes;
};

test('a wallet is removed only after the backend accepts it', async () => {
  // The status that counts is the one in the body. With 500 instead of 200, neither the list nor
  // the route changes.
  server.answer(() => ({ body: { status: 500, message: 'No' } }));
  expect(await remove('Key')).toEqual([]);
  expect(toasts).toEqual(['Delete Failed']);
  expect(names()).toEqual(['Wallet 1', 'Key']);
  server.give({});
  expect(await remove('Key')).toEqual(['appsDashboard']);
  expect(names()).toEqual(['Wallet 1']);
  expect(stateStore.getState().userWallet.walletDetail).toBe(allWallets()[0]?.walletDetail);
});

test('a wallet without a backup cannot be removed, unless its secret cannot be decrypted', async () => {
  const [first] = allWallets();
  // This phrase was encrypted under the current passcode and still opens, so without a backup the
  // answer must be false.
  const left = { ...wallet({ id: 9, seedPhraseSecure: false }), phrase: first?.walletDetail.phrase ?? '' };
  expect(await mayBeRemoved(left)).toBe(false);
  expect(await mayBeRemoved(wallet({ phrase: encryptionData(phrase, '000000') }))).toBe(true);
  expect(await mayBeRemoved({ ...left, seedPhraseSecure: true })).toBe(true);
});

test('removing the last wallet deletes all data, but not offline or when the storage fails', async () => {
  // The array still holds the toast of the first test.
  toasts.length = 0;
  await setIsOnline(false);
  await remove('Wallet 1');
  expect(toasts).toEqual(['Delete Failed']);
  await setIsOnline(true);
  // Only the next call rejects, so the later removal clears the real storage.
  vi.mocked(clearTexts).mockRejectedValueOnce(new Error('busy'));
  expect(await deleteAllData()).toBe(false);
  expect(stateStore.getState().passcode.passCodeDetail.password).toBe('135790');
  expect(await saveData('curSelected', 'EUR')).toBe(true);

  register(server);
  // The same refusal that kept 'Key' is enough here, because for the last wallet any status other
  // than undefined goes ahead.
  server.answer(() => ({ body: { status: 500, message: 'No' } }));
  await remove('Wallet 1');
  expect(stateStore.getState().passcode.passCodeDetail.password).toBeUndefined();
  // Nothing can be stored in the two seconds before the restart.
  expect(await saveData('curSelected', 'GBP')).toBe(false);
  expect(await storedKeys()).toEqual([]);
  // The restart comes after about two seconds, longer than the default wait of one. A single call
  // also shows that the failed wipe scheduled none.
  await vi.waitFor(() => expect(restartProcess).toHaveBeenCalledTimes(1), 5000);
});
