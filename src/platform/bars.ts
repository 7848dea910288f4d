import { setStyle } from 'expo-navigation-bar';
import { setBackgroundColorAsync } from 'expo-system-ui';
import { isIOS } from './device';

/** Paints the ground behind the phone's own bars, "#RRGGBB", and gives Android's navigation bar buttons that show on it. */
export async function paintBars(color: string): Promise<void> {
  if (!isIOS) setStyle(isDark(color) ? 'dark' : 'light');
  await setBackgroundColorAsync(color);
}

function isDark(color: string): boolean {
  const [red = 0, green = 0, blue = 0] = (color.match(/[\da-f]{2}/gi) ?? []).map((part) => Number.parseInt(part, 16));
  return red * 0.3 + green * 0.6 + blue * 0.1 < 128;
}
