import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { Tap } from './Tap';

interface CardTapProps extends Omit<ComponentProps<typeof Tap>, 'onPress'> {
  onPress: () => void;
  /** What a press does, or what it opens. */
  name: string;
}

/**
 * Something to press that holds buttons of its own. Fingers press all of it. Keys and screen readers reach no button
 * within another, so they find one with this name beside the others.
 */
export const CardTap = ({ name, onPress, children, ...props }: CardTapProps) => (
  <Tap {...props} accessible={false} focusable={false} accessibilityRole="none" onPress={onPress}>
    <Tap
      testID={`${props.testID}_open`}
      accessibilityLabel={name}
      // Phones would tap the middle of it, where one of the other buttons may be.
      accessibilityActions={[{ name: 'activate' }]}
      onAccessibilityAction={onPress}
      onPress={onPress}
      style={styles.unseen}
    />
    {children}
  </Tap>
);

const styles = StyleSheet.create({ unseen: { ...StyleSheet.absoluteFill, pointerEvents: 'none' } });
