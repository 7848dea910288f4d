/*
 * Offers a text or a file to the Web Share API; the shared helper turns the outcome into a result.
 */
import type { LocalFile } from './files';
import type { ShareResult } from './share';

async function share(data: ShareData): Promise<ShareResult> {
  if (!('share' in navigator) || !navigator.canShare(data)) return 'unavailable';
  try {
    await navigator.share(data);
    return 'shared';
  } catch (error) {
    // Closing the share sheet rejects with AbortError, which counts as an answer; other errors
    // reach the caller.
    if (error instanceof DOMException && error.name === 'AbortError') return 'cancelled';
    throw error;
  }
}

export const shareText = (text: string): Promise<ShareResult> => share({ text });

export async function shareFile({ uri, name, type }: LocalFile): Promise<ShareResult> {
  const content = await (await fetch(uri)).blob();
  return share({ files: [new File([content], name, { type })] });
}
