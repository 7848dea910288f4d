import type { ComponentProps } from 'react';
import { View } from 'react-native';
import { CardTap } from './CardTap';
import { Tap } from './Tap';

type TapProps = ComponentProps<typeof Tap>;
type Shared = 'testID' | 'style' | 'onLayout' | 'children';

interface MaybeTapProps extends Pick<
  TapProps,
  Shared | 'edge' | 'activeOpacity' | 'accessibilityRole' | 'accessibilityLabel' | 'accessibilityState' | 'aria-checked'
> {
  onPress: (() => void) | undefined;
  /** It holds buttons of its own, and is called so beside them. */
  cardName?: string;
}

/** Something to press where there is an action, else a part of what it stands in. */
export function MaybeTap({ onPress, testID, style, onLayout, children, cardName, ...press }: MaybeTapProps) {
  const shared = { testID, style, onLayout, children };
  if (!onPress) return <View {...shared} />;
  if (cardName) return <CardTap name={cardName} onPress={onPress} activeOpacity={press.activeOpacity} {...shared} />;
  return <Tap onPress={onPress} {...press} {...shared} />;
}
