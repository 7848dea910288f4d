/*
 * Describes the phone and the installed app. The values are read once at start, except the device
 * id and colour scheme, which are asked for on each call.
 */
import {
  applicationId,
  getAndroidId,
  getIosIdForVendorAsync,
  nativeApplicationVersion,
  nativeBuildVersion,
} from 'expo-application';
import { Appearance, Platform } from 'react-native';

export const platformOS: 'ios' | 'android' | 'web' = Platform.OS === 'ios' ? 'ios' : 'android';
export const isIOS = platformOS === 'ios';

/**
 * The library gives null where a value is unknown; callers get an empty string.
 */
export const bundleId = applicationId ?? '';
export const appVersion = nativeApplicationVersion ?? '';
export const buildNumber = nativeBuildVersion ?? '';

/** Stays the same while the app is installed. */
export const deviceId = async (): Promise<string> => (isIOS ? await getIosIdForVendorAsync() : getAndroidId()) ?? '';

export const colorScheme = (): 'dark' | 'light' => (Appearance.getColorScheme() === 'dark' ? 'dark' : 'light');
