import { useEffect, useState } from 'react';
import { useContacts } from '#/foundation/services/useContacts';
import { useLang } from '#/foundation/services/useLang';
import { useAppSelector } from '#/foundation/store/hooks';
import { showToast } from '#/foundation/toast';
import { useFocused } from '#/ui/navigation/ScreenNavigation';
import { createZemraCode, type ZemraCode } from './createZemraCode';

/** The backup code, made anew with each change of the wallets or contacts while the screen around it is in front. */
export function useZemraCode(): ZemraCode {
  const isFocused = useFocused();
  const { langText } = useLang();
  const { contactList } = useContacts();
  const wallets = useAppSelector(({ wallet }) => wallet.allWallets);
  const [code, setCode] = useState<ZemraCode>({ zemraCode: '', leftOut: [] });

  useEffect(() => {
    if (!isFocused) return undefined;
    let isWanted = true;
    const create = async () => {
      try {
        const created = await createZemraCode();
        if (isWanted && created) setCode(created);
      } catch {
        // What failed had secrets in hand: its words are not for the log.
        const { backup_code, Generation, Failed } = langText;
        if (isWanted) showToast(`Zemra ${backup_code} ${Generation} ${Failed}`, 'long');
      }
    };
    // The screen is drawn first.
    const timer = setTimeout(() => void create());
    return () => {
      isWanted = false;
      clearTimeout(timer);
    };
  }, [isFocused, wallets, contactList, langText]);
  return code;
}
