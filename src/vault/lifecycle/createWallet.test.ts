import { toHex } from 'viem';
import { mnemonicToAccount } from 'viem/accounts';
import { afterAll, afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { TestServer } from '#/foundation/api/testServer';
import { decryptionData, encryptionData } from '#/foundation/crypto/cipher';
import { loadData } from '#/foundation/storage/cache';
import { stateStore } from '#/foundation/store/stateStore';
import { writeCredential } from '#/platform/credentials';
import { readText, writeTexts } from '#/platform/store';
import type { WalletSpecs } from '../core/newWallet';
import {
  accounts,
  createStack,
  idOf,
  key,
  otherPhrase,
  phrase,
  register,
  reinstall,
  startBackend,
  toasts,
  wallet,
} from '../core/testVault';
import { allWallets, changeWallets } from '../core/walletList';
import { vaultAtStart } from '../vaultAtStart';
import { createWallet, failureDialog } from './createWallet';
import { savePasscode } from './savePasscode';
import { updateWalletData } from './unlock';

vi.mock('#/platform/store', { spy: true });
// Skips the one-second pause after the first passcode, which is only visual.
vi.mock('#/foundation/timing/delayCode', async (load) => {
  const real = await load<typeof import('#/foundation/timing/delayCode')>();
  return { ...real, delayCode: (ms = 0) => real.delayCode(ms === 1000 ? 0 : ms) };
});
vi.mock('#/platform/credentials', { spy: true });

let server: TestServer;
beforeAll(async () => void (server = await startBackend()));
afterAll(() => server.close());
beforeEach(() => void vi.spyOn(console, 'debug').mockReturnValue());
afterEach(async () => {
  register(server);
  server.asked.length = 0;
  await reinstall();
});

const evmKey = toHex(mnemonicToAccount(phrase).getHdKey().privateKey ?? '');
const names = () => allWallets().map(({ walletDetail }) => walletDetail.name);
const registrations = () => server.asked.filter(({ path }) => path.includes('/register')).map(({ path }) => path);
const { langText } = stateStore.getState().lang.langData;
const words = async (specs: WalletSpecs) =>
  createWallet(specs).then(
    () => undefined,
    (error: unknown) => failureDialog(error, langText),
  );
const unlocked = async () => {
  await createWallet({ seedPhrase: phrase });
  await savePasscode({ newPasscode: '135790', isNew: true });
};

test('on a first run no plain phrase reaches the storage, the log or the backend', async () => {
  expect(await vaultAtStart()).toBe('empty');
  const created = await createWallet({ referralCode: 'abc123' });
  const plain = created?.phrase ?? '';
  expect(plain.split(' ')).toHaveLength(12);
  expect(created).toMatchObject({ name: 'Wallet 1', seedPhraseSecure: false, id: idOf(created?.masterPubKey ?? '') });
  expect(await readText('allWallets')).toBeNull();
  expect(await savePasscode({ newPasscode: '135790', isNew: true })).toBe(true);
  await updateWalletData({
    navigation: createStack().navigation,
    passCode: '135790',
    processLog: () => {},
    showSecurityModal: () => {},
  });

  const twoWords = plain.split(' ').slice(0, 2).join(' ');
  const written = [writeTexts, writeCredential, console.debug].map((sink) =>
    JSON.stringify(vi.mocked(sink).mock.calls),
  );
  for (const text of [...written, JSON.stringify(server.asked)]) {
    expect(text).not.toContain(twoWords);
  }
  expect(written[0]).toContain('allWallets');
  expect(registrations()).toEqual(['/api/user/bulk/register']);
  expect(server.asked.find(({ path }) => path.endsWith('/register'))?.body).toMatchObject({
    userApp: 'ZEMRA',
    referralCode: 'abc123',
    version: 2,
  });
});

test('later wallets are added to the registration, and stored before they are shown', async () => {
  await unlocked();
  const added = await createWallet({ privateKey: key, name: 'Key' });
  expect(registrations()).toEqual(['/api/user/bulk/register', '/api/user/bulk/register/wallet']);
  expect(added).toMatchObject({ isPrivateKey: 'EVM', phrase: '', addressBTC: '', seedPhraseSecure: true });
  expect(decryptionData(added?.privateKey, '135790').data).toBe(key);
  expect(await loadData('allWallets')).toEqual(JSON.parse(JSON.stringify(allWallets())));
  expect(stateStore.getState().userWallet.currentWalletId).toBe(added?.id);

  // The wallet list can't be stored; everything else can.
  const { writeTexts: write } = await vi.importActual<typeof import('#/platform/store')>('#/platform/store');
  vi.mocked(writeTexts).mockImplementation(async (changes) => {
    if ('allWallets' in changes) throw new Error('full');
    await write(changes);
  });
  expect(await words({ seedPhrase: otherPhrase })).toEqual({
    title: 'Setup Failed',
    description: 'Something went wrong. Please try again later.',
  });
  vi.mocked(writeTexts).mockImplementation(write);
  expect(names()).toEqual(['Wallet 1', 'Key']);
});

test('a phrase is not imported twice', async () => {
  // On the first run the user still goes on to set a passcode.
  await createWallet({ seedPhrase: phrase });
  expect(await createWallet({ seedPhrase: phrase })).toMatchObject(accounts);
  await savePasscode({ newPasscode: '135790', isNew: true });
  await createWallet({ seedPhrase: otherPhrase });
  server.asked.length = 0;
  expect(await createWallet({ seedPhrase: phrase, name: 'Again' })).toBeUndefined();
  expect(toasts).toEqual(['Again Wallet Already Imported']);
  expect(names()).toEqual(['Wallet 1', 'Wallet 2']);
  expect(stateStore.getState().userWallet.walletDetail).toMatchObject(accounts);
  expect(registrations()).toEqual([]);
});

test('before the first passcode, an import can be repeated with other addresses, or with the phrase of an imported key', async () => {
  await createWallet({ seedPhrase: otherPhrase });
  await createWallet({ privateKey: evmKey, name: 'Mine' });
  const viaPhrase = await createWallet({ seedPhrase: phrase });
  expect(viaPhrase).toMatchObject({ ...accounts, phrase, privateKey: '', name: 'Mine' });
  // Importing one of its keys changes nothing.
  expect(await createWallet({ privateKey: evmKey })).toEqual(viaPhrase);

  const moved = await createWallet({ seedPhrase: phrase, addressDerivations: { evm: 3 } });
  expect(moved).toMatchObject({ phrase, addressEVM: '0xF3f50213C1d2e255e4B2bAD430F8A38EEF8D718E' });
  expect(names()).toEqual(['Wallet 1', 'Mine']);
  expect(stateStore.getState().userWallet.walletDetail).toEqual(moved);
  expect(server.asked.at(-1)?.body).toMatchObject({ usersWalletsInfo: [{ evm: moved?.addressEVM }] });
});

test('importing a phrase again repairs a wallet whose secret cannot be decrypted', async () => {
  await unlocked();
  await createWallet({ seedPhrase: otherPhrase });
  const lost = wallet({ phrase: encryptionData(phrase, '000000'), name: 'Savings' });
  await changeWallets((all) => all.map((entry, at) => (at === 0 ? { walletDetail: lost } : entry)));
  const restored = await createWallet({ seedPhrase: phrase });
  expect(decryptionData(restored?.phrase, '135790').data).toBe(phrase);
  expect(names()).toEqual(['Savings', 'Wallet 2']);
});

test.each<[string, WalletSpecs]>([
  ['a phrase with a wrong checksum', { seedPhrase: phrase.replace('about', 'abandon') }],
  ['an import whose phrase got lost', { seedPhrase: '' }],
  ['an import whose key got lost', { isPrivateKeySolana: true }],
  ['a key of another kind', { privateKey: key, isPrivateKeyBTC: true }],
])('%s makes no wallet', async (_case, specs) => {
  expect(await words(specs)).toEqual({ title: 'Setup Failed', description: langText.something_went_wrong_please });
  expect(allWallets()).toEqual([]);
  expect(registrations()).toEqual([]);
});

test('no wallet is created when the backend fails', async () => {
  server.answer(() => ({ status: 502, body: 'Bad Gateway' }));
  const dialog = await words({ seedPhrase: phrase });
  expect(dialog?.title).toBe('Setup Failed');
  expect(dialog?.description).toContain(
    `Wallet setup failed\n\n Data used: {"masterPubKey":"${accounts.masterPubKey}"`,
  );
  expect(toasts).toContain(langText.wallet_setup_failed_note);
  expect(allWallets()).toEqual([]);
});
