/*
 * Draws a dashed track, a solid ring over it for the elapsed share, and a column of picture and
 * texts in the middle. The drawing is laid absolutely behind that column, so the texts don't
 * affect its size. Nothing here keeps time: the ring moves only when the caller renders it with a
 * new `progressTime`.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Circle } from 'react-native-svg';
import { GenericText } from '../atoms/GenericText';
import type { ThemeColors } from '../atoms/themes';
import { useColors } from '../atoms/useTheme';

export interface IndicatorCircleProps {
  colors?: ThemeColors;
  /** The elapsed part of `totalTime`. */
  progressTime: number;
  /**
   * In the same unit as `progressTime`, since only their ratio counts.
   */
  totalTime: number;
  size?: number;
  strokeWidth?: number;
  progressStrokeWidth?: number;
  /** Above the texts. */
  picture?: ReactNode;
  textTop?: string;
  /** On a pill. */
  textLabel?: string;
  textBottom?: string;
}

/** A dial whose ring fills clockwise from the top. */
export function IndicatorCircle(props: IndicatorCircleProps) {
  const { progressTime, totalTime, size = 300, strokeWidth = 16, progressStrokeWidth = 24, textLabel } = props;
  const colors = useColors(props.colors);
  // The view is larger than `size`, which leaves room for the wider progress ring. By default the
  // edge is 324, and the ring reaches 142 + 12 = 154 from the centre, within the 162 available.
  const edge = size + progressStrokeWidth;
  const radius = (size - strokeWidth) / 2;
  // The circumference, about 892 by default. A quarter elapsed gives a dash of 223, and the gap of
  // a full circumference keeps it from repeating.
  const round = 2 * Math.PI * radius;
  // In whole degrees. Without a total time, nothing has elapsed.
  const part = Math.min(Math.floor((progressTime / totalTime) * 360) / 360 || 0, 1);
  const place = { cx: edge / 2, cy: edge / 2, r: radius, fill: 'none' };
  return (
    <View style={{ width: edge, height: edge, alignItems: 'center', justifyContent: 'center' }}>
      <Svg width={edge} height={edge} style={StyleSheet.absoluteFill}>
        <Circle {...place} stroke={colors.primaryText} strokeWidth={strokeWidth} strokeDasharray="2 4" />
        {part > 0 && (
          <Circle
            {...place}
            stroke={colors.newThemeColor}
            strokeWidth={progressStrokeWidth}
            strokeDasharray={`${part * round} ${round}`}
            transform={`rotate(-90 ${edge / 2} ${edge / 2})`}
          />
        )}
      </Svg>
      {props.picture}
      <GenericText colors={colors} text={props.textTop} fontSize={16} fontWeight="400" />
      {textLabel && (
        <View style={{ paddingHorizontal: 12, borderRadius: 16, backgroundColor: colors.labelBG }}>
          <GenericText colors={colors} text={textLabel} fontSize={16} fontWeight="800" />
        </View>
      )}
      <GenericText colors={colors} text={props.textBottom} fontSize={16} fontWeight="400" />
    </View>
  );
}
