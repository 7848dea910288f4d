import { AccessibilityInfo } from 'react-native';

/** Announces a text to screen readers, after their current sentence. */
export const say = (text: string): void => AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true });
