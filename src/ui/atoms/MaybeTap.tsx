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
  /** For a part that contains buttons: the name for screen readers. See `CardTap`. */
  cardName?: string;
}

/** Pressable if there is an action, else a plain view. */
export function MaybeTap({ onPress, testID, style, onLayout, children, cardName, ...press }: MaybeTapProps) {
  const shared = { testID, style, onLayout, children };
  if (!onPress) return <View {...shared} />;
  if (cardName) return <CardTap name={cardName} onPress={onPress} activeOpacity={press.activeOpacity} {...shared} />;
  return <Tap onPress={onPress} {...press} {...shared} />;
}
