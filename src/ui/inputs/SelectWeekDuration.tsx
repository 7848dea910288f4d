import { View } from 'react-native';
import { GenericText } from '../atoms/GenericText';
import { useColors } from '../atoms/useTheme';
import type { OptionsSelectorProps } from './OptionsSelector';
import { OptionTile } from './OptionTile';

export interface SelectWeekDurationProps<Value> extends OptionsSelectorProps<Value> {
  /** The unit, under each option. */
  label?: string;
}

/** Tiles over as many lines as they need, one of them chosen: durations, ranges of a chart. */
export function SelectWeekDuration<Value extends string | number>(props: SelectWeekDurationProps<Value>) {
  const { options, selectedOption, setSelectedOption, styles, label: unit } = props;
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
        const text = {
          colors,
          fontWeight: '800',
          styles: { textAlign: 'center', opacity: value === selectedOption ? 1 : 0.5 },
        } as const;
        return (
          <OptionTile
            key={value}
            colors={colors}
            size={70}
            selected={value === selectedOption}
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
