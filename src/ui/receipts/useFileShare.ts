import { useState } from 'react';
import { useLang } from '#/foundation/services/useLang';
import { showToast } from '#/foundation/toast';
import { fluent } from '#/i18n/fluent';
import { isIOS } from '#/platform/device';
import { askToSave, saveFile as save, type LocalFile } from '#/platform/files';
import { shareFile as openSheet, shareText as openTextSheet, type ShareResult } from '#/platform/share';

type Sheet = () => Promise<ShareResult>;

/** Saves and shares files and texts. */
export function useFileShare() {
  const { langText } = useLang();
  const [isSharing, setSharing] = useState(false);

  /** Without a share sheet, a file is still saved, but a text isn't shared. */
  const offer = async (sheet: Sheet, done: readonly ShareResult[]): Promise<void> => {
    const result = await sheet().catch((error: unknown) => console.log('Could not share', error));
    if (!result || !done.includes(result)) showToast(fluent(`${langText.Share} ${langText.Canceled}`));
  };

  /**
   * Saves a file where the user can find it. Returns its path, or undefined if that failed. The file is created here, as
   * the user has to hear of that failure, too: the phone may be full.
   */
  const saveFile = async (create: () => LocalFile): Promise<string | undefined> => {
    try {
      const isAllowed = await askToSave({
        title: langText.storage_permission_required,
        message: langText.app_storage_access_note,
        buttonNeutral: langText.ask_me_later,
        buttonNegative: langText.Cancel,
        buttonPositive: langText.OK,
      });
      if (!isAllowed) {
        showToast(langText.storage_permission_denied);
        return undefined;
      }
      const file = create();
      const path = await save(file);
      const kind = file.type === 'application/pdf' ? langText.Receipt : 'QR';
      showToast(`${fluent(`${kind} ${langText.Save} ${langText.Successful}`)}: ${path}`, 'long');
      return path;
    } catch (error) {
      console.log('Could not save', error);
      showToast(langText.qr_save_error);
      return undefined;
    }
  };

  /** Saves a file, then offers to share it. */
  const shareFile = async (file: LocalFile): Promise<void> => {
    setSharing(true);
    if (await saveFile(() => file)) await offer(() => openSheet(file), ['shared', 'unavailable']);
    setSharing(false);
  };

  const shareText = (message: string): Promise<void> => offer(() => openTextSheet(message), ['shared']);

  return { isIOS, isSharing, shareText, saveFile, shareFile };
}
