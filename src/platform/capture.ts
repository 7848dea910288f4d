import {
  addScreenshotListener,
  allowScreenCaptureAsync,
  disableAppSwitcherProtectionAsync,
  enableAppSwitcherProtectionAsync,
  preventScreenCaptureAsync,
} from 'expo-screen-capture';
import { isIOS } from './device';

/**
 * Blocks screenshots, screen recordings and the app switcher's preview, until the returned function is called. The
 * listener is called for screenshots that were taken anyway.
 */
export function blockCapture(onScreenshot: () => void): () => void {
  const event = addScreenshotListener(onScreenshot);
  preventScreenCaptureAsync().catch(console.debug);
  if (isIOS) enableAppSwitcherProtectionAsync(1).catch(console.debug);
  return () => {
    event.remove();
    allowScreenCaptureAsync().catch(console.debug);
    if (isIOS) disableAppSwitcherProtectionAsync().catch(console.debug);
  };
}
