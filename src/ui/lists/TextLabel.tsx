import { View } from 'react-native';
import { GenericText } from '../atoms/GenericText';
import { inkOn } from '../atoms/readable';
import type { ThemeColors } from '../atoms/themes';
import { useColors } from '../atoms/useTheme';

export interface TextLabelProps {
  colors?: ThemeColors;
  /** Without a text, there is no chip. */
  label?: string;
  labelBG?: string;
  labelColor?: string;
  labelBorder?: string;
  /** Aligned with the text above. */
  below?: boolean;
}

/** A small chip after or below a text. */
export function TextLabel({ label, labelColor, labelBorder, below = false, ...props }: TextLabelProps) {
  const colors = useColors(props.colors);
  if (!label) return null;
  const labelBG = props.labelBG ?? colors.labelBG;
  return (
    <View
      style={{
        minHeight: labelBorder ? 22 : 18,
        justifyContent: 'center',
        alignSelf: below ? 'flex-start' : undefined,
        marginStart: below ? 0 : 8,
        paddingHorizontal: 8,
        borderRadius: 16,
        borderWidth: labelBorder ? 4 : 0,
        borderColor: labelBorder,
        backgroundColor: labelBG,
      }}
    >
      <GenericText
        colors={colors}
        text={label}
        color={inkOn(labelBG, colors, labelColor)}
        fontSize={10}
        fontWeight="800"
        // Letters look centred one point below the middle.
        styles={{ paddingTop: 1, textAlign: 'center' }}
      />
    </View>
  );
}
