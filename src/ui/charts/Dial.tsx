import { useEffect, useId, useRef, useState } from 'react';
import { Animated, Easing } from 'react-native';
import Svg, { Circle, Defs, LinearGradient, Path, Stop } from 'react-native-svg';
import { hexToRgbaColor } from '#/foundation/display';
import { prefersReducedMotion } from '../atoms/motion';
import type { ThemeColors } from '../atoms/themes';
import { useColors } from '../atoms/useTheme';
import { angleOf, drawArc, needle } from './dialShapes';

export interface DialProps {
  colors?: ThemeColors;
  /** 0 to 100 */
  percent: number;
  /** The value isn't known yet, so there is no needle. */
  isUnknown?: boolean;
  /** Width on the screen. The proportions stay. */
  width?: number;
  size?: number;
  strokeWidth?: number;
  /** Duration of the needle's movement, in ms. */
  duration?: number;
}

const hub = 16;

/** Animates from the last value to the target. */
function useRunning(target: number, duration: number): number {
  const [shown, show] = useState(0);
  const last = useRef(0);
  useEffect(() => {
    const value = new Animated.Value(last.current);
    value.addListener(({ value: now }) => {
      last.current = now;
      show(now);
    });
    const run = Animated.timing(value, {
      toValue: target,
      duration: prefersReducedMotion() ? 0 : duration,
      easing: Easing.out(Easing.ease),
      // The drawing needs every step of the animation.
      useNativeDriver: false,
    });
    run.start();
    return () => {
      run.stop();
      value.removeAllListeners();
    };
  }, [target, duration]);
  return shown;
}

/** A half-circle gauge. Its needle and its coloured band end at the percentage. */
export function Dial({ percent, size = 344, strokeWidth = 64, duration = 300, isUnknown, ...props }: DialProps) {
  const { width = size } = props;
  const colors = useColors(props.colors);
  // In a browser, all charts of a page share their ids.
  const gradient = `arcGradient${useId()}`;
  const shown = useRunning(percent, duration);
  const radius = (size - strokeWidth) / 2;
  const middle = size / 2;
  const height = size / 1.8;
  const band = { fill: 'none', strokeWidth } as const;
  return (
    <Svg width={width} height={(height * width) / size} viewBox={`0 0 ${size} ${height}`}>
      <Defs>
        <LinearGradient
          id={gradient}
          gradientUnits="userSpaceOnUse"
          x1={middle - radius}
          y1={0}
          x2={middle + radius}
          y2={0}
        >
          <Stop offset="0%" stopColor={colors.whiteText} />
          <Stop offset="100%" stopColor={hexToRgbaColor(colors.greenText)} stopOpacity={shown / 100} />
        </LinearGradient>
      </Defs>
      <Path {...band} d={drawArc(middle, middle, radius, -90, 90)} stroke={colors.listBorder} />
      {shown > 0 && (
        <Path {...band} d={drawArc(middle, middle, radius, -90, angleOf(shown))} stroke={`url(#${gradient})`} />
      )}
      {!isUnknown && (
        <Path d={needle(middle, middle, radius + strokeWidth / 2, hub, angleOf(shown))} fill={colors.primaryText} />
      )}
      <Circle cx={middle} cy={middle} r={hub} fill={colors.primaryText} />
    </Svg>
  );
}
