import type { ViewStyle } from 'react-native';
import { platformOS } from '#/platform/device';

/**
 * A style for text fields that an open menu can cover. Where a menu reaches beyond its parent, Android also passes its
 * touches to the field below, whose keyboard would open.
 */
export const underMenu = (isMenuOpen: boolean): ViewStyle | undefined =>
  isMenuOpen && platformOS === 'android' ? { pointerEvents: 'none' } : undefined;
