import { getInstallReferrerAsync } from 'expo-application';
import { isIOS } from './device';

/** The app store's install referrer: the link that led to the installation. Android only. */
export const installReferrer = async (): Promise<string | null> => (isIOS ? null : await getInstallReferrerAsync());
