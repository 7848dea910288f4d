import type { ReactNode } from 'react';
import type { ImageSourcePropType, LayoutChangeEvent } from 'react-native';
import type { ThemeColors } from '../atoms/themes';
import type { FooterNavTypes } from '../navigation/screens';

export interface HeadingPart {
  text: string;
  color?: string;
}

/** Reports the position of an element to the guided tours. */
export type RegisterAnchor = (id: string | undefined, event: LayoutChangeEvent) => void;

/** The content of a top bar or heading bar. Without a picture or a heading, there is no bar. */
export interface TopNavBarParm {
  leftIcon?: ImageSourcePropType;
  leftAction?: () => void;
  leftIconTestId?: string;
  leftIconLarge?: boolean;
  leftText?: string;
  /** Replaces the button. */
  leftElement?: ReactNode;
  rightIcon?: ImageSourcePropType;
  rightAction?: () => void;
  rightIconTestId?: string;
  rightIconLarge?: boolean;
  /** For screen readers, if the picture has no name of its own. */
  rightIconName?: string;
  rightText?: string;
  rightElement?: ReactNode;
  prefixHeading?: string;
  mainHeading?: string | readonly HeadingPart[];
  subHeading?: string;
  /** Makes the bar a rounded card. */
  background?: { color1?: string; color2?: string; image?: ImageSourcePropType };
  center?: boolean;
  /** A ring around the buttons. */
  circleOutline?: boolean;
  shortHeadingBar?: boolean;
  hideHeadingBar?: boolean;
  tintColor?: string;
}

export interface TopNavBarParmFull extends TopNavBarParm {
  colors?: ThemeColors;
  tutorialRegister?: RegisterAnchor;
}

export interface footerTabType {
  text: string;
  icon: ImageSourcePropType;
  /** The icon of the selected tab. */
  activeIcon?: ImageSourcePropType;
  route: FooterNavTypes;
  testId?: string;
}
