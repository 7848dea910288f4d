import { AccessibilityInfo } from 'react-native';

/** Has a screen reader say what has happened, after what it is saying now. */
export const say = (text: string): void => AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true });
