import type { ReactNode } from 'react';
import type { ImageSourcePropType, StyleProp, TextStyle } from 'react-native';
import type { ModalType } from '#/foundation/enums';
import type { ThemeColors } from './themes';

/** What a dialog asks, whether it stands in the middle or comes up as a sheet. */
export interface DialogProps {
  /** Without colours there is no dialog. */
  colors?: ThemeColors;
  isVisibleModal?: boolean;
  title?: string;
  description?: string;
  descriptionStyle?: StyleProp<TextStyle>;
  icon?: ImageSourcePropType;
  /** Puts the picture of its kind in place of a given icon. */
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
