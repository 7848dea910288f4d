import {
  addScreenshotListener,
  allowScreenCaptureAsync,
  disableAppSwitcherProtectionAsync,
  enableAppSwitcherProtectionAsync,
  preventScreenCaptureAsync,
} from 'expo-screen-capture';
import { isIOS } from './device';

/**
 * Keeps what is on screen out of screenshots, recordings and the app switcher until the function that it gives is
 * called. The listener hears of screenshots that were tried all the same.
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
