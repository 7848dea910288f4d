/*
 * Checks the input and the connection, then sends a phrase or private key to importPhraseOrKey and
 * a backup code to importZemraCode. A code from a social login also needs the backend's half of
 * the passcode, so without it the typed text is put into importedText and the user goes to the
 * sign-in. Once the half arrives through the signedIn ticket, an effect starts the import again.
 * If the half belongs to another account, its ticket is refused and the next start leads back to
 * the sign-in.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { ROOT } from '#/foundation/routes';
import { useLang } from '#/foundation/services/useLang';
import { useAlone } from '#/foundation/timing/alone';
import { showToast } from '#/foundation/toast';
import type { SocialType } from '#/foundation/types';
import { fluent } from '#/i18n/fluent';
import { useNetwork } from '#/shell/useNetwork';
import { Navigation } from '#/ui/navigation/Navigation';
import type { StackNavigation } from '#/ui/navigation/screens';
import { importedText } from '../importedText';
import { backPass } from '../lock/useSocialLogin';
import { refusalOf } from './checkSecret';
import type { ImportType } from './importKinds';
import { useHandedOver } from './useHandedOver';
import { useImportWallet } from './useImportWallet';
import { parseZemraCodeString } from './zemraCode';

interface ImportStart {
  navigation: StackNavigation;
  type: ImportType;
  userInput: string;
  passcode: string;
  isSmartWallet: boolean;
  /** The hand-over ticket of the half passcode from a social sign-in. */
  signedIn: string | undefined;
}

/**
 * The service name in a code is plain text that anyone can edit, so it is looked up here. A name
 * that isn't listed gets a note instead of a sign-in.
 */
const services: readonly SocialType[] = ['twitter', 'google', 'apple'];

/** Starts the import. Presses during an import are ignored. */
export function useImportStart({ navigation, type, userInput, passcode, isSmartWallet, signedIn }: ImportStart) {
  const { langText } = useLang();
  const { isConnected } = useNetwork();
  const [error, setError] = useState<string>();
  const { importPhraseOrKey, importZemraCode, importFailedNote, errorModal } = useImportWallet({
    navigation,
    setImportError: setError,
  });
  const [isOffline, setOffline] = useState(false);
  const { alone, isBusy } = useAlone();
  const { serverHalf, refuseHalf } = useServerHalf(signedIn);

  const importCode = async (): Promise<void> => {
    const { isSocialLogin, socialType } = parseZemraCodeString(userInput);
    if (isSocialLogin && !serverHalf) {
      const service = services.find((known) => known === socialType);
      if (!service) return importFailedNote(langText.social_login_not_supported);
      const importString = importedText.put(userInput);
      const isFrom = ROOT.IMPORT_WALLET_INPUT;
      return Navigation.goToSocialLogin(navigation, { socialType: service, isFrom, importString });
    }
    // False only stands for another account. Other failures have already been shown and return
    // true, so the half stays usable for the next try.
    if (!(await importZemraCode({ text: userInput, passcode, serverHalf }))) refuseHalf();
  };
  const begin = async (): Promise<void> => {
    if (!userInput) return showToast(langText.input_empty, 'long');
    if (!isConnected) return setOffline(true);
    if (type === 'zemraBackup') return importCode();
    const refusal = await refusalOf(userInput, type);
    return refusal ? importFailedNote(langText[refusal]) : importPhraseOrKey({ text: userInput, type, isSmartWallet });
  };
  const start = (): Promise<void> =>
    alone(begin).catch(() => importFailedNote(fluent(`${langText.import_secret_failed} ${langText.Error}`)));

  // After the social sign-in the import goes on by itself.
  const goOn = useEffectEvent(() => void (userInput && start()));
  // Depends on the half alone. The effect event reads the latest input, so typing doesn't start
  // another import.
  useEffect(() => {
    if (!serverHalf) return undefined;
    const timer = setTimeout(() => goOn());
    return () => clearTimeout(timer);
  }, [serverHalf]);

  return {
    start,
    isBusy,
    error,
    clearError: () => setError(undefined),
    isOffline,
    closeOffline: () => setOffline(false),
    errorModal,
  };
}

/** The backend's half of a social passcode. If it belonged to the wrong account, the next try signs in again. */
function useServerHalf(ticket: string | undefined) {
  const given = useHandedOver(backPass, ticket);
  // Holds the refused ticket rather than a flag, so the new ticket of another sign-in is accepted
  // without a reset.
  const [refused, refuse] = useState<string>();
  return { serverHalf: ticket === refused ? undefined : given, refuseHalf: () => refuse(ticket) };
}
