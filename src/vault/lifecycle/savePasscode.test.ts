import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { decryptionData, encryptionData } from '#/foundation/crypto/cipher';
import { getPasscodeDetail, passcodeValid, removePasscode } from '#/foundation/services/usePasscode';
import { stateStore } from '#/foundation/store/stateStore';
import type { WalletDetail } from '#/foundation/types';
import { readText, storedKeys, writeTexts } from '#/platform/store';
import { storedWallets } from '../core/storedWallets';
import { everythingStored, key, otherPhrase, phrase, reinstall, restart, toasts, wallet } from '../core/testVault';
import { allWallets, changeWallets } from '../core/walletList';
import { updateUserWalletFull } from '../useUserWalletAll';
import { savePasscode } from './savePasscode';

vi.mock('#/platform/store', { spy: true });
vi.mock('#/foundation/timing/delayCode', async (load) => ({
  ...(await load<typeof import('#/foundation/timing/delayCode')>()),
  delayCode: async () => {},
}));

const wallets = [
  wallet(),
  wallet({ id: 2, masterPubKey: '02ab', phrase: otherPhrase, name: 'Travel' }),
  wallet({ id: 3, masterPubKey: '04ab', phrase: '', privateKey: key, isPrivateKey: 'EVM', name: 'Key' }),
];
const secrets = [phrase, otherPhrase, key];
const firstRun = () => changeWallets(() => wallets.map((walletDetail) => ({ walletDetail })));
const opened = (list: readonly WalletDetail[], passcode: string) =>
  list.map((one) => decryptionData(one.phrase || one.privateKey, passcode).data);
const listed = () => allWallets().map(({ walletDetail }) => walletDetail);

beforeEach(() => void vi.spyOn(console, 'debug').mockReturnValue());
afterEach(reinstall);

test('wallets are stored only once there is a passcode, and encrypted with it', async () => {
  expect(await firstRun()).toBe(true);
  expect(await storedWallets()).toEqual([]);
  expect(await savePasscode({ newPasscode: '135790', isNew: true })).toBe(true);
  expect(opened(await storedWallets(), '135790')).toEqual(secrets);
  expect(opened(listed(), '135790')).toEqual(secrets);
  expect(await readText('passcodeKind')).toBe('"digits"');
  const stored = await everythingStored();
  for (const secret of ['abandon', 'winner', key.slice(2)]) expect(stored).not.toContain(secret);
  expect(stateStore.getState().biometric.isBioMetricEnable).toBe(true);
});

test('if the app is killed during a passcode change, one passcode still decrypts all wallets', async () => {
  await firstRun();
  await savePasscode({ newPasscode: '135790', isNew: true });

  // Copies the storage after each write, as a restarted app would find it.
  const { writeTexts: write } = await vi.importActual<typeof import('#/platform/store')>('#/platform/store');
  const copies: Record<string, string | null>[] = [];
  const copy = async () => {
    const names = await storedKeys();
    copies.push(
      Object.fromEntries(await Promise.all(names.map(async (name) => [name, await readText(name)] as const))),
    );
  };
  await copy();
  vi.mocked(writeTexts).mockImplementation(async (changes) => {
    await write(changes);
    await copy();
  });
  expect(await savePasscode({ newPasscode: '246802', isNew: false })).toBe(true);
  vi.mocked(writeTexts).mockImplementation(write);

  const inForce: string[][] = [];
  for (const found of copies) {
    await reinstall();
    await write(found);
    const valid: string[] = [];
    for (const passcode of ['135790', '246802']) {
      if (!(await passcodeValid(passcode))) continue;
      valid.push(passcode);
      expect(opened(await storedWallets(), passcode)).toEqual(secrets);
    }
    inForce.push(valid);
  }
  expect(inForce.at(0)).toEqual(['135790']);
  expect(inForce.at(-1)).toEqual(['246802']);
  expect(inForce.every(({ length }) => length === 1)).toBe(true);
});

test('a failed change keeps the old passcode', async () => {
  await firstRun();
  await savePasscode({ newPasscode: '135790', isNew: true });
  const before = await everythingStored();

  vi.mocked(writeTexts).mockRejectedValueOnce(new Error('full'));
  expect(await savePasscode({ newPasscode: '246802', isNew: false })).toBe(false);

  // One secret that can't be verified stops the change: it may be encrypted with yet another passcode.
  const strange = encryptionData(otherPhrase, '999999') ?? '';
  const good = listed();
  await changeWallets((all) =>
    all.map((entry, at) => (at === 1 ? { walletDetail: wallet({ phrase: strange }) } : entry)),
  );
  toasts.length = 0;
  expect(await savePasscode({ newPasscode: '246802', isNew: false })).toBe(false);
  expect(toasts).toEqual(['Wallet Savings Update Error']);
  await changeWallets(() => good.map((walletDetail) => ({ walletDetail })));

  expect(await everythingStored()).toBe(before);
  expect(stateStore.getState().passcode.passCodeDetail.password).toBe('135790');
  expect(opened(listed(), '135790')).toEqual(secrets);
});

test('new wallets never overwrite locked ones', async () => {
  await firstRun();
  await savePasscode({ newPasscode: '135790', isNew: true });
  restart();
  await firstRun();
  expect(await savePasscode({ newPasscode: '000000', isNew: true })).toBe(false);
  expect(await savePasscode({ newPasscode: '000000', isNew: false })).toBe(false);
  expect(await passcodeValid('135790')).toBe(true);
});

test('the governance login is encrypted again, or dropped if it cannot be decrypted', async () => {
  await firstRun();
  await savePasscode({ newPasscode: '135790', isNew: true });
  const [first = '', second = ''] = listed().map(({ masterPubKey }) => masterPubKey);
  await updateUserWalletFull(first, { vexaToken: encryptionData('eyJ0.eyJ1.c2ln', '135790') });
  await updateUserWalletFull(second, { vexaToken: encryptionData('eyJ0.eyJ1.c2ln', '777777') });
  expect(await savePasscode({ newPasscode: '246802', isNew: false })).toBe(true);
  const [moved, dropped] = await storedWallets();
  expect(decryptionData(moved?.vexaToken, '246802').data).toBe('eyJ0.eyJ1.c2ln');
  expect(dropped?.vexaToken).toBeUndefined();
  removePasscode();
  expect(await getPasscodeDetail('246802', true)).toBeTruthy();
});
