/*
 * Runs changes to the wallet list against the real storage module, whose calls are recorded, and
 * compares the list in the state store with what can be read back. Each test starts from an active
 * passcode and two stored wallets, Savings and Travel, and `reinstall` runs after it. The tests
 * cover overlapping changes, partial updates, refused or failed writes, and ids.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { encryptionData } from '#/foundation/crypto/cipher';
import { setUpPasscode } from '#/foundation/services/usePasscode';
import { loadData } from '#/foundation/storage/cache';
import { stateStore } from '#/foundation/store/stateStore';
import { writeTexts } from '#/platform/store';
import { switchWallet, updateUserWalletFull, updateWallets } from '../useUserWalletAll';
import { accounts, phrase, reinstall, wallet } from './testVault';
import { addUserWallets } from './newWallet';
import { allWallets, changeWallets } from './walletList';

// With `spy: true` the real functions still run, so stored data can be read back while single
// writes are counted or made to fail.
vi.mock('#/platform/store', { spy: true });

const sealed = { phrase: encryptionData(phrase, '135790') };
const savings = wallet(sealed);
const travel = wallet({ ...sealed, id: 2, masterPubKey: '02ab', addressEVM: '0xab', name: 'Travel' });
const current = () => stateStore.getState().userWallet;
const names = () => allWallets().map(({ walletDetail }) => walletDetail.name);

beforeEach(async () => {
  vi.spyOn(console, 'debug').mockReturnValue();
  await setUpPasscode({ isActive: true, password: '135790' });
  await changeWallets(() => [{ walletDetail: savings }, { walletDetail: travel }]);
  // Setting up the passcode and the two wallets writes to storage too; clearing the calls lets a
  // test assert that it wrote nothing itself.
  vi.mocked(writeTexts).mockClear();
});
afterEach(reinstall);

test('a wallet created while balances load is not lost when they arrive', async () => {
  const balances = new Map([['Savings', 12]]);
  // Neither promise is awaited here, so the balance update is requested while the new wallet is
  // still being added.
  const created = addUserWallets([wallet({ ...sealed, id: undefined, masterPubKey: '02cd', name: 'New' })], true);
  const loaded = updateWallets(({ name }) => ({ totalBalance: balances.get(name) }));
  expect(await Promise.all([created, loaded])).toEqual([true, true]);
  expect(names()).toEqual(['Savings', 'Travel', 'New']);
  expect(await loadData('allWallets')).toEqual(allWallets());
  expect(allWallets()[0]?.walletDetail.totalBalance).toBe(12);
  // `toBe` compares identity: the current wallet must be the very object in the list, even after a
  // later change replaced that entry.
  expect(current().walletDetail).toBe(allWallets()[2]?.walletDetail);
});

test('an update changes only the given fields of the wallet with that key', async () => {
  switchWallet(travel);
  expect(await updateUserWalletFull(accounts.masterPubKey.toUpperCase(), { name: 'Rainy days', id: 77 })).toBe(true);
  expect(names()).toEqual(['Rainy days', 'Travel']);
  expect(allWallets()[0]?.walletDetail).toEqual({ ...savings, name: 'Rainy days', id: 77 });
  expect(current().walletDetail?.name).toBe('Travel');
  // The current wallet stays current when its id changes.
  await updateUserWalletFull('02ab', { id: 78, phrase: undefined });
  // The `undefined` phrase in the update above must leave the stored secret in place.
  expect(current()).toMatchObject({ currentWalletId: 78, walletDetail: { name: 'Travel', phrase: sealed.phrase } });
  expect(await loadData('currentWalletId')).toBe(78);
  expect(await updateUserWalletFull('02ff', { name: 'Nobody' })).toBe(false);
});

test('a change that could not be stored is not shown, and an update without changes is not stored', async () => {
  vi.mocked(writeTexts).mockRejectedValueOnce(new Error('full'));
  expect(await updateUserWalletFull('02ab', { name: 'Lost' })).toBe(false);
  expect(names()).toEqual(['Savings', 'Travel']);
  // The rejected write counts as a call as well, so it is cleared before the check below.
  vi.mocked(writeTexts).mockClear();
  expect(await updateWallets(({ name }) => ({ name }))).toBe(true);
  expect(writeTexts).not.toHaveBeenCalled();
});

test('an empty list and plain-text secrets are never stored', async () => {
  expect(await changeWallets(() => [])).toBe(false);
  // `wallet()` without `sealed` holds a plain phrase, which `store` refuses because a passcode is
  // set.
  expect(await changeWallets((wallets) => [...wallets, { walletDetail: wallet() }])).toBe(false);
  expect(names()).toHaveLength(2);
  expect(writeTexts).not.toHaveBeenCalled();
});

test('every wallet gets a unique id', async () => {
  // Without an id, `withIds` assigns `newest` plus the list position, so positions 2 and 3 differ
  // even within one millisecond.
  const unregistered = (masterPubKey: string) => wallet({ ...sealed, id: undefined, masterPubKey });
  await addUserWallets([unregistered('02aa'), unregistered('02bb')]);
  const ids = allWallets().map(({ walletDetail }) => walletDetail.id);
  expect(new Set(ids).size).toBe(4);
  expect(ids).not.toContain(undefined);
});
