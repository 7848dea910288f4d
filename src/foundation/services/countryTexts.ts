import { thirdPartUrls } from '../constants';
import type { GeoCountry } from '../types';

type Country = Partial<GeoCountry> | null | undefined;

export function storeCountryISO(country: Country, lowerCase = false): string {
  const code = country?.isoCode2 ?? '';
  return lowerCase ? code.toLowerCase() : code.toUpperCase();
}

export const storeCountryFlag = (country: Country): { uri: string } => ({
  uri: `${thirdPartUrls.flagsCdn}/w320/${storeCountryISO(country, true)}.png`,
});

export const storeCountryName = (country: Country): string => (country?.name ?? '').toUpperCase();
