import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { encryptionData, hexString } from '#/foundation/crypto/cipher';
import { AsyncStorageKey } from '#/foundation/constants';
import { setLocalSettings } from '#/foundation/services/useAppSettings';
import { setUpPasscode } from '#/foundation/services/usePasscode';
import { readCredential, writeCredential } from '#/platform/credentials';
import { authorise, onAuthoriseRequest, type AuthoriseRequest } from './authorise';
import { reinstall, toasts } from './core/testVault';
import { checkBiometricSupport, openBiometric, savePasscodeForBiometric, setBiometricEnabled } from './useBioMetric';
import { clearSocial, readFrontPass, saveFrontPass, socialState } from './useSocialLoginData';

vi.mock('#/platform/credentials', { spy: true });

process.env.EXPO_PUBLIC_DEVELOPER = '1';
const sensor = (answer: { success: boolean; error?: string }) =>
  void (globalThis.phoneBiometrics = { biometryType: 'FaceID', answer });

let request: AuthoriseRequest | undefined;
let close: () => void;
const shown = () => vi.waitFor(() => expect(request).toBeDefined(), 10_000).then(() => request);

beforeEach(async () => {
  vi.spyOn(console, 'debug').mockReturnValue();
  close = onAuthoriseRequest((next) => (request = next));
  await setUpPasscode({ isActive: true, password: '135790' });
  await setLocalSettings({ initiated: true, txAuthRequired: true });
});
afterEach(async () => {
  close();
  globalThis.phoneBiometrics = undefined;
  await clearSocial();
  await reinstall();
});

test('a payment waits for the right passcode, for as long as the user wants to be asked', async () => {
  const answer = authorise();
  const asked = await shown();
  expect(asked?.kind).toBe('digits');
  expect(await asked?.enter('111111')).toBe(false);
  expect(request).toBe(asked);
  expect(await asked?.enter('135790')).toBe(true);
  expect([await answer, request]).toEqual([true, undefined]);

  await setLocalSettings({ txAuthRequired: false });
  expect(await authorise()).toBe(true);
  // While the settings are not known, he is asked.
  await setLocalSettings({ initiated: false });
  const unknown = authorise();
  (await shown())?.cancel();
  expect(await unknown).toBe(false);
});

test('two payments are asked for one after the other; without a sheet none goes through', async () => {
  const answers = [authorise(), authorise()];
  const first = await shown();
  first?.cancel();
  await vi.waitFor(() => expect(request).toBeDefined(), 10_000);
  expect(request).not.toBe(first);
  close();
  expect(await Promise.all(answers)).toEqual([false, false]);
  expect(await authorise()).toBe(false);
});

test('a face opens the gate with a copy of the passcode in force, and with no other', async () => {
  await setBiometricEnabled(true);
  sensor({ success: true });
  expect(await checkBiometricSupport()).toEqual({ face: true, touch: false });
  expect(await openBiometric('')).toBeUndefined();
  await savePasscodeForBiometric('135790');
  expect(await openBiometric('')).toBe('135790');
  expect(await authorise()).toBe(true);
  // The app ended between the change of the passcode and that of its copy.
  await savePasscodeForBiometric('246802');
  expect(await openBiometric('')).toBeUndefined();

  sensor({ success: false, error: 'Too many attempts' });
  const answer = authorise();
  (await shown())?.cancel();
  expect(await answer).toBe(false);
  expect(toasts).toContain('Too many attempts. Try again later.');
});

const entryName = hexString(AsyncStorageKey.SocialMediaKey);

test('the half of a social passcode makes no social user before the passcode is changed', async () => {
  const half = await saveFrontPass('twitter');
  expect(half).toMatch(/^[\da-f]{6}$/);
  expect(await readFrontPass()).toBe(half);
  expect(await socialState()).toEqual({ available: false, service: 'twitter' });
  // Once it is part of the passcode, no new one takes its place.
  await setUpPasscode({ isActive: true, password: `${half}0123456789abcdef` });
  expect(await saveFrontPass('apple')).toBeUndefined();
  expect(await readFrontPass()).toBe(half);
});

test('an entry that can not be read is neither taken for none nor written over', async () => {
  const frontPassEN = encryptionData('abc123', AsyncStorageKey.SocialMediaKey);
  const entry = JSON.stringify({ frontPassEN, service: 'apple' });
  await writeCredential(entryName, { user: entry, password: entry });
  // Earlier versions stored no kind of passcode: the entry tells.
  expect(await socialState()).toEqual({ available: true, service: 'apple' });
  vi.mocked(readCredential).mockRejectedValueOnce(new Error('locked'));
  expect(await saveFrontPass('twitter')).toBeUndefined();
  expect((await readCredential(entryName))?.password).toBe(entry);
});
