import { AccessibilityInfo } from 'react-native';

/** In ms. */
const moment = 500;
let last = { text: '', at: 0 };

/**
 * Announces a text to screen readers, after their current sentence. If two places report the same at once, such as a
 * toast and a red text, it is announced once. The returned function takes it back, which only browsers can do.
 */
export function say(text: string): () => void {
  const now = Date.now();
  const isTold = text === last.text && now - last.at < moment;
  last = { text, at: now };
  if (!isTold) AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true });
  return () => undefined;
}
