import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { Tap } from '../atoms/Tap';
import type { ThemeColors } from '../atoms/themes';

interface OptionTileProps {
  colors: ThemeColors;
  selected: boolean;
  onPress: () => void;
  size: number;
  /** Background of the selected tile, by default that of cards. */
  chosenFill?: string;
  style?: StyleProp<ViewStyle>;
  testID: string;
  /** The texts. */
  children: ReactNode;
}

/** One of several square tiles. One of them is selected. */
export const OptionTile = ({
  colors,
  selected,
  size,
  chosenFill = colors.shadedBG,
  style,
  children,
  ...press
}: OptionTileProps) => (
  <Tap
    {...press}
    edge={size}
    accessibilityRole="radio"
    accessibilityState={{ selected }}
    activeOpacity={0.9}
    style={[
      {
        width: size,
        height: size,
        alignItems: 'center',
        justifyContent: 'center',
        borderWidth: 1,
        borderRadius: 7,
        borderColor: colors.listBorder,
        backgroundColor: selected ? chosenFill : colors.newThemeBG,
      },
      style,
    ]}
  >
    {children}
  </Tap>
);
