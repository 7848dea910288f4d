/*
 * Draws a themed, bordered box around its children. The test id and layout handler pass straight
 * to the outer view, while colours come from the current theme.
 */
import { View, type LayoutChangeEvent, type StyleProp, type ViewStyle } from 'react-native';
import type { ReactNode } from 'react';
import { useTheme } from '#/ui/atoms/useTheme';

interface CardProps {
  children: ReactNode;
  /**
   * Applied after the defaults, so a key given here, such as width, replaces the built-in value.
   */
  style?: StyleProp<ViewStyle>;
  testID?: string;
  onLayout?: (event: LayoutChangeEvent) => void;
}

/** Box with a border, as wide as the lists. */
export function Card({ children, style, ...view }: CardProps) {
  const { listBorder, shadedBG } = useTheme().colors;
  return (
    <View
      {...view}
      style={[
        {
          width: '90%',
          marginBottom: 12,
          padding: 12,
          overflow: 'hidden',
          borderWidth: 1,
          borderRadius: 14,
          borderColor: listBorder,
          backgroundColor: shadedBG,
        },
        style,
      ]}
    >
      {children}
    </View>
  );
}
