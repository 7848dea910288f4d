import type { ViewStyle } from 'react-native';
import { isRTL } from '#/foundation/constants';

/** Brands stand at the right of their cards in every language, so what lies over a card keeps to the left. */
export const atLeft = (distance: number): ViewStyle => (isRTL ? { end: distance } : { start: distance });
