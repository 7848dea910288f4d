import { fetchAndActivate, getRemoteConfig } from '@react-native-firebase/remote-config';

/** Loads remote config values (feature flags), unless the cached ones are younger than `maxAge` seconds. */
export async function loadRemoteConfig(defaults: Record<string, boolean | string>, maxAge: number): Promise<void> {
  const config = getRemoteConfig();
  config.settings = { ...config.settings, minimumFetchIntervalMillis: maxAge * 1000 };
  config.defaultConfig = defaults;
  await fetchAndActivate(config);
}
