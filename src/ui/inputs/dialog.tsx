/*
 * Draws the part of a dialog above its buttons: the close control, an optional round picture, the
 * title, the description and any custom element, in that order. The props type is shared with
 * whatever frames this content, so it also describes the buttons and the visibility, which the
 * content itself doesn't read.
 */
import type { ReactNode } from 'react';
import type { ImageSourcePropType, StyleProp, TextStyle } from 'react-native';
import type { ModalType } from '#/foundation/enums';
import { getModalIcon } from '#/foundation/modalIcon';
import { GenericText, type FontWeight } from '../atoms/GenericText';
import type { ThemeColors } from '../atoms/themes';
import { BigCircleButton } from '../rows/BigCircleButton';
import { CloseIcon } from '../rows/CloseIcon';

/** What a dialog asks, whether it stands in the middle or comes up as a sheet. */
export interface DialogProps {
  /** Without colours there is no dialog. */
  colors?: ThemeColors;
  /**
   * DialogContent ignores this, so showing and hiding is up to the component around it.
   */
  isVisibleModal?: boolean;
  title?: string;
  description?: string;
  /**
   * Applied last, so it can override the width, margins and centring of the description.
   */
  descriptionStyle?: StyleProp<TextStyle>;
  icon?: ImageSourcePropType;
  /** Puts the picture of its kind in place of a given icon. */
  type?: ModalType;
  /**
   * Hides the picture even if an icon is given.
   */
  noIcon?: boolean;
  closeIcon?: boolean;
  closeAction?: () => void;
  /**
   * Comes last, below the description.
   */
  customElement?: ReactNode;
  positive?: string;
  onPressPositive?: () => void;
  onPressPositiveTestId?: string;
  negative?: string;
  onPressNegative?: () => void;
  onPressNegativeTestId?: string;
}

/** Everything but the buttons. */
export function DialogContent(props: DialogProps & { colors: ThemeColors; titleWeight: FontWeight }) {
  // A type alone shows no picture, because an icon must be given too. The picture for the type
  // then takes its place, and the icon itself is used if getModalIcon has none.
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
