import { useMemo, useState } from 'react';
import { View, type GestureResponderEvent, type StyleProp, type ViewStyle } from 'react-native';
import { formatDate, formatDateTime, formatTime, hexToRgbaColor } from '#/foundation/display';
import { numAdj } from '#/foundation/format/numbers';
import { GenericText } from '../atoms/GenericText';
import type { ThemeColors } from '../atoms/themes';
import { useColors } from '../atoms/useTheme';
import { layOut, timeOf, valueAt, type DualChart } from './dualChart';
import { TwoColourLine } from './TwoColourLine';

export interface DualColourChartProps {
  colors?: ThemeColors;
  width: number;
  height: number;
  /** Oldest first, in the unit to display. A new array clears the user's selection, so pass the same one. */
  graphPoints: readonly number[];
  /** Colour of the line above the first value, or above the one that the user touched. */
  colourTop: string;
  /** Colour of the line below that value. */
  colourBottom: string;
  /** Times of the first and last value (ms), 0 if unknown. Without both, there is no line of dates. */
  startTime?: number;
  endTime?: number;
  styles?: StyleProp<ViewStyle>;
  /** Also colours the area between the line and that value. */
  fill?: boolean;
  /** A touch shows the value only. */
  disableCrossHair?: boolean;
}

const boxHeight = 20;

/** A line chart with gains in one colour and losses in another. A touch shows a value and its time. */
export function DualColourChart(props: DualColourChartProps) {
  const { width, height, graphPoints: values, startTime, endTime, fill = false, disableCrossHair = false } = props;
  const colors = useColors(props.colors);
  const [touch, setTouch] = useState<{ values: readonly number[]; index: number }>();
  const touched = touch?.values === values ? touch.index : undefined;
  const chart = useMemo(
    () => layOut({ values, width, height, touched, disableCrossHair }),
    [values, width, height, touched, disableCrossHair],
  );
  const choose = ({ nativeEvent }: GestureResponderEvent) =>
    setTouch({ values, index: valueAt(nativeEvent.locationX, width, values.length) });
  return (
    // Charts run from left to right in every language.
    <View style={[{ direction: 'ltr', alignItems: 'center', alignSelf: 'center' }, props.styles]}>
      <View
        testID="dual_colour_chart"
        onStartShouldSetResponder={() => true}
        onResponderGrant={choose}
        style={{ width, height }}
      >
        {/* A touch's position is relative to the element that it hits. */}
        <View style={{ pointerEvents: 'none' }}>
          <TwoColourLine
            points={chart.points}
            width={width}
            height={height}
            level={chart.level}
            colourTop={props.colourTop}
            colourBottom={props.colourBottom}
            fill={fill}
          />
          {values.length > 0 && <Level {...chart} colors={colors} />}
          {chart.crossed && (
            <CrossHair
              {...chart.crossed}
              colors={colors}
              width={width}
              height={height}
              level={chart.level}
              text={formatDateTime(timeOf(chart.crossed.index, values.length, startTime ?? 0, endTime ?? 0))}
            />
          )}
        </View>
      </View>
      {startTime !== undefined && endTime !== undefined && (
        <View style={{ flexDirection: 'row', justifyContent: 'space-between', width: '90%', opacity: 0.7 }}>
          <Moment colors={colors} time={startTime} />
          <Moment colors={colors} time={endTime} isEnd />
        </View>
      )}
    </View>
  );
}

type Part = { colors: ThemeColors };

const box = ({ primaryText, newThemeBG }: ThemeColors): ViewStyle => ({
  position: 'absolute',
  height: boxHeight,
  alignItems: 'center',
  justifyContent: 'center',
  borderWidth: 1,
  borderRadius: 6,
  borderColor: hexToRgbaColor(primaryText, 0.5),
  backgroundColor: newThemeBG,
});

/** The line where the colours meet, with its value. */
function Level({ colors, level, shownValue, isBoxAtStart }: Part & DualChart) {
  return (
    <>
      <View
        style={{
          position: 'absolute',
          top: level,
          width: '100%',
          borderTopWidth: 1,
          borderStyle: 'dashed',
          borderColor: colors.primaryText,
          opacity: 0.5,
        }}
      />
      {shownValue !== 0 && (
        <View
          style={[
            box(colors),
            { top: level - boxHeight, minWidth: 70, paddingHorizontal: 8 },
            isBoxAtStart ? { left: 8 } : { right: 8 },
          ]}
        >
          <GenericText
            colors={colors}
            testId="chart_value"
            text={numAdj.c(shownValue, 5)}
            fontWeight="800"
            numberOfLines={1}
          />
        </View>
      )}
    </>
  );
}

const labelWidth = 110;

/** Marks the touched value, and shows its time. */
function CrossHair({
  colors,
  x,
  width,
  height,
  level,
  text,
}: Part & Record<'x' | 'width' | 'height' | 'level', number> & { text: string }) {
  const { primaryText, shadedBG } = colors;
  const isLabelAbove = level > height / 2;
  const left = Math.min(Math.max(x - labelWidth / 2, 0), width - labelWidth);
  return (
    <>
      <View
        style={{
          position: 'absolute',
          top: isLabelAbove ? boxHeight : 0,
          left: x,
          height: height - boxHeight - 5,
          borderLeftWidth: 1,
          borderStyle: 'dotted',
          borderColor: primaryText,
          opacity: 0.7,
        }}
      />
      <View
        style={{
          position: 'absolute',
          top: level - 7,
          left: x - 7,
          width: 14,
          height: 14,
          borderWidth: 3,
          borderRadius: 7,
          borderColor: shadedBG,
          backgroundColor: primaryText,
        }}
      />
      <View style={[box(colors), { left, width: labelWidth }, isLabelAbove ? { top: 0 } : { bottom: 5 }]}>
        <GenericText colors={colors} testId="chart_time" text={text} fontSize={11} fontWeight="400" numberOfLines={1} />
      </View>
    </>
  );
}

const unknown = '___';

/** The date above the time of day. */
const Moment = ({ colors, time, isEnd = false }: Part & { time: number; isEnd?: boolean }) => (
  <View style={{ alignItems: isEnd ? 'flex-end' : 'flex-start' }}>
    <GenericText colors={colors} text={time ? formatDate(time) : unknown} />
    <GenericText colors={colors} text={time ? formatTime(time) : unknown} />
  </View>
);
