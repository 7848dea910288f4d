import { getInstallReferrerAsync } from 'expo-application';
import { isIOS } from './device';

/** What the app store says about the link that led to the installation; only Android's store does. */
export const installReferrer = async (): Promise<string | null> => (isIOS ? null : await getInstallReferrerAsync());
