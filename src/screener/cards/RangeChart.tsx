/*
 * Draws a series of points as a two-coloured chart, with a row of range choices below it. The
 * chosen range belongs to the caller: a choice goes out through `onRange`, and the new range and
 * points come back as props. Values arrive in USD and are converted just before drawing, so
 * another display currency needs no new prices.
 */
import { useMemo } from 'react';
import { ActivityIndicator, View } from 'react-native';
import { hexToRgbaColor } from '#/foundation/display';
import { useCur } from '#/foundation/services/useCur';
import type { PricePoint } from '#/foundation/types';
import { useTheme } from '#/ui/atoms/useTheme';
import { DualColourChart } from '#/ui/charts/DualColourChart';
import { SelectWeekDuration } from '#/ui/inputs/SelectWeekDuration';
import { useCardWidth } from './useCardWidth';

/**
 * `Range` ties the choices, the selected one and the callback together, so a caller gets its own
 * type of range back.
 */
interface RangeChartProps<Range extends string> {
  /** Times, and values in USD. */
  points: readonly PricePoint[];
  ranges: readonly { label: string; value: Range }[];
  range: Range;
  onRange: (range: Range) => void;
  isLoading?: boolean;
}

/**
 * The layer shown while loading is measured from this too, so it grows along with the chart.
 */
const height = 150;

/** A chart of a price or value for a card, with a choice of time ranges. */
export function RangeChart<Range extends string>({
  points,
  ranges,
  range,
  onRange,
  isLoading,
}: RangeChartProps<Range>) {
  const { colors } = useTheme();
  const { curRate } = useCur();
  const width = useCardWidth();
  // Only the value of each [time, value] pair is converted: 2 USD at a rate of 1.5 is drawn as 3.
  // The memo keeps the same array when just `isLoading` changes.
  const worths = useMemo(() => points.map(([, worth]) => worth * curRate), [points, curRate]);
  return (
    <>
      <View>
        <DualColourChart
          colors={colors}
          width={width}
          height={height}
          graphPoints={worths}
          colourTop={colors.greenText}
          colourBottom={colors.redText}
          startTime={points[0]?.[0] ?? 0}
          endTime={points.at(-1)?.[0] ?? 0}
          fill
        />
        {isLoading && (
          <View
            testID="chart_loading"
            style={{
              position: 'absolute',
              width: '100%',
              height: height + 18,
              justifyContent: 'center',
              backgroundColor: hexToRgbaColor(colors.newThemeBG, 0.7),
            }}
          >
            <ActivityIndicator aria-hidden color={colors.primaryText} />
          </View>
        )}
      </View>
      <View style={{ marginTop: 12, marginBottom: 16 }}>
        <SelectWeekDuration
          colors={colors}
          options={ranges}
          selectedOption={range}
          setSelectedOption={onRange}
          size={32}
          onCard
        />
      </View>
    </>
  );
}
