/*
 * Lays out options as a row of square tiles and marks the one whose value equals selectedOption.
 * It keeps no state: a press reports the value through setSelectedOption, and the mark moves when
 * the caller passes the new selection back.
 */
import { View, type StyleProp, type ViewStyle } from 'react-native';
import { GenericText } from '../atoms/GenericText';
import type { ThemeColors } from '../atoms/themes';
import { useColors } from '../atoms/useTheme';
import { OptionTile } from './OptionTile';

export interface Option<Value> {
  label: string;
  /**
   * Also the React key of the tile, so values must be unique within the options.
   */
  value: Value;
}

export interface OptionsSelectorProps<Value> {
  colors?: ThemeColors;
  options: readonly Option<Value>[];
  /**
   * With undefined, or a value that isn't among the options, no tile is marked.
   */
  selectedOption: Value | undefined;
  setSelectedOption: (value: Value) => void;
  /** Overrides the style of every tile. */
  styles?: StyleProp<ViewStyle>;
}

/** A row of tiles with one selected. */
export function OptionsSelector<Value extends string | number>(props: OptionsSelectorProps<Value>) {
  const { options, selectedOption, setSelectedOption, styles } = props;
  const colors = useColors(props.colors);
  // The test id checks the value as a string, so the number 0 gives "0" and not the fallback with
  // the index.
  return (
    <View accessibilityRole="radiogroup" style={{ flexDirection: 'row', gap: 8 }}>
      {options.map(({ label, value }, index) => (
        <OptionTile
          key={value}
          colors={colors}
          size={60}
          selected={value === selectedOption}
          onPress={() => setSelectedOption(value)}
          testID={String(value) || `slippage_${index}`}
          style={styles}
        >
          <GenericText
            colors={colors}
            text={label}
            fontSize={18}
            fontWeight="800"
            numberOfLines={1}
            styles={{ opacity: value === selectedOption ? 1 : 0.5 }}
          />
        </OptionTile>
      ))}
    </View>
  );
}
