import type { ImageSourcePropType, KeyboardTypeOptions, LayoutChangeEvent, StyleProp, ViewStyle } from 'react-native';
import type { SmallButtonProps } from '../atoms/SmallButton';
import type { ThemeColors } from '../atoms/themes';

export interface RowMiniButton {
  icon: ImageSourcePropType;
  action: () => void;
  backgroundColor?: string;
  testId?: string;
}

/** A small number field between two round buttons, usually minus and plus. */
export interface RowStepper {
  inputValue?: string;
  inputChangeText?: (text: string) => void;
  keyboardType?: KeyboardTypeOptions;
  placeHolder?: string;
  leftIcon?: ImageSourcePropType;
  lIconAction?: () => void;
  lIconDisabled?: boolean;
  rightIcon?: ImageSourcePropType;
  rIconAction?: () => void;
  rIconDisabled?: boolean;
}

/** The content of a list's row, by region. */
export interface listButtonObj {
  action?: () => void;
  /** The row itself can't be pressed, only its parts with their own action. */
  noClick?: boolean;
  /** For rows to choose from: whether this one is selected. A radio button in the row does the same. */
  selected?: boolean;
  /** The same, where several rows can be chosen. */
  ticked?: boolean;
  fade?: boolean;
  /** As high as the content, with everything at the bottom. */
  heightFlexible?: boolean;
  borderTop?: boolean;
  buttonBackgroundColor?: string;
  style?: StyleProp<ViewStyle>;
  testId?: string;
  textColor?: string;
  /** Screen readers say it before the row's texts: what a press does, or what only a picture shows. */
  spokenPrefix?: string;

  /** Left picture, with a badge. */
  img?: ImageSourcePropType;
  imgAction?: () => void;
  imgS?: ImageSourcePropType;
  tintImgS?: string;
  tintMainImg?: string;
  imgRotate?: number;
  imgFullSize?: boolean;
  imgNotRound?: boolean;
  imgCover?: boolean;
  imgCustomStyle?: StyleProp<ViewStyle>;

  /** Title line. */
  t1?: string;
  t1Large?: boolean;
  /** The title is a name that somebody chose. It has two lines at most; other titles with several words stay whole. */
  t1IsName?: boolean;
  t1Colour?: string;
  t1Action?: () => void;
  /** Makes the title a heading for the rows below. */
  t1Heading?: boolean;
  /** The same, with a dashed line after the title. */
  t1Dashed?: boolean;
  label?: string;
  labelBG?: string;
  labelColor?: string;
  labelBorder?: string;
  /** The chip is below the title instead of after it. */
  labelBelow?: boolean;

  /** Second line. */
  t2?: string;
  t2Large?: boolean;
  t2Action?: () => void;
  t2Underline?: boolean;
  t2Width?: ViewStyle['width'];
  subT2?: string;
  subT2Icon?: ImageSourcePropType;
  subT2Color?: string;

  /** Middle column. */
  tMiddle?: string;
  tMiddleIcon?: ImageSourcePropType;
  t5Color?: string;

  /** Right side. Only the first of these is shown. */
  rLabel?: SmallButtonProps;
  buttons?: readonly RowMiniButton[];
  rInput?: RowStepper;
  t3?: string;
  t3Large?: boolean;
  /** For the main figure of the list. */
  t3Size?: number;
  t3Color?: string;
  t4?: string;
  t4Color?: string;
  t4Img?: ImageSourcePropType;
  t4ImgColor?: string;
  /** Right picture, with a badge. */
  icon?: ImageSourcePropType;
  iconAction?: () => void;
  iconSize?: number;
  tintRightIcon?: string;
  iconRightRotate?: number;
  iconFullSize?: boolean;
  iconNotRound?: boolean;
  iconS?: ImageSourcePropType;
  tintIconS?: string;
  /** Mirrored in right-to-left layouts. */
  iconRTL?: boolean;
  iconCustomStyle?: StyleProp<ViewStyle>;
}

export interface ListButtonProps extends listButtonObj {
  colors?: ThemeColors;
  /** The background of the row, also used as a ring around badges. */
  backgroundColor?: string;
  buttonsHeight?: number;
  tutorialRegister?: (id: string, event: LayoutChangeEvent) => void;
}

/** A row with resolved colours, for its parts. */
export interface RowPartProps extends ListButtonProps {
  colors: ThemeColors;
  textColor: string;
  /** Screen readers get the texts as the name of the row's button, so they must not read them again. */
  isNamed: boolean;
}
