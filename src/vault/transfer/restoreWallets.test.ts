/*
 * Restores and creates backup codes against a test backend, with the app's state store in between.
 * The steps within a test build on each other: a second restore meets the wallets of the first,
 * and a code can be made only once a passcode is saved. The messages for the user are checked
 * together with the results they are made from.
 */
import { afterAll, afterEach, beforeAll, expect, test } from 'vitest';
import type { TestServer } from '#/foundation/api/testServer';
import { encryptionData } from '#/foundation/crypto/cipher';
import { setAllWallets } from '#/foundation/store/sections/wallet';
import { stateStore } from '#/foundation/store/stateStore';
import { readText } from '#/platform/store';
import { accounts, idOf, key, otherPhrase, phrase, register, reinstall, startBackend } from '../core/testVault';
import { allWallets } from '../core/walletList';
import { createWallet } from '../lifecycle/createWallet';
import { savePasscode } from '../lifecycle/savePasscode';
import { createZemraCode } from './createZemraCode';
import { foundNote, restoredNote } from './importNotes';
import type { ZemraCodePayload } from './payload';
import { restoreWallets } from './restoreWallets';
import { openZemraCode } from './zemraCode';

let server: TestServer;
beforeAll(async () => void (server = await startBackend()));
afterAll(() => server.close());
afterEach(async () => {
  register(server);
  // Empties the log in place, so that `registrations` doesn't count the requests of an earlier
  // test.
  server.asked.length = 0;
  await reinstall();
});

const { langText } = stateStore.getState().lang.langData;
const registrations = () => server.asked.filter(({ path }) => path.includes('/register'));
/**
 * Entries 3 and 4 are valid and 5 has no secret. Entry 6 has only eleven words; 7 has twelve, but
 * their checksum is wrong.
 */
const payload: ZemraCodePayload = {
  accId: 4711,
  list: {
    3: { n: 'Savings', v: phrase, dr: { evm: 3, btc: 'p2pkh' } },
    4: { n: 'Old key', v: key, s: 'EVM' },
    5: { n: 'Lost', v: '' },
    6: { n: 'Too short', v: 'word '.repeat(10).concat('word') },
    7: { n: 'No phrase', v: 'abandon '.repeat(11).concat('abandon') },
  },
};

test('on a new phone all valid wallets are restored, and kept in memory until there is a passcode', async () => {
  const restored = await restoreWallets(payload);
  expect(restored).toEqual({ added: 2, failed: 2, empty: 1 });
  // The message adds up the 2 failed entries and the empty one.
  expect(restoredNote(restored, langText)).toBe('Successfully Imported 2 Wallets. Import wallet failed for 3 Wallets');
  expect(allWallets().map(({ walletDetail }) => walletDetail)).toMatchObject([
    {
      name: 'Savings',
      id: idOf(accounts.masterPubKey),
      seedPhraseSecure: true,
      masterPubKey: accounts.masterPubKey,
      addressEVM: '0xF3f50213C1d2e255e4B2bAD430F8A38EEF8D718E',
      addressBTC: '1LqBGSKuX5yYUonjxT5qGfpUsXKYYWeabA',
      addressSolana: accounts.addressSolana,
    },
    { name: 'Old key', addressEVM: '0x19E7E376E7C213B7E7e7e46cc70A5dD086DAff2A', isPrivateKey: 'EVM' },
  ]);
  // The device has no account of its own yet, so it registers with the `accId` of the code. One
  // request covers both wallets.
  expect(registrations().map(({ body }) => body)).toMatchObject([{ userAccountId: 4711, isForUpdate: true }]);
  expect(await readText('allWallets')).toBeNull();

  // Both valid wallets exist by now, so nothing is added. In that case the message leaves out the
  // empty entry: 2, not 3.
  expect(restoredNote(await restoreWallets(payload), langText)).toBe('Import wallet failed for 2 Wallets');
  expect(restoredNote(await restoreWallets({ list: { 3: { n: '', v: phrase } } }), langText)).toBe(
    'No new wallets to import',
  );
  // Without new wallets `restoreWallets` returns before it registers, so the count stays at one.
  expect(registrations()).toHaveLength(1);
});

test('the user is told how many wallets were found and how long it takes', () => {
  // The estimate is half a minute per wallet, rounded: 1.5 becomes 2.
  expect(foundNote({ wallets: 3, contacts: 0 }, langText)).toBe('Found 3 wallets. Importing in ~2 minutes');
  expect(foundNote({ wallets: 2, contacts: 1 }, langText)).toBe(
    'Found 2 wallets and 1 contacts. Importing in ~1 minutes',
  );
});

test('wallets that the backend refuses are not saved', async () => {
  server.answer(() => ({ body: { status: 500, message: 'Busy' } }));
  const restored = await restoreWallets(payload);
  // A refusal is a result, not a rejection. `restoredNote` looks at `isRefused` first, so the 2
  // invalid entries go unmentioned.
  expect(restoredNote(restored, langText)).toBe('Import Failed. Please try again');
  expect(allWallets()).toEqual([]);
});

/** Leaves the wallet encrypted with an earlier passcode. */
const spoil = (name: string) =>
  stateStore.dispatch(
    setAllWallets(
      allWallets().map(({ walletDetail }) => ({
        walletDetail:
          walletDetail.name === name
            ? { ...walletDetail, phrase: encryptionData(phrase, '000000') ?? '' }
            : walletDetail,
      })),
    ),
  );

test('a backup code leaves out wallets that cannot be decrypted; if none can, there is no code', async () => {
  await createWallet({ seedPhrase: phrase, name: 'Savings', addressDerivations: { svm: "m/44'/501'/0'" } });
  await createWallet({ seedPhrase: otherPhrase, name: 'Lost' });
  // There is no passcode yet to open the wallets with, which counts as locked.
  expect(await createZemraCode()).toBeUndefined();
  await savePasscode({ newPasscode: '135790', isNew: true });
  // The wallet is now encrypted with '000000' while the app uses '135790', so `openSecret` finds
  // no valid phrase.
  spoil('Lost');
  const made = await createZemraCode();
  expect(made?.leftOut).toEqual(['Lost']);
  expect(openZemraCode(made?.zemraCode ?? '', { passcode: '135790' })).toMatchObject({
    payload: { accId: 7, contacts: {}, list: { [idOf(accounts.masterPubKey)]: { n: 'Savings', v: phrase } } },
  });
  // Now 2 of 2 wallets are left out, and `createZemraCode` throws instead of returning a code
  // without wallets.
  spoil('Savings');
  await expect(createZemraCode()).rejects.toThrow();
});
