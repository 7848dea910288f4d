/** The countries that the backend serves, and the user's own. */
import { detectCountry, getGeoCountries } from '../api/endpoints';
import { timeAdj } from '../format/time';
import { readData, saveData } from '../storage/cache';
import { useAppSelector } from '../store/hooks';
import { stateStore } from '../store/stateStore';
import type { GeoCountry } from '../types';
import { storeCountryISO } from './countryTexts';
import { setCountries, setSelectedCountry } from './useKestro';

const weekMs = 7 * timeAdj.oneDay;

/** The user's country code, detected once. "US" while that fails. */
async function userCountry(): Promise<string> {
  // A country chosen in the shop goes before the detected one. The detected code is used directly
  // only if the choice has no country code.
  const [chosen, detected] = await Promise.all([readData('selectedCountry'), readData('userCountryISO')]);
  if (!chosen?.isoCode2 && detected?.data) return detected.data;
  const code = storeCountryISO(chosen) || (await detectCountry());
  // Only a real code is saved. After a failure the next call tries to detect the country again.
  if (code) void saveData('userCountryISO', { data: code, time: Date.now() });
  return code || 'US';
}

async function loadCountries(authToken?: string | null): Promise<readonly GeoCountry[]> {
  const { kestro, staging } = stateStore.getState();
  // A list in the state store is used as it is; age and environment matter only for the stored
  // one.
  if (kestro.countries.length > 0) return kestro.countries;
  const isStaging = Boolean(staging.isStaging);
  const stored = await readData('zemraCountries');
  const isFresh = stored && stored.time > Date.now() - weekMs && stored.isStaging === isStaging;
  // An empty list here means that nothing new has come, either because the stored list is fresh or
  // because the request gave nothing. The next lines then neither save it nor let it replace the
  // stored one.
  const fetched = isFresh && stored.data.length > 0 ? [] : await getGeoCountries({ authToken, isStaging });
  if (fetched.length > 0) void saveData('zemraCountries', { time: Date.now(), data: fetched, isStaging });
  // An old list is better than none, so the stored one is the fallback however old it is.
  const data = fetched.length > 0 ? fetched : (stored?.data ?? []);
  if (data.length > 0) setCountries(data);
  return data;
}

/** The user's country, which becomes the shop's too. Undefined if the backend doesn't serve it. */
export async function getCountryData(authToken?: string | null): Promise<GeoCountry | undefined> {
  const [code, countries] = await Promise.all([userCountry(), loadCountries(authToken)]);
  // The entry's code goes through `storeCountryISO`, so an entry with "tr" is found by "TR".
  const country = countries.find((entry) => storeCountryISO(entry) === code);
  // Without a match the shop's selected country stays as it was.
  if (!country?.id) return undefined;
  setSelectedCountry(country);
  return country;
}

export const useGeoCountries = () => ({
  countries: useAppSelector(({ kestro }) => kestro.countries),
  getCountryData,
});
