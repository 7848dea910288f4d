import { useEffect, useEffectEvent, useRef, useState, type RefObject } from 'react';
import { Pressable, StyleSheet, TextInput, View, type BlurEvent } from 'react-native';
import { rememberPress } from '#/ui/atoms/lastPress';
import { MainButton } from '#/ui/atoms/MainButton';
import type { ThemeColors } from '#/ui/atoms/themes';
import { useColors } from '#/ui/atoms/useTheme';
import { ProgressBar } from '#/ui/frame/ProgressBar';
import { useScreenNavigation } from '#/ui/navigation/ScreenNavigation';
import { passcodeDigits, passcodeLength } from './passcodeSteps';
import { PasscodeView } from './PasscodeView';

export interface PasscodeInputProps {
  colors?: ThemeColors;
  inputRef: RefObject<TextInput | null>;
  /** The digits typed so far. */
  passcodeText: string;
  /** Gets digits only. */
  onChangeText: (digits: string) => void;
  passcodeLabel?: string;
  passcodeSubText?: string;
  progressPercent?: number;
  arrowButtonText?: string;
  arrowButtonAction?: () => void;
  footerText?: string;
  footerAction?: () => void;
  autoFocus?: boolean;
  /** Shows the keyboard again when the user hides it. */
  keepsFocus?: boolean;
  hideInput?: boolean;
  isRefused?: boolean;
  /** The passcode is being checked. */
  isBusy?: boolean;
}

/** The passcode input. A transparent text field takes the digits, and the boxes show how many were typed. */
export function PasscodeInput(props: PasscodeInputProps) {
  const { inputRef, passcodeText, passcodeLabel, footerText, isBusy = false } = props;
  const colors = useColors(props.colors);
  const [isFocused, setFocused] = useState(false);
  const onBlur = useReturningFocus(props);
  const focus = () => inputRef.current?.focus();
  return (
    <View style={{ width: '100%', alignItems: 'center' }}>
      <ProgressBar
        colors={colors}
        arrowButtonText={props.arrowButtonText}
        arrowButtonAction={props.arrowButtonAction}
        progressPercent={props.progressPercent}
        heading={passcodeLabel}
        subHeading={props.passcodeSubText}
      />
      <Pressable
        testID="passcode_area"
        // Screen readers use the text field instead.
        accessible={false}
        tabIndex={-1}
        onPress={focus}
        style={{ width: '85%', marginTop: 24 }}
      >
        <TextInput
          ref={inputRef}
          testID="passcode_input"
          accessibilityLabel={passcodeLabel ?? props.passcodeSubText}
          value={passcodeText}
          onChangeText={(typed) => {
            rememberPress('other');
            props.onChangeText(passcodeDigits(typed));
          }}
          maxLength={passcodeLength}
          keyboardType="number-pad"
          returnKeyType="done"
          blurOnSubmit={false}
          secureTextEntry
          // Keeps password managers from suggesting or saving it.
          autoComplete="one-time-code"
          importantForAutofill="no"
          contextMenuHidden
          caretHidden
          autoFocus={props.autoFocus}
          readOnly={isBusy}
          onFocus={() => setFocused(true)}
          onBlur={(event) => {
            setFocused(false);
            onBlur(event);
          }}
          style={styles.unseen}
        />
        {!props.hideInput && (
          <PasscodeView
            colors={colors}
            passcodeText={passcodeText}
            isFocused={isFocused && !isBusy}
            isRefused={props.isRefused}
          />
        )}
      </Pressable>
      {footerText && (
        <MainButton
          colors={colors}
          small
          text={footerText}
          testID="passcode_footer_button"
          onPress={() => {
            inputRef.current?.blur();
            props.footerAction?.();
          }}
          style={{ marginTop: 28 }}
        />
      )}
    </View>
  );
}

const returnMs = 300;

/** Returns the focus after a tap next to the boxes, so that typing still works. Another focused control keeps it. */
function useReturningFocus({
  inputRef,
  autoFocus = false,
  keepsFocus = false,
}: PasscodeInputProps): (event: BlurEvent) => void {
  const navigation = useScreenNavigation();
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const focusSoon = () => {
    clearTimeout(timer.current);
    timer.current = setTimeout(() => (navigation?.isFocused() ?? true) && inputRef.current?.focus(), returnMs);
  };
  // A screen can't take the focus while it is still sliding in.
  const begin = useEffectEvent(() => autoFocus && focusSoon());
  useEffect(() => {
    begin();
    return () => clearTimeout(timer.current);
  }, []);
  return ({ nativeEvent }) => {
    clearTimeout(timer.current);
    // Only browsers report which element has the focus now.
    const isLost = 'relatedTarget' in nativeEvent ? nativeEvent.relatedTarget === null : keepsFocus;
    if (isLost) focusSoon();
  };
}

const styles = StyleSheet.create({
  // Phones don't focus an element that is fully invisible or has no size.
  unseen: {
    position: 'absolute',
    width: '100%',
    height: 56,
    // Browsers ignore the width 0 unless an outline style is set.
    outlineStyle: 'solid',
    outlineWidth: 0,
    opacity: 0.02,
    color: 'transparent',
    pointerEvents: 'none',
  },
});
