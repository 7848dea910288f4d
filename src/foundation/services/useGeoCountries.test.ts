/*
 * Checks how the user's country is found and when the list of countries is fetched, kept or
 * replaced. The modules are loaded once for all tests, so `beforeEach` empties both the state
 * store and the stored entries; a list left in the state store would end the loading before
 * storage or server are reached. `answer` sets what the server returns for the two kinds of
 * request, and the number of requests shows whether a stored value was used.
 */
import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import { startTestServer } from '../api/testServer';
import { asTexts, loadData, saveTexts } from '../storage/cache';
import { setCountriesRedux, setKestroSelectedCountry } from '../store/sections/kestro';
import { stateStore } from '../store/stateStore';
import { getCountryData } from './useGeoCountries';

const server = await startTestServer();
afterAll(server.close);

const country = (id: number, name: string, isoCode2: string) => ({
  id,
  name,
  isoCode2,
  phoneCode: '',
  currencySymbol: '',
});
/**
 * The lower-case code is deliberate in these tests: it must match the detected country, and "TR"
 * is what gets stored.
 */
const turkey = country(2, 'Turkey', 'tr');
const states = country(1, 'United States', 'US');
const oman = country(3, 'Oman', 'OM');
const offline = { status: 502, body: 'Bad gateway' };
const day = 24 * 60 * 60 * 1000;

/**
 * Whatever is left out fails with a 502, so `answer({})` is a phone without a network.
 */
const answer = ({ countries, code }: { countries?: object[]; code?: string }) =>
  server.answer(({ path }) => {
    if (path.endsWith('/ipgeo')) return code ? { body: { country_code2: code } } : offline;
    return countries ? { body: { status: 200, data: { countries } } } : offline;
  });

beforeEach(async () => {
  vi.spyOn(console, 'debug').mockReturnValue();
  server.asked.length = 0;
  stateStore.dispatch(setCountriesRedux([]));
  stateStore.dispatch(setKestroSelectedCountry({}));
  await saveTexts(asTexts({ userCountryISO: undefined, zemraCountries: undefined }));
});

const names = () => stateStore.getState().kestro.countries.map(({ name }) => name);

test("the user's country is detected once, and becomes the shop's", async () => {
  answer({ countries: [states, turkey], code: 'tr' });
  expect(await getCountryData()).toEqual(turkey);
  expect(stateStore.getState().kestro.selectedCountry).toEqual(turkey);
  expect(names()).toEqual(['Turkey', 'United States']);
  await vi.waitFor(async () => expect(await loadData('userCountryISO')).toMatchObject({ data: 'TR' }));
  // From here on both requests would fail. The second call succeeds because the list is in the
  // state store and the code in storage, so the count stays at one request for each.
  answer({});
  expect(await getCountryData()).toEqual(turkey);
  expect(server.asked).toHaveLength(2);
});

test("without a network there is no country, and the default isn't saved", async () => {
  answer({});
  expect(await getCountryData()).toBeUndefined();
  // The "US" that stands in for a failed detection must not be stored, or it would pass for a
  // detected country later.
  expect(await loadData('userCountryISO')).toBeUndefined();
});

// The limit is 7 days, so 6 counts as fresh and 8 as old. A list from the other environment is
// fetched anew even after 1 day, and an old one still serves if the fetch fails.
test.each([
  { name: 'a fresh list', age: 6, isStaging: false, fetched: [oman], shown: ['United States'], requests: 0 },
  { name: 'an old list', age: 8, isStaging: false, fetched: [oman], shown: ['Oman'], requests: 1 },
  { name: "the other environment's list", age: 1, isStaging: true, fetched: [oman], shown: ['Oman'], requests: 1 },
  { name: 'an old list without a new one', age: 8, isStaging: false, shown: ['United States'], requests: 1 },
])('$name', async ({ age, isStaging, fetched, shown, requests }) => {
  const zemraCountries = { time: Date.now() - age * day, data: [states], isStaging };
  // The stored country code prevents a detection, whatever its time, so `requests` counts requests
  // for the list alone.
  await saveTexts(asTexts({ zemraCountries, userCountryISO: { data: 'US', time: 1 } }));
  answer({ countries: fetched });
  await getCountryData();
  expect(names()).toEqual(shown);
  expect(server.asked).toHaveLength(requests);
});
