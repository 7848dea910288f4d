import { getAppSetting } from '../api/endpoints';
import { readSettings } from '../api/records';
import { getAppVersion } from '../phone';
import { settings } from '../settings/settings';
import { asTexts, loadData, saveData, saveTexts } from '../storage/cache';
import { isPhoneOnline } from '../storage/online';
import type { StoredKey } from '../storage/stored';
import { useAppSelector } from '../store/hooks';
import { setLocalSettingRedux, setServerSettingRedux } from '../store/sections/setting';
import { stateStore } from '../store/stateStore';
import type { LocalSettings, ServerSettings } from '../types';
import { setIsOnline } from './useIsOnline';
import { isEnvironmentSwitched, stagingCheck } from './useStagingUpdate';

const held = () => stateStore.getState().setting;

/**
 * Changes some of the device's own settings. Refused until the stored ones have loaded, as a save would overwrite them.
 * Returns true once the change is stored, or at once if `save` is off.
 */
export async function setLocalSettings(patch: Partial<LocalSettings>, save = true): Promise<boolean> {
  if (!held().localSettings.initiated && !patch.initiated) return false;
  const localSettings = { ...held().localSettings, ...patch };
  stateStore.dispatch(setLocalSettingRedux(localSettings));
  return !save || saveData('appLocalSetting', localSettings);
}

/** Whether a payment needs the passcode first: by the user's choice, and always while that isn't loaded. */
export const isTxAuthRequired = ({ initiated, txAuthRequired }: LocalSettings = held().localSettings): boolean =>
  !initiated || Boolean(txAuthRequired);

const isFilled = (record: ServerSettings | undefined): record is ServerSettings =>
  typeof record === 'object' && record !== null && Object.keys(record).length > 0;

/** Retries once, as the storage may be busy for a moment. */
const load = <Key extends StoredKey>(key: Key) => loadData(key).catch(() => loadData(key));

/** Loads the stored settings into the state store. If that fails, the local ones can't be changed. */
async function restoreSettings(): Promise<void> {
  const [local, server, old] = await Promise.all([
    load('appLocalSetting'),
    load('appServerSetting').catch(() => undefined),
    load('appSetting'),
  ]);
  const former = isFilled(old?.server) ? old : undefined;
  const appServerSetting = server ?? former?.server;
  if (appServerSetting) stateStore.dispatch(setServerSettingRedux(readSettings(appServerSetting)));
  const appLocalSetting = { ...(local ?? former?.local), initiated: true };
  await setLocalSettings(appLocalSetting, false);
  if (former) await saveTexts(asTexts({ appLocalSetting, appServerSetting, appSetting: undefined }));
  else if (!local?.initiated) await saveData('appLocalSetting', appLocalSetting);
}

/**
 * Loads all settings at the start. The stored ones apply until the backend has answered, so the start needn't wait for
 * it.
 */
export async function updateAppSettings(): Promise<void> {
  const restored = restoreSettings().catch((error: unknown) => console.debug('The settings could not be read', error));
  const fresh = await getAppSetting(await stagingCheck());
  await restored;
  if (isFilled(fresh) && !isEnvironmentSwitched()) {
    stateStore.dispatch(setServerSettingRedux(readSettings(fresh)));
    void saveData('appServerSetting', fresh);
  }
  if (isFilled(fresh) || !isPhoneOnline()) await setIsOnline(isFilled(fresh));
}

/** Whether the published version is newer than this one. */
export function checkAppVersion(published: ServerSettings | undefined) {
  return {
    update: isOlder(getAppVersion().appVersion, published?.androidVersion),
    androidStoreUrl: published?.androidStoreUrl ?? '',
    iosStoreUrl: published?.iosStoreUrl ?? '',
  };
}

const versionParts = (version: string): number[] => version.split('.').map((part) => Number.parseInt(part, 10) || 0);

/** Missing parts count as 0. */
function isOlder(version: string, than: string | undefined): boolean {
  if (!than) return false;
  const installed = versionParts(version);
  const published = versionParts(than);
  const length = Math.max(installed.length, published.length);
  const difference = Array.from({ length }, (_, at) => (installed[at] ?? 0) - (published[at] ?? 0)).find(Boolean);
  return difference !== undefined && difference < 0;
}

export const setAnalyticsDeviceId = (analyticsDeviceId: string): Promise<boolean> =>
  setLocalSettings({ analyticsDeviceId });

export function useAppSettings() {
  const localSettings = useAppSelector(({ setting }) => setting.localSettings);
  return {
    appSettings: useAppSelector(({ setting }) => setting.serverSettings),
    localSettings,
    analyticsDeviceId: localSettings.analyticsDeviceId,
    updateAppSettings,
    setLocalSettings,
    setAnalyticsDeviceId,
    checkAppVersion,
    THIRD_PARTY_APPS: settings().COMMUNITY_LINKS,
  };
}
