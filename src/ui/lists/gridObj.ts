import type { ImageSourcePropType } from 'react-native';

/** One tile of a grid. */
export interface gridObj {
  name?: string;
  /** Above the name. */
  subName?: string;
  /** Below the name. */
  details?: string;
  image?: ImageSourcePropType;
  imageTint?: string;
  /** The picture fills the tile's width. */
  imageLarge?: boolean;
  /** A chip on a large picture. */
  imageLabel?: string;
  /** A larger picture in the middle, without a background. */
  imgCenter?: boolean;
  /** A small button in the corner. */
  selectionIcon?: ImageSourcePropType;
  selectionIconAction?: () => void;
  action?: () => void;
  testId?: string;
}
