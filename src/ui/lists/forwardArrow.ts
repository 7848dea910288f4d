import { ImageUri } from '#/assets/pictures';
import type { ThemeColors } from '../atoms/themes';
import type { listButtonObj } from './listButtonObj';

/** The arrow at the end of a row that opens another screen. */
export const forwardArrow = ({ primaryText }: ThemeColors): listButtonObj => ({
  icon: ImageUri.forwardArrowIcon,
  iconSize: 20,
  iconFullSize: true,
  iconRTL: true,
  tintRightIcon: primaryText,
});
