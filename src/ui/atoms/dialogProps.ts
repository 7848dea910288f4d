import type { ReactNode } from 'react';
import type { ImageSourcePropType, StyleProp, TextStyle } from 'react-native';
import type { ModalType } from '#/foundation/enums';
import type { ThemeColors } from './themes';

/** The properties of a dialog, whether it is centred or a sheet. */
export interface DialogProps {
  /** Without colours, there is no dialog. */
  colors?: ThemeColors;
  isVisibleModal?: boolean;
  title?: string;
  description?: string;
  descriptionStyle?: StyleProp<TextStyle>;
  icon?: ImageSourcePropType;
  /** Replaces a given icon with the one of this type. */
  type?: ModalType;
  noIcon?: boolean;
  closeIcon?: boolean;
  closeAction?: () => void;
  customElement?: ReactNode;
  positive?: string;
  onPressPositive?: () => void;
  onPressPositiveTestId?: string;
  negative?: string;
  onPressNegative?: () => void;
  onPressNegativeTestId?: string;
}
