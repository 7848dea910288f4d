import { View } from 'react-native';
import { GenericText } from '../atoms/GenericText';
import { inkOn } from '../atoms/readable';
import { useColors } from '../atoms/useTheme';
import type { OptionsSelectorProps } from './OptionsSelector';
import { OptionTile } from './OptionTile';

export interface SelectWeekDurationProps<Value> extends OptionsSelectorProps<Value> {
  /** The unit, below each option. */
  label?: string;
  /** Size of each tile. */
  size?: number;
  /** On a card, the selected tile would be invisible, so it is filled with the accent colour. */
  onCard?: boolean;
}

/** Tiles in as many lines as they need, with one selected: durations, ranges of a chart. */
export function SelectWeekDuration<Value extends string | number>(props: SelectWeekDurationProps<Value>) {
  const { options, selectedOption, setSelectedOption, styles, label: unit, size = 70, onCard = false } = props;
  const colors = useColors(props.colors);
  return (
    <View
      accessibilityRole="radiogroup"
      style={{
        flexDirection: 'row',
        flexWrap: 'wrap',
        alignSelf: 'center',
        justifyContent: 'center',
        width: '90%',
        rowGap: 8,
      }}
    >
      {options.map(({ label, value }, index) => {
        const selected = value === selectedOption;
        const text = {
          colors,
          color: onCard && selected ? inkOn(colors.newThemeColor, colors) : undefined,
          fontWeight: '800',
          styles: { textAlign: 'center', opacity: selected ? 1 : onCard ? 0.7 : 0.5 },
        } as const;
        return (
          <OptionTile
            key={value}
            colors={colors}
            size={size}
            chosenFill={onCard ? colors.newThemeColor : undefined}
            selected={selected}
            onPress={() => setSelectedOption(value)}
            testID={String(value) || `dur_${index}`}
            style={[{ marginHorizontal: 4 }, styles]}
          >
            <GenericText {...text} text={label} fontSize={14} />
            <GenericText {...text} text={unit} fontSize={12} />
          </OptionTile>
        );
      })}
    </View>
  );
}
