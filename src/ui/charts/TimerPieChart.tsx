/*
 * Shows the time left until `endTime` as a pie, by covering the elapsed share of a disc with a
 * thick stroke in the background colour. The seconds left are state, refreshed from the clock by
 * an interval while the screen is focused. The covered angle is derived from them at each render.
 */
import { useEffect, useState } from 'react';
import Svg, { Circle } from 'react-native-svg';
import { Tap } from '../atoms/Tap';
import type { ThemeColors } from '../atoms/themes';
import { useColors } from '../atoms/useTheme';
import { useFocused } from '../navigation/ScreenNavigation';

export interface TimerPieChartProps {
  colors?: ThemeColors;
  /** In ms. Without both, there is no pie. */
  startTime?: number;
  endTime?: number;
  size?: number;
  color?: string;
  backgroundColor?: string;
  onPress?: () => void;
  /** The action of a tap, for screen readers. */
  name?: string;
}

/** Stroke lengths of one degree and of the full circle. */
const degree = 0.785;
/**
 * Both lengths belong to the radius of 45 in the view box, so they must change together with it.
 */
const circle = 282.6;

const secondsUntil = (time: number): number => Math.max(0, Math.floor((time - Date.now()) / 1000));

/** A countdown: the disc disappears clockwise from the top. */
export function TimerPieChart({ startTime, endTime, size = 50, onPress, name, ...props }: TimerPieChartProps) {
  const colors = useColors(props.colors);
  const focused = useFocused();
  const [now, setNow] = useState({ endTime, left: secondsUntil(endTime ?? 0) });
  // Setting state during the render replaces the old countdown before it is shown. The stored
  // `endTime` then matches, which ends the repetition.
  if (now.endTime !== endTime) setNow({ endTime, left: secondsUntil(endTime ?? 0) });
  const isRunning = focused && endTime !== undefined && now.left > 0;
  useEffect(() => {
    if (!isRunning) return undefined;
    // Reads the clock anew instead of subtracting one, so late ticks don't add up to an error.
    const timer = setInterval(() => setNow({ endTime, left: secondsUntil(endTime) }), 1000);
    return () => clearInterval(timer);
  }, [isRunning, endTime]);

  if (!startTime || !endTime) return null;
  // At least one second, as the span is a divisor below.
  const span = Math.max(1, Math.floor((endTime - startTime) / 1000));
  const color = props.color ?? colors.primaryText;
  // With 45 of 60 seconds left, 360 - 270 = 90 degrees are covered, a dash of 70.65.
  const covered = (360 - (360 * now.left) / span) * degree;
  return (
    <Tap testID="timer_pie" accessibilityLabel={name} edge={size} onPress={onPress} disabled={!onPress}>
      <Svg width={size} height={size} viewBox="0 0 100 100">
        <Circle cx={50} cy={50} r={45} fill={color} />
        {now.left > 0 && (
          <Circle
            cx={50}
            cy={50}
            r={45}
            fill="none"
            stroke={props.backgroundColor ?? colors.newThemeBG}
            strokeWidth={90}
            strokeDasharray={`${covered} ${circle}`}
            transform="rotate(-90 50 50)"
          />
        )}
        <Circle cx={50} cy={50} r={46} fill="none" stroke={color} strokeWidth={4} />
      </Svg>
    </Tap>
  );
}
