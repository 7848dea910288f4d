/*
 * Shows the passcode gate, both for unlocking the app and for a screen that needs the passcode
 * confirmed. The checking itself lives in `useSecurity`, which returns ready-made parts: the
 * biometric and social buttons, the input, the reset button and a popup. This screen arranges them
 * and decides when the log of the check is visible. The route's `isFrom` tells the two uses apart.
 */
import { useEffect } from 'react';
import { Pressable, View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { getAppVersion } from '#/foundation/phone';
import { useLang } from '#/foundation/services/useLang';
import { setPassCodeProcessLog } from '#/foundation/services/usePasscode';
import { useStagingUpdate } from '#/foundation/services/useStagingUpdate';
import { useIsLong } from '#/foundation/timing/useIsLong';
import { fluent } from '#/i18n/fluent';
import { GenericText } from '#/ui/atoms/GenericText';
import { PoweredKOVA } from '#/ui/atoms/PoweredKOVA';
import { useTheme } from '#/ui/atoms/useTheme';
import { ZemraLogo } from '#/ui/atoms/ZemraLogo';
import { AccessCodeModal } from '#/ui/dialogs/AccessCodeModal';
import { MainContainer } from '#/ui/frame/MainContainer';
import { useKeyboardListener } from '#/ui/inputs/useKeyboardListener';
import { NotesFrame } from '#/ui/lists/NotesFrame';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { useSecurity } from '../useSecurity';

/** Unlocks the app, and confirms the passcode for other screens. */
export default function Passcode({ navigation, route: { params } }: ScreenProps<'PASSCODE'>) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { isKeyboardVisible } = useKeyboardListener();
  // `navigation` comes after the params, so a route param can't replace it.
  const gate = useSecurity({ ...params, navigation });
  // Delays the log during a check: one that ends quickly shows no steps, and a longer one lists
  // them while it runs. Once loading is over the log is shown regardless, so the steps of a failed
  // check can still be read.
  const isLong = useIsLong(gate.loading, 500);
  const { toggleUpdate, securityModal } = useStagingUpdate();
  // The effect does nothing on mount and empties the log on unmount. The log is kept outside this
  // component, so old steps would otherwise appear the next time the gate opens.
  useEffect(() => () => setPassCodeProcessLog([]), []);

  const { appVersion, buildVersion } = getAppVersion();
  // Opened by another screen, there is a way back. Its bar is higher than the empty placeholder, hence the smaller
  // space.
  const isAsked = params?.isFrom !== undefined;
  // With the keyboard open this space shrinks to 0, which leaves room for the logo and the input.
  const spaceAbove = isAsked ? 42 : 88;
  // The parts from the gate can be absent. The gap below the biometric button, for instance, is 32
  // with the button and 16 without it. The mark in the footer is hidden during a check and while
  // the keyboard is open.
  return (
    <MainContainer
      topBar={
        isAsked ? { leftIcon: ImageUri.backIcon, leftAction: () => Navigation.goToBack(navigation) } : 'placeholder'
      }
      headingBar={{ mainHeading: fluent(`Zemra ${langText.Wallet}`), hideHeadingBar: true }}
      footerBarSelection="hide"
      loadingSoft={gate.loading}
      popupRollup={gate.securityRollupModal}
      content={
        <>
          <GenericText
            colors={colors}
            text={`v ${appVersion} (${buildVersion})`}
            fontSize={10}
            fontWeight="600"
            styles={{ opacity: 0.7 }}
          />
          <View style={{ height: isKeyboardVisible ? 0 : spaceAbove }} />
          <ZemraLogo colors={colors} />
          <View style={{ height: 16 }} />
          {gate.biometricButton}
          <View style={{ height: gate.biometricButton ? 32 : 16 }} />
          {gate.socialButton}
          {gate.passcodeInput}
          <AccessCodeModal {...securityModal} />
          {gate.resetButton}
          <View style={{ height: 16 }} />
          <NotesFrame
            colors={colors}
            image={ImageUri.avatarPassword}
            // After a failure only the log stays.
            headingText={gate.loading ? `${langText.do_not_close_app}\n${langText.validating_note}` : undefined}
            points={gate.loading && !isLong ? [] : gate.passCodeProcessLog}
            showCount={false}
          />
        </>
      }
      footerContent={
        <Pressable testID="environment_switch" accessible={false} tabIndex={-1} onPress={toggleUpdate}>
          <PoweredKOVA colors={colors} text={langText.powered_by} show={!isKeyboardVisible && !gate.loading} />
        </Pressable>
      }
    />
  );
}
