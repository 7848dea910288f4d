/*
 * Completes a social sign-in. The passcode of a social user is made of two halves: one kept on the
 * phone, the front pass, and one from the backend. `onServerHalf` receives the latter,
 * `socialMove` picks what to do with it, and `save` or `open` joins the halves, always with the
 * front pass first. Each path resolves to true or false, and false closes the screen.
 */
import { useEffect, useRef, useState } from 'react';
import { unlockedPasscode } from '#/foundation/appState';
import { createHandOver } from '#/foundation/handOver';
import { ROOT } from '#/foundation/routes';
import { useLang } from '#/foundation/services/useLang';
import { hasPasscode } from '#/foundation/services/usePasscode';
import { showToast } from '#/foundation/toast';
import { Navigation } from '#/ui/navigation/Navigation';
import type { RouteParams, StackNavigation } from '#/ui/navigation/screens';
import { passcodeOpens } from '../core/passcode';
import { holdsPlainSecret } from '../core/secretForms';
import { allWallets } from '../core/walletList';
import { savePasscode } from '../lifecycle/savePasscode';
import { readFrontPass, saveFrontPass, socialState } from '../useSocialLoginData';
import { socialMove } from './socialMove';
import { tellWrongAccount } from './tellWrongAccount';
import { usePasscodeModals } from './usePasscodeModals';

/** Hands the backend's half of the passcode over to the import screen, which decrypts a backup code with it. */
export const backPass = createHandOver<string>();

/**
 * Both parts are needed: a wallet whose secret is still plain, and no stored passcode. Without
 * wallets it is false, and `hasPasscode` is not asked.
 */
const isFirstRun = async (): Promise<boolean> =>
  allWallets().some(({ walletDetail }) => holdsPlainSecret(walletDetail)) && !(await hasPasscode());

const isUnlocked = (): boolean => unlockedPasscode() !== undefined;

type Login = Partial<RouteParams['SOCIAL_LOGIN']> & { navigation: StackNavigation };

/**
 * After the sign-in, uses the backend's half of the passcode for what the screen was opened for, then leaves the
 * screen.
 */
export function useSocialLogin({ navigation, socialType, isFrom, importString, passcodeNavData }: Login) {
  const { langText } = useLang();
  // The gate gets a fallback for `isFrom`, while `socialMove` below sees the original value, which
  // may be undefined.
  const gate = usePasscodeModals({ navigation, isFrom: isFrom ?? ROOT.SOCIAL_LOGIN, passcodeNavData });
  const [isSaving, setSaving] = useState(false);
  const [hasFailed, setFailed] = useState(false);
  // A ref rather than state, so that a second message is stopped at once, without waiting for a
  // render.
  const isUsed = useRef(false);

  const fail = (): boolean => {
    showToast(langText.something_went_wrong_please, 'long');
    return false;
  };
  // Makes a new front pass and stores it before the joined passcode is saved. Without a
  // `socialType` nothing is saved and the user is told.
  const save = async (serverHalf: string, isNew: boolean): Promise<boolean> => {
    setSaving(true);
    const frontPass = socialType && (await saveFrontPass(socialType));
    const isSaved = frontPass ? await savePasscode({ newPasscode: `${frontPass}${serverHalf}`, isNew }) : fail();
    setSaving(false);
    if (isSaved) Navigation.goToAppsDashboard(navigation);
    return isSaved;
  };
  const open = async (serverHalf: string): Promise<boolean> => {
    const frontPass = await readFrontPass();
    if (!frontPass) return fail();
    const passcode = `${frontPass}${serverHalf}`;
    // Only false means that the halves do not fit, so only then is another account blamed. Any
    // answer but true counts as a failure.
    const isRight = await passcodeOpens(passcode);
    if (isRight === false) tellWrongAccount(socialType);
    return isRight === true && gate.onProceed(passcode);
  };
  const act = async (serverHalf: string): Promise<boolean> => {
    // The state is read when the half arrives, not when the screen was rendered, as it may have
    // changed during the sign-in.
    const move = socialMove({
      isFrom,
      isFirstRun: await isFirstRun(),
      isSocialUser: (await socialState()).available,
      isUnlocked: isUnlocked(),
    });
    switch (move) {
      case 'import':
        // The import screen is right below this one in the stack.
        navigation.goBack();
        // Comes after `goBack`, so that the import screen is on top again when it receives its
        // parameters.
        Navigation.goToImportWalletInput(navigation, {
          importType: 'zemraBackup',
          importString,
          backPass: backPass.put(serverHalf),
        });
        return true;
      case 'setUp':
      case 'change':
        return save(serverHalf, move === 'setUp');
      case 'open':
        return open(serverHalf);
      case 'refuse':
        return fail();
    }
  };

  // After a failure the screen closes, but only once the user has closed the alert.
  const isAlertOpen = gate.securityRollupModal !== undefined;
  // If the unlock fails with a security alert, `isAlertOpen` holds the effect back; closing the
  // alert runs it again and leaves the screen. Without an alert the screen closes right away.
  useEffect(() => {
    if (hasFailed && !isAlertOpen) navigation.goBack();
  }, [hasFailed, isAlertOpen, navigation]);

  return {
    loading: isSaving,
    loadingSoft: gate.loading,
    securityRollupModal: gate.securityRollupModal,
    onServerHalf: async (serverHalf: string): Promise<void> => {
      // A half that arrives while another screen has the focus is ignored without being marked as
      // used, so a later one can still count. Once one is accepted, the mark is never reset.
      if (isUsed.current || !navigation.isFocused()) return;
      isUsed.current = true;
      if (!(await act(serverHalf))) setFailed(true);
    },
  };
}
