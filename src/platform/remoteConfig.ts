import { fetchAndActivate, getRemoteConfig } from '@react-native-firebase/remote-config';

/** Fetches the values that the maker can change from afar, unless those at hand are younger than `maxAge` seconds. */
export async function loadRemoteConfig(defaults: Record<string, boolean | string>, maxAge: number): Promise<void> {
  const config = getRemoteConfig();
  config.settings = { ...config.settings, minimumFetchIntervalMillis: maxAge * 1000 };
  config.defaultConfig = defaults;
  await fetchAndActivate(config);
}
