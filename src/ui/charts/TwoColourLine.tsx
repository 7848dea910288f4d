import { useId } from 'react';
import Svg, { Defs, LinearGradient, Path, Stop } from 'react-native-svg';
import { smoothLine } from './dualChart';
import type { GraphPoint } from './graph';

interface TwoColourLineProps {
  points: readonly GraphPoint[];
  width: number;
  height: number;
  /** Distance from the top, where the colours meet. */
  level: number;
  colourTop: string;
  colourBottom: string;
  /** Also colours the area between the line and the level. */
  fill: boolean;
}

/** A smooth line in one colour above a level, and in another below it. */
export function TwoColourLine({ points, width, height, level, colourTop, colourBottom, fill }: TwoColourLineProps) {
  // In a browser, all charts of a page share their ids.
  const id = useId();
  if (points.length === 0) return null;
  const line = smoothLine(points);
  const part = level / height;
  // Both gradients cover the whole chart, so that the colours change at the level.
  const ramp = { gradientUnits: 'userSpaceOnUse', x1: 0, y1: 0, x2: 0, y2: height } as const;
  return (
    <Svg width={width} height={height}>
      <Defs>
        <LinearGradient id={`line${id}`} {...ramp}>
          <Stop offset={part} stopColor={colourTop} />
          <Stop offset={part} stopColor={colourBottom} />
        </LinearGradient>
        <LinearGradient id={`area${id}`} {...ramp}>
          <Stop offset={0} stopColor={colourTop} stopOpacity={0.6} />
          <Stop offset={part} stopColor={colourTop} stopOpacity={0.1} />
          <Stop offset={part} stopColor={colourBottom} stopOpacity={0.1} />
          <Stop offset={1} stopColor={colourBottom} stopOpacity={0.6} />
        </LinearGradient>
      </Defs>
      {fill && <Path d={`${line} L${width},${level} L0,${level} Z`} fill={`url(#area${id})`} />}
      <Path
        d={line}
        fill="none"
        stroke={`url(#line${id})`}
        strokeWidth={2}
        strokeLinejoin="round"
        strokeLinecap="round"
      />
    </Svg>
  );
}
