import { useId } from 'react';
import Svg, { Defs, LinearGradient, Path, Stop } from 'react-native-svg';
import { getSmoothPath } from '#/foundation/display';
import type { GraphPoint } from './graph';

export interface GenericCanvasProps {
  points: readonly GraphPoint[];
  width: number;
  height: number;
  outlineColor: string;
  backgroundColor?: string;
  strokeWidth?: number;
  /** The opacity of the area at its top. 0 leaves only the line. */
  fillOpacity?: number;
}

/** Removes the two vertical sides of a line that was extended down to the edge. */
const withoutSides = (points: readonly GraphPoint[]): readonly GraphPoint[] =>
  points[0]?.x === points[1]?.x ? points.slice(1, -1) : points;

/** A smooth line with an area below that fades out. Without points, there is no chart. */
export function GenericCanvas(props: GenericCanvasProps) {
  const {
    points,
    width,
    height,
    outlineColor,
    backgroundColor = 'transparent',
    strokeWidth = 2,
    fillOpacity = 0.8,
  } = props;
  // In a browser, all charts of a page share their ids.
  const gradient = `gradientFill${useId()}`;
  const [first] = points;
  const last = points.at(-1);
  if (!first || !last) return null;
  const area = getSmoothPath([...points, { x: last.x, y: height }, { x: first.x, y: height }, first]);
  return (
    <Svg width={width} height={height}>
      <Defs>
        <LinearGradient id={gradient} x1="0" y1="0" x2="0" y2="1">
          <Stop offset="0%" stopColor={outlineColor} stopOpacity={fillOpacity} />
          <Stop offset="100%" stopColor={backgroundColor} stopOpacity={0} />
        </LinearGradient>
      </Defs>
      {fillOpacity > 0 && <Path d={`${area} Z`} fill={`url(#${gradient})`} />}
      <Path
        d={getSmoothPath(withoutSides(points))}
        fill="none"
        stroke={outlineColor}
        strokeWidth={strokeWidth}
        strokeLinejoin="round"
        strokeLinecap="round"
      />
    </Svg>
  );
}
