import { setStyle } from 'expo-navigation-bar';
import { setBackgroundColorAsync } from 'expo-system-ui';
import { isIOS } from './device';

/** Sets the colour behind the status and navigation bars ("#RRGGBB"), with contrasting buttons on Android. */
export async function paintBars(color: string): Promise<void> {
  // The style names the buttons' colour: light buttons are on a dark bar.
  if (!isIOS) setStyle(isDark(color) ? 'light' : 'dark');
  await setBackgroundColorAsync(color);
}

function isDark(color: string): boolean {
  const [red = 0, green = 0, blue = 0] = (color.match(/[\da-f]{2}/gi) ?? []).map((part) => Number.parseInt(part, 16));
  return red * 0.3 + green * 0.6 + blue * 0.1 < 128;
}
