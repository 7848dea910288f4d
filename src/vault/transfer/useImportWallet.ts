import { unlockedPasscode } from '#/foundation/appState';
import { stateStore } from '#/foundation/store/stateStore';
import { setContactList } from '#/foundation/services/useContacts';
import { useLang } from '#/foundation/services/useLang';
import { showToast } from '#/foundation/toast';
import { fluent } from '#/i18n/fluent';
import { Navigation } from '#/ui/navigation/Navigation';
import type { StackNavigation } from '#/ui/navigation/screens';
import { allWallets } from '../core/walletList';
import { tellWhenStored } from '../lifecycle/savePasscode';
import { useWalletNew } from '../useWalletNew';
import { leaveImport } from './afterImport';
import { importedSpecs } from './importedSpecs';
import type { ImportType } from './importKinds';
import { foundNote, problemNote, restoredNote } from './importNotes';
import type { ZemraCodePayload } from './payload';
import { restoreWallets } from './restoreWallets';
import { openZemraCode, parseZemraCodeString } from './zemraCode';

interface ImportWallet {
  navigation: StackNavigation;
  /** Gets the error shown below the input. */
  setImportError: (text: string) => void;
}

interface Secret {
  /** Already validated. */
  text: string;
  type: Exclude<ImportType, 'zemraBackup'>;
  isSmartWallet: boolean;
}

interface Code {
  text: string;
  passcode: string;
  /** The backend's half of a social passcode. */
  serverHalf: string | undefined;
}

/**
 * Imports phrases, private keys and backup codes. On success it opens the next screen, otherwise it shows the reason.
 */
export function useImportWallet({ navigation, setImportError }: ImportWallet) {
  const { langText } = useLang();
  const { createWallet, errorModal } = useWalletNew();

  const importFailedNote = (text: string): void => {
    setImportError(text);
    showToast(text, 'long');
  };

  /** A private key is imported at once; for a phrase the user chooses addresses first. */
  const importPhraseOrKey = async ({ text, type, isSmartWallet }: Secret): Promise<void> => {
    const { referredByCode: referralCode } = stateStore.getState().setting.localSettings;
    if (type === 'recoveryPhrase') {
      const walletSpecs = importedSpecs.put({ seedPhrase: text, isSmartWallet, referralCode });
      return Navigation.goToImportAddressType(navigation, { walletSpecs });
    }
    const wallet = await createWallet({
      privateKey: text,
      isPrivateKeyBTC: type === 'privateKeyBTC',
      isPrivateKeySolana: type === 'privateKeySolana',
      referralCode,
    });
    if (!wallet) return;
    tellWhenStored(langText.wallet_imported);
    leaveImport(navigation);
  };

  const restore = async (payload: ZemraCodePayload): Promise<void> => {
    const wallets = Object.keys(payload.list ?? {}).length;
    const contacts = Object.keys(payload.contacts ?? {}).length;
    if (!payload.list && !payload.contacts) return importFailedNote(langText.import_failed_no_data);
    if (contacts > 0)
      await setContactList({ ...stateStore.getState().contactsCache.contactsData, ...payload.contacts });
    if (wallets === 0) return;

    showToast(foundNote({ wallets, contacts }, langText), 'long');
    const restored = await restoreWallets(payload);
    const { added, failed, isRefused } = restored;
    const note = restoredNote(restored, langText);
    // On a first run the user may have left the passcode screen after an import. Importing again leads back to it.
    const isUnfinished = added + failed === 0 && !isRefused && !unlockedPasscode() && allWallets().length > 0;
    if (added > 0) tellWhenStored(note);
    else if (!isUnfinished) return importFailedNote(note);
    leaveImport(navigation, Navigation.goToAppsDashboard);
  };

  /** False when the code belongs to another social account. */
  const importZemraCode = async ({ text, passcode, serverHalf }: Code): Promise<boolean> => {
    const opened = openZemraCode(text, { passcode, serverHalf });
    if ('problem' in opened) {
      importFailedNote(problemNote(opened.problem, parseZemraCodeString(text).socialType, langText));
      return opened.problem !== 'account';
    }
    if (opened.isLegacy) showToast(langText.import_deprecated, 'long');
    try {
      await restore(opened.payload);
    } catch {
      // The error may contain secrets, so it is not logged.
      importFailedNote(fluent(`Zemra ${langText.backup_code} ${langText.import_failed}`));
    }
    return true;
  };

  return { importPhraseOrKey, importZemraCode, importFailedNote, errorModal };
}
