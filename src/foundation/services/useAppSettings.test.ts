/*
 * Checks how the app's settings are loaded, changed, migrated and used. Settings exist in three
 * places: the test server, the text storage and the state store. Each test fills the first two,
 * runs `updateAppSettings` and compares what ends up in the state store and in storage. Before
 * each test all three are reset, because they are shared by the whole file.
 */
import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import { appVersion } from '#/platform/device';
import { readText } from '#/platform/store';
import { startTestServer } from '../api/testServer';
import { asTexts, loadData, saveTexts } from '../storage/cache';
import { setLocalSettingRedux, setServerSettingRedux } from '../store/sections/setting';
import { stateStore } from '../store/stateStore';
import { checkAppVersion, isTxAuthRequired, setLocalSettings, updateAppSettings } from './useAppSettings';

// Keeps the real storage but lets `failReads` replace `readText` later.
vi.mock('#/platform/store', { spy: true });

const server = await startTestServer();
afterAll(server.close);

const held = () => stateStore.getState().setting;
/**
 * The backend gives `fresh` and the storage holds `saved`, so the version in a result tells where
 * it came from.
 */
const fresh = { androidVersion: '9.9.9' };
const saved = { androidVersion: '1.0.0' };

beforeEach(async () => {
  vi.spyOn(console, 'debug').mockReturnValue();
  server.give({ zemraInfo: fresh });
  // Also removes `initiated`, so each test starts as if nothing had loaded yet.
  stateStore.dispatch(setLocalSettingRedux({}));
  stateStore.dispatch(setServerSettingRedux({}));
  await saveTexts(asTexts({ appSetting: undefined, appLocalSetting: undefined, appServerSetting: undefined }));
});

test("first start: until the settings have loaded, they can't change, and payments ask for the passcode", async () => {
  expect(isTxAuthRequired()).toBe(true);
  // The change is refused, not queued: the code is absent from the settings after the update
  // below.
  expect(await setLocalSettings({ referredByCode: 'lost' })).toBe(false);
  await updateAppSettings();
  expect(held()).toEqual({ localSettings: { initiated: true }, serverSettings: fresh });
  expect(isTxAuthRequired()).toBe(false);
  // Two changes at once must both survive. If each were saved from the same earlier copy, the
  // later write would drop the other one.
  await Promise.all([setLocalSettings({ txAuthRequired: true }), setLocalSettings({ referredByCode: 'kept' })]);
  expect(isTxAuthRequired()).toBe(true);
  expect(await loadData('appLocalSetting')).toEqual({ initiated: true, txAuthRequired: true, referredByCode: 'kept' });
  expect(await loadData('appServerSetting')).toEqual(fresh);
});

test('the stored settings apply while the backend is slow, and when it has none', async () => {
  await saveTexts(asTexts({ appLocalSetting: { initiated: true, txAuthRequired: true }, appServerSetting: saved }));
  // Holds the server's answer back until the test calls `answer`, so the state while the request
  // is pending can be checked.
  let answer = () => {};
  const answered = new Promise<void>((resolve) => (answer = resolve));
  server.answer(() => ({ body: { status: 200, data: { zemraInfo: {} } }, after: answered }));
  const update = updateAppSettings();
  await vi.waitFor(() => expect(held().localSettings.txAuthRequired).toBe(true));
  expect(held().serverSettings).toEqual(saved);
  answer();
  await update;
  // The answer held no settings, and must not wipe the stored ones.
  expect(held().serverSettings).toEqual(saved);
  expect(stateStore.getState().isonline.isOnlineObj.isOnline).toBe(false);
});

test('a version that is a number instead of a text locks nobody out, fresh or stored', async () => {
  // The first round gets the number from the backend. The second gets no settings, so it has to
  // use what the first round stored.
  for (const zemraInfo of [{ androidVersion: 2, screeningConfig: {} }, undefined]) {
    server.give({ zemraInfo });
    // Without this, the second round could pass on settings left in the state store.
    stateStore.dispatch(setServerSettingRedux({}));
    await updateAppSettings();
    expect(held().serverSettings).toMatchObject({ androidVersion: '2', screeningConfig: { walletAddresses: [] } });
    // Version 2 is above the mocked 1.10.0, so an update is offered, and the comparison copes with
    // a version that came as a number.
    expect(checkAppVersion(held().serverSettings).update).toBe(true);
  }
});

/**
 * The unspied module. Calling the spied `readText` from its own replacement would recurse without
 * end.
 */
const real = await vi.importActual<typeof import('#/platform/store')>('#/platform/store');

/** Lets the next reads of the local settings fail. */
const failReads = (count: number): void => {
  // Only reads of the local settings use up the count; other keys are read normally. Once the
  // count is spent, the local settings can be read again.
  vi.mocked(readText).mockImplementation(async (key) => {
    if (key === 'appLocalSetting' && count-- > 0) throw new Error('disk');
    return real.readText(key);
  });
};

test("settings that can't be read are neither replaced nor changed", async () => {
  const appLocalSetting = { initiated: true, txAuthRequired: true };
  await saveTexts(asTexts({ appLocalSetting }));
  // Two failures keep the local settings from loading, while the single failure further down is
  // overcome within one update.
  failReads(2);
  await updateAppSettings();
  // `initiated` stays missing, so the passcode is still required and changes are refused. The
  // server settings load all the same.
  expect(held()).toEqual({ localSettings: {}, serverSettings: fresh });
  expect(isTxAuthRequired()).toBe(true);
  expect(await setLocalSettings({ txAuthRequired: false })).toBe(false);
  // The stored record must survive: defaults written over it would switch off the user's passcode
  // for payments.
  expect(await loadData('appLocalSetting')).toEqual(appLocalSetting);
  failReads(1);
  await updateAppSettings();
  expect(held().localSettings).toEqual(appLocalSetting);
});

test('both parts of the old format are migrated', async () => {
  // With the backend failing, the server settings can come only from the old record.
  server.answer(() => ({ status: 502, body: 'Bad gateway' }));
  await saveTexts(asTexts({ appSetting: { server: saved, local: { txAuthRequired: true } } }));
  await updateAppSettings();
  expect(held()).toEqual({ localSettings: { txAuthRequired: true, initiated: true }, serverSettings: saved });
  // The old record is gone once its two parts are stored under their own keys.
  expect(await loadData('appSetting')).toBeUndefined();
  expect(await loadData('appLocalSetting')).toEqual({ txAuthRequired: true, initiated: true });
  expect(await loadData('appServerSetting')).toEqual(saved);
});

// Vitest hoists this call to the top, so the version applies to the whole file. The device
// module's other exports stay real.
vi.mock('#/platform/device', async (original) => ({ ...(await original()), appVersion: '1.10.0' }));

// Parts are compared as numbers: as text, 1.9.9 would come after 1.10.0. A missing last part
// counts as 0, so 1.10 equals 1.10.0, and without a published version no update is due.
test.each([
  ['1.9.9', false],
  ['1.10.0', false],
  ['1.10', false],
  ['1.10.1', true],
  ['2.0.0', true],
  [undefined, false],
])(`version ${appVersion} when %s is published`, (androidVersion, update) => {
  // A store link that the settings lack becomes an empty text.
  expect(checkAppVersion({ androidVersion, iosStoreUrl: 'https://x' })).toEqual({
    update,
    androidStoreUrl: '',
    iosStoreUrl: 'https://x',
  });
});
