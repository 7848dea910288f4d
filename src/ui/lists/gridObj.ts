import type { ImageSourcePropType } from 'react-native';

/** One tile of a grid. */
export interface gridObj {
  name?: string;
  /** Above the name. */
  subName?: string;
  /** Below it. */
  details?: string;
  image?: ImageSourcePropType;
  imageTint?: string;
  /** The picture fills the tile's width. */
  imageLarge?: boolean;
  /** A chip over a large picture. */
  imageLabel?: string;
  /** A bigger picture in the middle, without a ground of its own. */
  imgCenter?: boolean;
  /** A small button in the corner. */
  selectionIcon?: ImageSourcePropType;
  selectionIconAction?: () => void;
  action?: () => void;
  testId?: string;
}
