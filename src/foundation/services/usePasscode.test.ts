/*
 * Takes the passcode's record through its life on the real cipher, cache and state store: set up,
 * locked, opened, converted and replaced. `unlocked` shows what the running app holds, and
 * `recordName` gives access to the encrypted text in storage. Single reads or writes are made to
 * fail, to show that an error neither loses the old passcode nor looks like an empty storage.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { readText, writeTexts } from '#/platform/store';
import { toasts } from '../../../test/toasts';
import { decryptionData, hexString } from '../crypto/cipher';
import { asTexts, loadData, saveTexts } from '../storage/cache';
import { stateStore } from '../store/stateStore';
import type { ZemraWalletObj } from '../types';
import { getPasscodeDetail, hasPasscode, passcodeValid, removePasscode, setUpPasscode } from './usePasscode';

vi.mock('#/platform/store', { spy: true });

/**
 * Written out instead of computed, so that a change of the name, which would leave existing
 * records unfound, fails here.
 */
const recordName = '70617373436f646544657461696c';
const unlocked = () => stateStore.getState().passcode.passCodeDetail;

beforeEach(() => void vi.spyOn(console, 'debug').mockReturnValue());
// Locking alone keeps the stored record, and the next test would find it.
afterEach(async () => {
  removePasscode();
  await saveTexts({ [recordName]: null, allWallets: null });
});

test('a passcode opens only its own record', async () => {
  expect(await hasPasscode()).toBe(false);
  expect(await passcodeValid('123456')).toBe(false);
  expect(await setUpPasscode({ isActive: true, password: '123456' })).toBe(true);
  const stored = await readText(recordName);
  // 32 digits of IV, the `~`, and 86 digits for the 43 bytes of the record's JSON.
  expect(stored).toHaveLength(119);
  removePasscode();
  expect(await hasPasscode()).toBe(true);
  expect(await getPasscodeDetail('654321', true)).toBeNull();
  expect(unlocked()).toEqual({});
  expect(await getPasscodeDetail('123456', true)).toEqual({ isActive: true, password: hexString('123456') });
  // The state store has the passcode in plain, while the returned record has it in hex.
  expect(unlocked()).toEqual({ isActive: true, password: '123456' });
  expect(await readText(recordName)).toBe(stored);
  expect(toasts).toEqual([]);
});

test('only the right passcode converts a record of the earliest versions', async () => {
  // Without an IV and `~`, this is the ciphertext alone.
  const legacy = '0cf2b7ea753c891c0d54704a3229c67f74b82a9b360fcaede58921319f420436047c26cd65540d74d6c462';
  await saveTexts({ [recordName]: legacy });
  expect(await passcodeValid('000000')).toBe(false);
  expect(await readText(recordName)).toBe(legacy);
  expect(await passcodeValid('123456')).toBe(true);
  // `getPasscodeDetail` doesn't wait for the converted record to be saved.
  await vi.waitFor(async () => expect(await readText(recordName)).toContain('~'));
  const { data = '' } = decryptionData((await readText(recordName)) ?? '', hexString('123456'));
  expect(JSON.parse(data)).toEqual({ isActive: true, password: hexString('123456') });
});

const addresses = { masterPubKey: 'xpub', addressEVM: '0x1', addressBTC: 'bc1', addressSolana: 'So1' };
const looks = { name: 'Savings', theme: 0, color: null, seedPhraseSecure: true };
/**
 * The phrase tells which passcode the wallets belong to.
 */
const wallets = (phrase: string): ZemraWalletObj[] => [
  { walletDetail: { ...addresses, ...looks, phrase, privateKey: '' } },
];

test('a new passcode and the wallets encrypted with it are stored together or not at all', async () => {
  await setUpPasscode({ password: '111111' }, asTexts({ allWallets: wallets('under 1') }));
  // The record and the wallets go into the same save, so one rejected write must leave both as
  // they were.
  vi.mocked(writeTexts).mockRejectedValueOnce(new Error('full'));
  expect(await setUpPasscode({ password: '222222' }, asTexts({ allWallets: wallets('under 2') }))).toBe(false);
  expect(unlocked()).toEqual({ password: '111111' });
  expect(await passcodeValid('111111')).toBe(true);
  expect(await loadData('allWallets')).toEqual(wallets('under 1'));
  expect(toasts).toEqual(['Passcode Error..']);
  expect(await setUpPasscode({ password: '222222' }, asTexts({ allWallets: wallets('under 2') }))).toBe(true);
  expect(await passcodeValid('222222')).toBe(true);
  expect(await loadData('allWallets')).toEqual(wallets('under 2'));
});

test("a storage that can't be read doesn't count as empty", async () => {
  vi.mocked(readText).mockRejectedValueOnce(new Error('disk'));
  expect(await hasPasscode()).toBe(true);
  vi.mocked(readText).mockRejectedValueOnce(new Error('disk'));
  // Undefined and not null, which would mean a wrong passcode.
  expect(await getPasscodeDetail('123456')).toBeUndefined();
  expect(toasts).toEqual(['Passcode Error.']);
});
