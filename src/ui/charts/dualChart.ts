/** The layout of a chart whose colours meet at a level. */
import { GraphPoints, type GraphPoint } from './graph';

/** Space between the highest or lowest value and the chart's edge. */
const gapVertical = 12;

interface Chart {
  /** Oldest first. */
  values: readonly number[];
  width: number;
  height: number;
  /** Index of the value that was touched last. */
  touched: number | undefined;
  disableCrossHair: boolean;
}

export interface DualChart {
  points: readonly GraphPoint[];
  /** Distance from the top, where the colours meet: at the first value, or at the one under the crosshair. */
  level: number;
  /** The value in the box on the level. */
  shownValue: number;
  /** The box is on the side away from the finger. */
  isBoxAtStart: boolean;
  /** The value under the crosshair. */
  crossed: { index: number; x: number } | undefined;
}

/** The value nearest to a position on the chart. */
export const valueAt = (x: number, width: number, count: number): number =>
  Math.min(Math.max(Math.round(((count - 1) * x) / width), 0), count - 1);

export function layOut({ values, width, height, touched = 0, disableCrossHair }: Chart): DualChart {
  const points = GraphPoints({ data: values, width, height, gapVertical });
  // The first value is the one to compare with, so touching it selects nothing. Nor does a value of 0.
  const chosen = values[touched] ? touched : 0;
  const x = points[chosen]?.x ?? 0;
  const crossed = chosen && !disableCrossHair ? { index: chosen, x } : undefined;
  return {
    points,
    level: points[crossed?.index ?? 0]?.y ?? gapVertical,
    shownValue: values[chosen] ?? 0,
    isBoxAtStart: x > width / 2,
    crossed,
  };
}

/** An SVG path through all points that never overshoots (monotone cubic). */
export function smoothLine(points: readonly GraphPoint[]): string {
  const slopes = points.map((point, index) => slopeAt(points[index - 1], point, points[index + 1]));
  return points
    .map(({ x, y }, index) => {
      const before = points[index - 1];
      if (!before) return `M${place(x, y)}`;
      const third = (x - before.x) / 3;
      const [out = 0, into = 0] = slopes.slice(index - 1, index + 1);
      const controls = [place(before.x + third, before.y + third * out), place(x - third, y - third * into)];
      return `C${controls.join(' ')} ${place(x, y)}`;
    })
    .join(' ');
}

/** Two decimals are finer than any screen. */
const place = (x: number, y: number): string => `${Number(x.toFixed(2))},${Number(y.toFixed(2))}`;

/** 0 at peaks and at both ends, else the harmonic mean of the slopes on both sides. */
function slopeAt(before: GraphPoint | undefined, { x, y }: GraphPoint, after: GraphPoint | undefined): number {
  if (!before || !after) return 0;
  const [left, right] = [(y - before.y) / (x - before.x), (after.y - y) / (after.x - x)];
  return left * right <= 0 ? 0 : (2 * left * right) / (left + right);
}

/** The time of a value, as all are evenly spaced. */
export const timeOf = (index: number, count: number, start: number, end: number): number =>
  end && count > 1 ? start + ((end - start) * index) / (count - 1) : start;
