/*
 * Covers `authorise()` without any sheet: the tests register themselves as the host, keep the
 * request they are handed in `request`, and answer it directly. They also cover what decides
 * between sensor, digits and social sign-in, namely the stored passcode copy and the social entry
 * in the credential store.
 */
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

// Spying keeps the real behaviour, and lets a single test make one read fail.
vi.mock('#/platform/credentials', { spy: true });

process.env.EXPO_PUBLIC_DEVELOPER = '1';
const sensor = (answer: { success: boolean; error?: string }) =>
  void (globalThis.phoneBiometrics = { biometryType: 'FaceID', answer });

let request: AuthoriseRequest | undefined;
let close: () => void;
/**
 * The request arrives late, because `authorise()` first awaits the social state and the sensor.
 */
const shown = () => vi.waitFor(() => expect(request).toBeDefined(), 10_000).then(() => request);

beforeEach(async () => {
  vi.spyOn(console, 'debug').mockReturnValue();
  // Also receives undefined when a request ends, so `request` is set only while one is open.
  close = onAuthoriseRequest((next) => (request = next));
  await setUpPasscode({ isActive: true, password: '135790' });
  await setLocalSettings({ initiated: true, txAuthRequired: true });
});
afterEach(async () => {
  // Cancels a request that a failed test left open, so that its promise still settles.
  close();
  globalThis.phoneBiometrics = undefined;
  await clearSocial();
  await reinstall();
});

test('a payment waits for the right passcode, unless the user has switched that off', async () => {
  const answer = authorise();
  const asked = await shown();
  expect(asked?.kind).toBe('digits');
  expect(await asked?.enter('111111')).toBe(false);
  // A wrong passcode leaves the same request open for another attempt.
  expect(request).toBe(asked);
  expect(await asked?.enter('135790')).toBe(true);
  // The host is cleared before the promise resolves, so `request` is already undefined here.
  expect([await answer, request]).toEqual([true, undefined]);

  await setLocalSettings({ txAuthRequired: false });
  expect(await authorise()).toBe(true);
  // Until the settings are loaded, it asks.
  await setLocalSettings({ initiated: false });
  const unknown = authorise();
  (await shown())?.cancel();
  expect(await unknown).toBe(false);
});

test('two payments are confirmed one after the other; with nothing to show the sheet, both are refused', async () => {
  // Both start before either is shown; the second has to wait until the first is settled.
  const answers = [authorise(), authorise()];
  const first = await shown();
  first?.cancel();
  // Cancelling cleared `request` synchronously, so a defined value can only be the second request.
  await vi.waitFor(() => expect(request).toBeDefined(), 10_000);
  expect(request).not.toBe(first);
  // Unregistering refuses the open request. With no host left, the last call below is refused at
  // once instead of waiting forever.
  close();
  expect(await Promise.all(answers)).toEqual([false, false]);
  expect(await authorise()).toBe(false);
});

test('biometrics confirm a payment only with a copy of the current passcode', async () => {
  await setBiometricEnabled(true);
  sensor({ success: true });
  expect(await checkBiometricSupport()).toEqual({ face: true, touch: false });
  // The sensor accepts, but there is no stored copy of the passcode to return yet.
  expect(await openBiometric('')).toBeUndefined();
  await savePasscodeForBiometric('135790');
  expect(await openBiometric('')).toBe('135790');
  expect(await authorise()).toBe(true);
  // The app was killed after the passcode changed, before its copy did.
  await savePasscodeForBiometric('246802');
  expect(await openBiometric('')).toBeUndefined();

  sensor({ success: false, error: 'Too many attempts' });
  const answer = authorise();
  // A failed scan does not refuse the payment; it falls back to the passcode request, which is
  // cancelled here.
  (await shown())?.cancel();
  expect(await answer).toBe(false);
  expect(toasts).toContain('Too many attempts. Try again later.');
});

const entryName = hexString(AsyncStorageKey.SocialMediaKey);

test('a stored half of a social passcode alone does not switch the app to social login', async () => {
  const half = await saveFrontPass('twitter');
  expect(half).toMatch(/^[\da-f]{6}$/);
  expect(await readFrontPass()).toBe(half);
  // The service is known from the entry, but the passcode is still the six digits from the setup.
  expect(await socialState()).toEqual({ available: false, service: 'twitter' });
  // Once the passcode contains it, it can't be replaced.
  await setUpPasscode({ isActive: true, password: `${half}0123456789abcdef` });
  expect(await saveFrontPass('apple')).toBeUndefined();
  expect(await readFrontPass()).toBe(half);
});

test('a keychain entry that cannot be read counts as present and is never overwritten', async () => {
  const frontPassEN = encryptionData('abc123', AsyncStorageKey.SocialMediaKey);
  const entry = JSON.stringify({ frontPassEN, service: 'apple' });
  await writeCredential(entryName, { user: entry, password: entry });
  // Earlier versions stored no kind of passcode; there, an entry means social login.
  expect(await socialState()).toEqual({ available: true, service: 'apple' });
  // Fails only the next read, the one inside `saveFrontPass`; the read after it works again and
  // shows the entry unchanged.
  vi.mocked(readCredential).mockRejectedValueOnce(new Error('locked'));
  expect(await saveFrontPass('twitter')).toBeUndefined();
  expect((await readCredential(entryName))?.password).toBe(entry);
});
