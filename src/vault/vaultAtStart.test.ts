/*
 * Fills the storage as a phone might have it at start and checks which state `vaultAtStart`
 * reports. Where wallets may exist but can't be loaded, the tests also check that no credential
 * was deleted. `reinstall` runs after each test, so every case sets up its own storage.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { encryptionData, hexString } from '#/foundation/crypto/cipher';
import { setUpPasscode } from '#/foundation/services/usePasscode';
import { asTexts, saveTexts, textName } from '#/foundation/storage/cache';
import { deleteCredential } from '#/platform/credentials';
import { readText } from '#/platform/store';
import { everythingStored, phrase, reinstall, restart, wallet } from './core/testVault';
import { allWallets } from './core/walletList';
import { clearLeftovers, vaultAtStart } from './vaultAtStart';

// `spy: true` keeps the real functions, but records their calls and lets one test make `readText`
// fail.
vi.mock('#/platform/store', { spy: true });
vi.mock('#/platform/credentials', { spy: true });

beforeEach(() => {
  vi.spyOn(console, 'debug').mockReturnValue();
  vi.mocked(deleteCredential).mockClear();
});
afterEach(reinstall);

const list = (secret: string) => [{ walletDetail: wallet({ phrase: secret }) }];
const sealed = encryptionData(phrase, '135790') ?? '';

// In none of these cases is there a passcode record, so the result comes from `plainWallets`,
// which returns undefined for encrypted or unreadable lists.
test.each<[string, Record<string, string | null>]>([
  ['encrypted wallets', asTexts({ allWallets: list(sealed) })],
  ['a damaged list', { allWallets: '[{"walletDetail"' }],
  [
    'an older list',
    { [textName('alWallets')]: encryptionData(JSON.stringify(list(sealed)), hexString('135790')) ?? '' },
  ],
])('%s without a passcode record still lock the app', async (_what, stored) => {
  await saveTexts(stored);
  const before = await everythingStored();
  expect(await vaultAtStart()).toBe('locked');
  expect(await everythingStored()).toBe(before);
  expect(deleteCredential).not.toHaveBeenCalled();
});

test('a storage that cannot be read locks the app', async () => {
  vi.mocked(readText).mockRejectedValue(new Error('disk'));
  expect(await vaultAtStart()).toBe('locked');
  // Ends the failure before `reinstall` runs.
  vi.mocked(readText).mockReset();
  expect(deleteCredential).not.toHaveBeenCalled();
});

// The same wallet is in both lists, yet it is loaded once: `withOlder` merges them.
test('unencrypted wallets of an earlier version are loaded, to get a first passcode', async () => {
  await saveTexts(asTexts({ allWallets: list(phrase), alWallets: list(phrase) }));
  expect(await vaultAtStart()).toBe('unprotected');
  expect(allWallets().map(({ walletDetail }) => walletDetail.phrase)).toEqual([phrase]);
});

test('on an empty phone leftovers of an earlier installation are deleted', async () => {
  expect(await vaultAtStart()).toBe('empty');
  await clearLeftovers();
  expect(deleteCredential).toHaveBeenCalledTimes(2);
  // The phone still has no wallets: a passcode record alone is enough to lock the app.
  await setUpPasscode({ password: '135790' });
  restart();
  expect(await vaultAtStart()).toBe('locked');
});
