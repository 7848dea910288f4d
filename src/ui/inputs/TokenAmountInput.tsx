/*
 * Stacks a small label over a swap row, both at full width. The shared colours go to both, but the
 * row's own props are spread after them, so colours given inside button win for the row.
 */
import { View, type StyleProp, type ViewStyle } from 'react-native';
import { GenericText } from '../atoms/GenericText';
import type { ThemeColors } from '../atoms/themes';
import { SwapListWithInput, type SwapListWithInputProps } from './SwapListWithInput';

export interface TokenAmountInputProps {
  colors?: ThemeColors;
  /** Above the row. */
  label?: string;
  /** The row. */
  button: SwapListWithInputProps;
  style?: StyleProp<ViewStyle>;
}

export const TokenAmountInput = ({ colors, label, button, style }: TokenAmountInputProps) => (
  <View style={[{ width: '100%' }, style]}>
    <GenericText colors={colors} text={label} fontSize={12} styles={{ marginStart: 8, marginBottom: 4 }} />
    <SwapListWithInput colors={colors} {...button} style={[{ width: '100%' }, button.style]} />
  </View>
);
