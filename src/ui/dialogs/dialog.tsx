/*
 * Holds the parts that the centred dialog and the sheet have in common. `BaseModal` uses the
 * content and the buttons, `BaseRollup` only the content. Both pass their own props through, so a
 * prop read here can be set by the callers of either.
 */
import { Animated } from 'react-native';
import { getModalIcon } from '#/foundation/modalIcon';
import { BigCircleButton } from '../atoms/BigCircleButton';
import { CloseIcon } from '../atoms/CloseIcon';
import type { DialogProps } from '../atoms/dialogProps';
import { GenericText, type FontWeight } from '../atoms/GenericText';
import { MainButton, type MainButtonProps } from '../atoms/MainButton';
import type { ThemeColors } from '../atoms/themes';
import { useInputProtection } from '../frame/useInputProtection';

/** The buttons of a centred dialog, one below the other. */
export function DialogButtons(props: DialogProps) {
  const { colors } = props;
  return (
    <>
      <DialogButton
        colors={colors}
        solid
        text={props.positive}
        onPress={props.onPressPositive}
        testID={props.onPressPositiveTestId}
      />
      <DialogButton
        colors={colors}
        text={props.negative}
        onPress={props.onPressNegative}
        testID={props.onPressNegativeTestId}
      />
    </>
  );
}

function DialogButton(props: MainButtonProps) {
  const { text, testID, onPress } = props;
  // The hook runs before the early return, because React needs the same hooks in each render, even
  // when the text comes or goes. The id and the caption form one key: a button that changes from
  // "Next" to "Confirm" counts as a new one and waits again.
  const { place, whenReady } = useInputProtection(text && `${testID} ${text}`, { isStrict: true });
  // A dialog with only one caption therefore shows only one button.
  if (!text) return null;
  return (
    <Animated.View {...place} style={[place.style, { width: '100%' }]}>
      <MainButton {...props} buttonWidth={70} onPress={whenReady(() => onPress?.())} />
    </Animated.View>
  );
}

/** Everything except the buttons. */
export function DialogContent(props: DialogProps & { colors: ThemeColors; titleWeight: FontWeight }) {
  // `icon` decides whether there is a picture at all; `type` can only replace it by another one.
  // `noIcon` hides it in either case.
  const { colors, icon, type, noIcon, title, description, descriptionStyle } = props;
  return (
    <>
      <CloseIcon colors={colors} closeIcon={props.closeIcon} closeAction={props.closeAction} />
      {icon && !noIcon && (
        <BigCircleButton
          colors={colors}
          size={80}
          imgSize={30}
          icon={getModalIcon(type) ?? icon}
          style={{ marginBottom: 16 }}
        />
      )}
      <GenericText
        colors={colors}
        text={title}
        isHeading
        fontSize={24}
        fontWeight={props.titleWeight}
        styles={{ textAlign: 'center' }}
      />
      <GenericText
        colors={colors}
        text={description}
        fontSize={16}
        fontWeight="600"
        styles={[{ width: '90%', marginVertical: 8, textAlign: 'center' }, descriptionStyle]}
      />
      {props.customElement}
    </>
  );
}
