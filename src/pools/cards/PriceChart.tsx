import { View } from 'react-native';
import { useTheme } from '#/ui/atoms/useTheme';
import { GenericCanvas } from '#/ui/charts/GenericCanvas';
import { GraphPoints } from '#/ui/charts/graph';

interface PriceChartProps {
  /** Oldest first. */
  prices: readonly number[];
  width: number;
  height: number;
  gapVertical: number;
}

/**
 * Price chart, drawn from left to right in every language. If a long text beside it takes its room, the oldest part is
 * cut off.
 */
export function PriceChart({ prices, ...area }: PriceChartProps) {
  const { colors } = useTheme();
  return (
    <View style={{ direction: 'ltr', flexShrink: 1, alignItems: 'flex-end', overflow: 'hidden' }}>
      <GenericCanvas
        points={GraphPoints({ data: prices, close: true, ...area })}
        width={area.width}
        height={area.height}
        outlineColor={colors.newThemeColor}
        backgroundColor={colors.shadedBG}
      />
    </View>
  );
}
