import type { ViewStyle } from 'react-native';
import { isRTL } from '#/foundation/constants';

/** Keeps a part at the left in every language, as brands are at the right of their cards. */
export const atLeft = (distance: number): ViewStyle => (isRTL ? { end: distance } : { start: distance });
