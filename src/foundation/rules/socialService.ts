/*
 * Gives the display name and the logo of a social login provider, looked up by its lower-case key.
 */
import type { ImageSourcePropType } from 'react-native';
import { ImageUri } from '#/assets/pictures';

const names: Readonly<Record<string, string>> = { twitter: 'Twitter', google: 'Google', apple: 'Apple' };

/** The name of a social login's provider. */
export const socialServiceName = (service: string | undefined): string => names[service ?? ''] ?? '';

export function socialServiceLogo(service: string | undefined): ImageSourcePropType {
  if (service === 'twitter') return ImageUri.twitterIcon;
  // Anything but the two keys tested here gets the Apple logo.
  return service === 'google' ? ImageUri.googleIcon : ImageUri.appleIcon;
}
