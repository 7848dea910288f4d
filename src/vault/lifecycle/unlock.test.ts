import { afterAll, afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { TestServer } from '#/foundation/api/testServer';
import { decryptionData, encryptionData, hexString } from '#/foundation/crypto/cipher';
import { passcodeValid } from '#/foundation/services/usePasscode';
import { asTexts, loadData, saveTexts, textName } from '#/foundation/storage/cache';
import { stateStore } from '#/foundation/store/stateStore';
import type { WalletDetail } from '#/foundation/types';
import { readText, storedKeys, writeTexts } from '#/platform/store';
import { spacedAccounts, spacedPhrase } from '../../../test/phrase';
import { storedWallets } from '../core/storedWallets';
import {
  accounts,
  createStack,
  idOf,
  key,
  otherPhrase,
  phrase,
  register,
  reinstall,
  restart,
  startBackend,
  toasts,
  wallet,
} from '../core/testVault';
import { allWallets } from '../core/walletList';
import { switchWallet } from '../useUserWalletAll';
import { vaultAtStart } from '../vaultAtStart';
import { createWallet } from './createWallet';
import { savePasscode } from './savePasscode';
import { updateWalletData } from './unlock';

vi.mock('#/platform/store', { spy: true });
// Skips the one-second pause after the first passcode, which is only visual.
vi.mock('#/foundation/timing/delayCode', async (load) => {
  const real = await load<typeof import('#/foundation/timing/delayCode')>();
  return { ...real, delayCode: (ms = 0) => real.delayCode(ms === 1000 ? 0 : ms) };
});

let server: TestServer;
beforeAll(async () => void (server = await startBackend()));
afterAll(() => server.close());
beforeEach(() => void vi.spyOn(console, 'debug').mockReturnValue());
afterEach(async () => {
  register(server);
  await reinstall();
});

const passcode = '135790';
const recordName = textName('passCodeDetail');
const { langText } = stateStore.getState().lang.langData;
const registrations = () => server.asked.filter(({ path }) => path.includes('/register'));
const sealed = (text: string, under = passcode) => encryptionData(text, under) ?? '';
const listed = () => allWallets().map(({ walletDetail }) => walletDetail);
const asList = (wallets: readonly WalletDetail[]) => wallets.map((walletDetail) => ({ walletDetail }));

async function unlock(passCode = passcode) {
  const { navigation, routes } = createStack();
  const log: string[] = [];
  const alerts: string[] = [];
  const isOpen = await updateWalletData({
    navigation,
    passCode,
    processLog: (line) => log.push(line),
    showSecurityModal: (dots) => alerts.push(dots),
  });
  return { isOpen, routes, log, alerts };
}

/** Sets up two wallets and a passcode, then restarts the app. */
async function used(): Promise<void> {
  await createWallet({ seedPhrase: phrase });
  await savePasscode({ newPasscode: passcode, isNew: true });
  await createWallet({ privateKey: key });
  restart();
  server.asked.length = 0;
}

test.each(['with a network', 'without one'])('the passcode unlocks the stored wallets %s', async (network) => {
  await used();
  const before = await readText('allWallets');
  if (network === 'without one') server.answer(() => ({ after: new Promise(() => {}) }));
  expect(await vaultAtStart()).toBe('locked');

  expect(await unlock('111111')).toMatchObject({ isOpen: false, routes: [], alerts: [] });
  expect(toasts).toEqual([langText.invalid_passcode]);
  expect(listed()).toEqual([]);

  const { isOpen, routes, log } = await unlock();
  expect([isOpen, routes]).toEqual([true, ['appsDashboard']]);
  expect([log.at(0), log.at(-1)]).toEqual([langText.validation_started, langText.validation_successful]);
  expect(listed()[0]).toMatchObject({ ...accounts, id: idOf(accounts.masterPubKey) });
  expect(stateStore.getState().userWallet).toMatchObject({ walletDetail: listed()[1], authToken: 'token0123456' });
  expect(registrations()).toEqual([]);
  expect(await readText('allWallets')).toBe(before);
});

test('an unreadable wallet list stops the unlock and is never overwritten', async () => {
  await used();
  const damaged = (await readText('allWallets'))?.slice(0, 300) ?? '';
  await saveTexts({ allWallets: damaged });
  expect(await unlock()).toMatchObject({ isOpen: false, routes: [], alerts: [] });
  expect(toasts).toContain(langText.something_went_wrong_please);
  expect(stateStore.getState().passcode.passCodeDetail.password).toBeUndefined();
  expect(await readText('allWallets')).toBe(damaged);
});

test.each([
  ['lost', () => null],
  ['cut short', (record: string) => record.slice(0, 60)],
  ['garbled', (record: string) => record.replace(/.$/, '\uFFFD')],
])('a passcode record that was %s is restored from a passcode that decrypts a wallet', async (_how, damage) => {
  await used();
  await saveTexts({ [recordName]: damage((await readText(recordName)) ?? ''), passcodeKind: null });
  expect(await vaultAtStart()).toBe('locked');
  const damaged = await readText(recordName);
  expect((await unlock('111111')).isOpen).toBe(false);
  expect(toasts).toEqual([langText.invalid_passcode]);
  expect(await readText(recordName)).toBe(damaged);
  expect((await unlock()).isOpen).toBe(true);
  expect(await passcodeValid(passcode)).toBe(true);
  expect(await loadData('passcodeKind')).toBe('digits');
  expect(listed()).toHaveLength(2);
});

test('wallets encrypted with another passcode raise the security alert, then unlock with theirs', async () => {
  await used();
  await saveTexts(asTexts({ allWallets: asList([wallet({ phrase: sealed(phrase, '999999') })]) }));
  expect(await unlock('999999')).toMatchObject({ isOpen: false, alerts: [] });
  const { isOpen, alerts, routes } = await unlock();
  expect([isOpen, alerts, routes]).toEqual([false, ['...'], []]);
  expect((await unlock('111111')).isOpen).toBe(false);
  expect((await unlock('999999')).isOpen).toBe(true);
  expect(await passcodeValid('999999')).toBe(true);
});

test('one wallet that can be decrypted is enough to unlock', async () => {
  await used();
  const strange = wallet({ phrase: sealed(phrase, '999999') });

  await saveTexts(
    asTexts({ allWallets: asList([strange, wallet({ id: 2, phrase: sealed(phrase), addressEVM: '0x1' })]) }),
  );
  expect((await unlock()).isOpen).toBe(true);
  expect(toasts).toContain('Wallet Savings Error');
  expect(listed()).toHaveLength(2);
});

test('a wallet without its secret does not block the unlock, and an import restores it', async () => {
  await used();
  await saveTexts(asTexts({ allWallets: asList([wallet({ phrase: '' })]) }));
  expect((await unlock()).isOpen).toBe(true);
  expect(toasts).toContain('Wallet Savings Error');
  await createWallet({ seedPhrase: phrase });
  expect(listed().map((one) => decryptionData(one.phrase, passcode).data)).toEqual([phrase]);
});

test('wallets stored by older versions move into the list, a damaged one unchanged', async () => {
  await used();
  await saveTexts({ allWallets: null });
  const bare = { masterPubKey: '', addressEVM: '', addressBTC: '', addressSolana: '', id: undefined };
  const broken = wallet({ ...bare, phrase: sealed(otherPhrase, '999999'), name: 'Broken' });
  const single = wallet({ ...bare, phrase: '', privateKey: key, isPrivateKey: true, name: 'Key' });
  const older = {
    alWallets: JSON.stringify(asList([wallet({ ...bare, phrase, name: 'Plain' })])),
    [textName('alWallets')]: sealed(JSON.stringify(asList([broken, single])), hexString(passcode)),
    [textName('userWallet')]: sealed(JSON.stringify(wallet({ phrase: sealed(phrase) })), hexString(passcode)),
  };
  await saveTexts(older);

  // The old lists stay until the new one is stored.
  const { writeTexts: write } = await vi.importActual<typeof import('#/platform/store')>('#/platform/store');
  vi.mocked(writeTexts).mockImplementation(async (changes) => {
    if ('allWallets' in changes) throw new Error('full');
    await write(changes);
  });
  expect((await unlock()).isOpen).toBe(false);
  vi.mocked(writeTexts).mockImplementation(write);
  expect(await storedKeys()).toEqual(expect.arrayContaining(Object.keys(older)));

  const { isOpen, log } = await unlock();
  expect(isOpen).toBe(true);
  expect(log).toContain(`${langText.encryption_outdated} ${langText.upgrading_wallet_note}`);
  expect(listed().map(({ name }) => name)).toEqual(['Plain', 'Broken', 'Key']);
  expect(listed()[0]).toMatchObject(accounts);
  expect(listed()[1]?.phrase).toBe(broken.phrase);
  expect(listed()[2]).toMatchObject({ isPrivateKey: 'EVM', addressEVM: '0x19E7E376E7C213B7E7e7e46cc70A5dD086DAff2A' });
  expect(await storedWallets()).toEqual(JSON.parse(JSON.stringify(listed())));
  for (const name of Object.keys(older)) expect(await storedKeys()).not.toContain(name);
});

test('a Bitcoin address that stems from a phrase with a double space stays when missing addresses are added', async () => {
  await used();
  const spaced = wallet({ ...spacedAccounts, addressSolana: '', phrase: sealed(spacedPhrase) });
  await saveTexts(asTexts({ allWallets: asList([spaced]) }));
  await unlock();
  const { addressSolana } = accounts;
  expect(listed()[0]).toMatchObject({ ...spacedAccounts, addressSolana });
});

test('of duplicate wallets, the first that can be decrypted stays', async () => {
  await used();
  const hollow = wallet({ phrase: '', name: 'Hollow' });
  const lost = wallet({ phrase: sealed(phrase, '999999'), name: 'Lost' });
  const good = wallet({ phrase: sealed(phrase), name: 'Good' });
  const account3 = wallet({
    phrase: sealed(phrase),
    name: 'Account 3',
    addressEVM: '0x3',
    addressDerivations: { evm: 3 },
  });
  await saveTexts(
    asTexts({ allWallets: asList([hollow, lost, good, wallet({ phrase: sealed(phrase), name: 'Copy' }), account3]) }),
  );
  await unlock();
  expect(listed().map(({ name }) => name)).toEqual(['Good', 'Account 3']);

  // Both have the same backend id. The chosen account must still be the current one after a restart.
  switchWallet(listed()[1] ?? good);
  restart();
  await unlock();
  expect(stateStore.getState().userWallet.walletDetail?.name).toBe('Account 3');
});

test('after a switch to staging, wallets get its addresses and ids', async () => {
  await used();
  await saveTexts(asTexts({ isStagingKey: true }));
  server.answer(() => ({ status: 502, body: 'Bad Gateway' }));
  expect((await unlock()).isOpen).toBe(true);
  const addresses = { btcMainnet: accounts.addressBTC, btcTestnet: 'tb1q6rz28mcfaxtmd6v789l9rrlrusdprr9pqcpvkl' };
  expect(listed()[0]).toMatchObject({ addressBTC: addresses.btcTestnet, devOnlyAddresses: addresses });
  expect(await loadData('wasStagingKey')).toBe(false);

  restart();
  register(server);
  server.asked.length = 0;
  await unlock();
  await vi.waitFor(async () => expect(await loadData('wasStagingKey')).toBe(true));
  expect(registrations().every(({ path }) => path.startsWith('/staging'))).toBe(true);
  expect(stateStore.getState().userWallet.authToken).toBe('token0123456:staging');
  const registered = await loadData('userRegisterData');
  expect(Object.keys(registered ?? {})).toEqual(['prod', 'staging']);
});

test('the app unlocks without an answer from the backend', async () => {
  await used();
  await saveTexts({ userRegisterData: null });
  server.answer(() => ({ after: new Promise(() => {}) }));
  const { isOpen, log } = await unlock();
  expect(isOpen).toBe(true);
  expect(log).toContain(langText.connection_error);
});
