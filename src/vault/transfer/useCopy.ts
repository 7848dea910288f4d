import { useEffect, useRef, useState } from 'react';
import { useLang } from '#/foundation/services/useLang';
import { showToast } from '#/foundation/toast';
import { copyText } from '#/platform/clipboard';

const copiedMs = 2000;

/** Copies secrets. Says for a moment that it has, and when it has not: the user may not look before it is too late. */
export function useCopy() {
  const { langText } = useLang();
  const [isCopied, setCopied] = useState(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  const copy = async (text: string): Promise<boolean> => {
    try {
      await copyText(text);
    } catch {
      showToast(langText.something_went_wrong_please, 'long');
      return false;
    }
    setCopied(true);
    clearTimeout(timer.current);
    timer.current = setTimeout(() => setCopied(false), copiedMs);
    return true;
  };
  return { copy, isCopied, copiedText: `✅ ${langText.Copied}!` };
}
