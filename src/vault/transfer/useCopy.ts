/*
 * Wraps the clipboard write in feedback for the user: a toast when it fails, a passing copied flag
 * when it works.
 */
import { useLang } from '#/foundation/services/useLang';
import { useMoment } from '#/foundation/timing/useMoment';
import { showToast } from '#/foundation/toast';
import { fluent } from '#/i18n/fluent';
import { copyText } from '#/platform/clipboard';

/** Copies secrets to the clipboard, and tells the user whether it worked. */
export function useCopy() {
  const { langText } = useLang();
  const [isCopied, tellCopied] = useMoment();

  const copy = async (text: string): Promise<boolean> => {
    try {
      await copyText(text);
    } catch {
      showToast(langText.something_went_wrong_please, 'long');
      return false;
    }
    // Reached only after the write has succeeded, so a failed copy doesn't raise the flag.
    tellCopied();
    return true;
  };
  return { copy, isCopied, copiedText: fluent(`✅ ${langText.Copied}!`) };
}
