/*
 * Turns a country, which may be partial or missing, into its code, flag picture and name for
 * display. Missing texts become empty ones.
 */
import { flagPicture } from '../display';
import type { GeoCountry } from '../types';

type Country = Partial<GeoCountry> | null | undefined;

export function storeCountryISO(country: Country, lowerCase = false): string {
  const code = country?.isoCode2 ?? '';
  return lowerCase ? code.toLowerCase() : code.toUpperCase();
}

/**
 * Looks the flag up by the upper-case code.
 */
export const storeCountryFlag = (country: Country): { uri: string } => ({ uri: flagPicture(storeCountryISO(country)) });

export const storeCountryName = (country: Country): string => (country?.name ?? '').toUpperCase();
