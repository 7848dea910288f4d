/*
 * Puts the unlock screen together from smaller hooks and hands its pieces to the screen as
 * elements. At start, `openingMove` picks a move from the sensor, the biometric setting and the
 * kind of user, and a timer then opens the biometric prompt, starts the social sign-in or focuses
 * the passcode field. Typed digits and a passcode released by biometrics both end in `proceed`,
 * while a social sign-in leaves for another screen. All paths share `inputRef`, so that focus can
 * return to the field after a failure or a closed sheet.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { TextInput } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { socialServiceLogo } from '#/foundation/rules/socialService';
import { useLang } from '#/foundation/services/useLang';
import { usePasscode } from '#/foundation/services/usePasscode';
import { showToast } from '#/foundation/toast';
import { fluent } from '#/i18n/fluent';
import { Icon } from '#/ui/atoms/Icon';
import { MainButton } from '#/ui/atoms/MainButton';
import { useTheme } from '#/ui/atoms/useTheme';
import { Navigation } from '#/ui/navigation/Navigation';
import type { StackNavigation } from '#/ui/navigation/screens';
import { passcodeOpens } from './core/passcode';
import { hasBiometricButton, openingMove } from './lock/openingMove';
import { PasscodeInput } from './lock/PasscodeInput';
import { SquareButton } from './lock/SquareButton';
import { usePasscodeField } from './lock/usePasscodeField';
import { usePasscodeModals, type GateParams } from './lock/usePasscodeModals';
import { useBioMetric, type Sensor } from './useBioMetric';
import { storedService, useSocialLoginData } from './useSocialLoginData';

export interface SecurityParams extends GateParams {
  navigation: StackNavigation;
  /** For a screen that embeds the biometric button: nothing starts by itself. */
  disableAutoInteraction?: boolean;
}

/**
 * Applies only to the prompt that opens by itself; a tap on the biometric button opens it without
 * this delay.
 */
const promptMs = 300;

/**
 * The lock screen's logic and its parts, which a screen lays out. The user unlocks by digits, biometrics or social
 * login; then the screen that asked goes on.
 */
export function useSecurity({ disableAutoInteraction = false, ...gate }: SecurityParams) {
  const { navigation, isFrom, passcodeNavData } = gate;
  const { colors } = useTheme();
  const { langText } = useLang();
  const { passCodeProcessLog, setPassCodeProcessLog } = usePasscode();
  const { isBioMetricEnable: isBiometricOn = false, checkBiometricSupport, openBiometric } = useBioMetric();
  const { socialAvailable, socialLoading, socialType, socialName } = useSocialLoginData();
  const inputRef = useRef<TextInput>(null);
  const focus = () => inputRef.current?.focus();
  const modals = usePasscodeModals({ ...gate, onSheetClosed: focus });

  // Undefined while the check runs, null when it found no sensor: `openingMove` gets the two as
  // different values.
  const [sensor, setSensor] = useState<Sensor | null>();
  useEffect(() => void checkBiometricSupport().then((found) => setSensor(found ?? null)), [checkBiometricSupport]);

  // The field loses focus before the modals take over, and gets it back when they return false.
  // The result also goes back to the passcode field's hook.
  const proceed = async (passcode: string): Promise<boolean> => {
    inputRef.current?.blur();
    const isDone = await modals.onProceed(passcode);
    if (!isDone) focus();
    return isDone;
  };
  const field = usePasscodeField({ isRight: passcodeOpens, onRight: proceed });

  const socialText = socialAvailable ? [socialName, langText.Login].filter(Boolean).join(' ') : undefined;
  const opening = { sensor, isBiometricOn, isSocialUser: socialAvailable };
  const isBiometricShown = hasBiometricButton(opening);
  // Reads the entry anew, as the hook's `socialType` is undefined both for a missing entry and for
  // one that can't be read. Here null, which means no entry, leads to the forgotten-passcode path,
  // while undefined only shows a toast.
  const signIn = async (): Promise<void> => {
    const service = await storedService();
    // The user may have left while the keychain was read.
    if (!navigation.isFocused()) return;
    if (service) Navigation.goToSocialLogin(navigation, { socialType: service, isFrom, passcodeNavData });
    else if (service === null) modals.onForgetPasscode(isBiometricShown);
    else showToast(langText.something_went_wrong_please);
  };
  // A screen that embeds the button can pass its own `onProceed`. For a social user no passcode
  // field is drawn, so `focus` does nothing.
  const showBiometric = async (onProceed: (passcode: string) => unknown = proceed): Promise<void> => {
    const passcode = await openBiometric(fluent(`${langText.Or} ${socialText ?? langText.enter_passcode}`));
    if (passcode) await onProceed(passcode);
    else focus();
  };

  const move = openingMove({
    ...opening,
    isInPlace: disableAutoInteraction,
    isUpdateRequired: modals.updateRequired,
  });
  // An effect event sees the values of the latest render, so new texts or handlers don't restart
  // the timer.
  const begin = useEffectEvent(() => {
    if (!navigation.isFocused()) return;
    if (move === 'prompt') void showBiometric();
    else if (move === 'signIn') void signIn();
    else focus();
  });
  // Depends on `move` alone: a render with the same move doesn't prompt again, and a move that
  // changes within the 300 ms cancels the earlier one.
  useEffect(() => {
    if (!move) return undefined;
    const timer = setTimeout(begin, move === 'prompt' ? promptMs : 0);
    return () => clearTimeout(timer);
  }, [move]);

  // `socialAvailable` is undefined until it has been read, so the strict comparison with false
  // keeps the passcode field from flashing up for a social user.
  return {
    passcodeInput: socialAvailable === false && (
      <PasscodeInput
        colors={colors}
        inputRef={inputRef}
        passcodeLabel={langText.enter_passcode}
        {...field}
        isBusy={modals.loading}
        footerText={isFrom || modals.loading ? undefined : langText.forgot_passcode}
        footerAction={() => modals.onForgetPasscode(isBiometricShown)}
      />
    ),
    biometricButton: isBiometricShown && (
      <SquareButton
        colors={colors}
        testID="biometric_button"
        label={langText.Biometric}
        image={sensor?.face ? ImageUri.faceIcon : ImageUri.fingerprint}
        onPress={() => void showBiometric()}
      />
    ),
    socialButton: socialText && (
      <MainButton
        colors={colors}
        solid
        text={fluent(socialText)}
        testID="social_login_button"
        onPress={() => void signIn()}
        rightCustomElements={<Icon image={socialServiceLogo(socialType)} size={32} tintColor={colors.newThemeBG} />}
      />
    ),
    resetButton: modals.onResetClick && (
      <MainButton
        colors={colors}
        small
        text={fluent(`${langText.Reset} ${langText.App}`)}
        testID="gate_reset"
        onPress={modals.onResetClick}
      />
    ),
    securityRollupModal: modals.securityRollupModal,
    showBiometric,
    loading: modals.loading || socialLoading,
    socialAvailable: socialAvailable === true,
    passCodeProcessLog,
    setPassCodeProcessLog,
  };
}
