import { shareAsync } from 'expo-sharing';
import { Share } from 'react-native';
import type { LocalFile } from './files';

/** Unavailable: this browser has no share sheet. */
export type ShareResult = 'shared' | 'cancelled' | 'unavailable';

export async function shareText(text: string): Promise<ShareResult> {
  const { action } = await Share.share({ message: text });
  return action === Share.dismissedAction ? 'cancelled' : 'shared';
}

/** Always "shared", as phones don't report whether the user closed the sheet. */
export async function shareFile({ uri, type }: LocalFile): Promise<ShareResult> {
  await shareAsync(uri, { mimeType: type, UTI: type === 'image/png' ? 'public.png' : 'com.adobe.pdf' });
  return 'shared';
}
