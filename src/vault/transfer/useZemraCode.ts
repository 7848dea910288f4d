import { useEffect, useMemo, useState } from 'react';
import { useContacts } from '#/foundation/services/useContacts';
import { useLang } from '#/foundation/services/useLang';
import { useAppSelector } from '#/foundation/store/hooks';
import { showToast } from '#/foundation/toast';
import { fluent } from '#/i18n/fluent';
import { useFocused } from '#/ui/navigation/ScreenNavigation';
import { createZemraCode, type ZemraCode } from './createZemraCode';

const none: ZemraCode = { zemraCode: '', leftOut: [] };

/**
 * The backup code, created again whenever the wallets, contacts or passcode change while the screen is in front. A
 * stale code is removed at once, as it would lack something or need the old passcode.
 */
export function useZemraCode(): ZemraCode {
  const isFocused = useFocused();
  const { langText } = useLang();
  const { contactList } = useContacts();
  const wallets = useAppSelector(({ wallet }) => wallet.allWallets);
  const password = useAppSelector(({ passcode }) => passcode.passCodeDetail.password);
  const content = useMemo(() => ({ wallets, contactList, password }), [wallets, contactList, password]);
  const [made, setMade] = useState<{ of: object; code: ZemraCode }>();

  useEffect(() => {
    if (!isFocused) return undefined;
    let isWanted = true;
    const create = async () => {
      try {
        const code = await createZemraCode();
        if (isWanted && code) setMade({ of: content, code });
      } catch {
        // The error may contain secrets, so it is not logged.
        const { backup_code, Generation, Failed } = langText;
        if (isWanted) showToast(fluent(`Zemra ${backup_code} ${Generation} ${Failed}`), 'long');
      }
    };
    // Lets the screen draw first.
    const timer = setTimeout(() => void create());
    return () => {
      isWanted = false;
      clearTimeout(timer);
    };
  }, [isFocused, content, langText]);
  return made?.of === content ? made.code : none;
}
