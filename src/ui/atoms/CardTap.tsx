import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { Tap } from './Tap';

interface CardTapProps extends Omit<ComponentProps<typeof Tap>, 'onPress'> {
  onPress: () => void;
  /** The action of a press, for screen readers. */
  name: string;
}

/**
 * A pressable card that contains buttons. Fingers can press all of it. Keys and screen readers reach no button within
 * another, so for them there is an invisible button with this name beside the others.
 */
export const CardTap = ({ name, onPress, children, ...props }: CardTapProps) => (
  <Tap {...props} accessible={false} focusable={false} accessibilityRole="none" onPress={onPress}>
    <Tap
      testID={`${props.testID}_open`}
      accessibilityLabel={name}
      // Phones would tap its middle, where another button may be.
      accessibilityActions={[{ name: 'activate' }]}
      onAccessibilityAction={onPress}
      onPress={onPress}
      style={styles.unseen}
    />
    {children}
  </Tap>
);

const styles = StyleSheet.create({ unseen: { ...StyleSheet.absoluteFill, pointerEvents: 'none' } });
