import type { ComponentProps } from 'react';
import { View } from 'react-native';
import { Tap } from './Tap';

type TapProps = ComponentProps<typeof Tap>;
type Shared = 'testID' | 'style' | 'onLayout' | 'children';

interface MaybeTapProps extends Pick<
  TapProps,
  Shared | 'edge' | 'activeOpacity' | 'accessible' | 'accessibilityRole' | 'accessibilityLabel' | 'aria-checked'
> {
  onPress: (() => void) | undefined;
}

/** Something to press where there is an action, else a part of what it stands in. */
export function MaybeTap({ onPress, testID, style, onLayout, children, ...press }: MaybeTapProps) {
  const shared = { testID, style, onLayout, children };
  if (!onPress) return <View {...shared} />;
  return <Tap onPress={onPress} {...press} {...shared} />;
}
