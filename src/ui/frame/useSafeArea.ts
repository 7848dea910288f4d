import { use } from 'react';
import { useWindowDimensions } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

const none = { top: 0, bottom: 0, left: 0, right: 0 };

/** Safe area insets: what the phone reserves at the edges of the screen. */
export const useSafeArea = () => use(SafeAreaInsetsContext) ?? none;

const fullHeight = 700;

/** Whether the screen is so low that decoration has to make room for content. */
export function useIsLow(): boolean {
  const { top, bottom } = useSafeArea();
  return useWindowDimensions().height - top - bottom < fullHeight;
}
