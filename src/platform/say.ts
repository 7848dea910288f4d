import { AccessibilityInfo } from 'react-native';

/**
 * Announces a text to screen readers, after their current sentence. The returned function takes it back, which only
 * browsers can do.
 */
export function say(text: string): () => void {
  AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true });
  return () => undefined;
}
