/** Where things stand in a chart that is parted by a level. */
import { GraphPoints, type GraphPoint } from './graph';

/** Between the highest or lowest value and the chart's edge. */
const gapVertical = 12;

interface Chart {
  /** Oldest first. */
  values: readonly number[];
  width: number;
  height: number;
  /** Which value was touched last. */
  touched: number | undefined;
  disableCrossHair: boolean;
}

export interface DualChart {
  points: readonly GraphPoint[];
  /** From the top, where the colours part: the first value's height, or that of the value under the crosshair. */
  level: number;
  /** What the box on the level says. */
  shownValue: number;
  /** It stands where the finger isn't. */
  isBoxAtStart: boolean;
  /** The value under the crosshair. */
  crossed: { index: number; x: number } | undefined;
}

/** The value nearest to a place on the chart. */
export const valueAt = (x: number, width: number, count: number): number =>
  Math.min(Math.max(Math.round(((count - 1) * x) / width), 0), count - 1);

export function layOut({ values, width, height, touched = 0, disableCrossHair }: Chart): DualChart {
  const points = GraphPoints({ data: values, width, height, gapVertical });
  // The first value is the one to compare with: touching it means no choice, nor does a value of nothing.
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

/** A smooth line through all points that never swings beyond them, as SVG. */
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

/** Finer than any screen shows. */
const place = (x: number, y: number): string => `${Number(x.toFixed(2))},${Number(y.toFixed(2))}`;

/** Level at every peak and at both ends; elsewhere no steeper than three times the way to either side. */
function slopeAt(before: GraphPoint | undefined, { x, y }: GraphPoint, after: GraphPoint | undefined): number {
  if (!before || !after) return 0;
  const [left, right] = [(y - before.y) / (x - before.x), (after.y - y) / (after.x - x)];
  return left * right <= 0 ? 0 : (2 * left * right) / (left + right);
}

/** When a value held, all being equally far apart. */
export const timeOf = (index: number, count: number, start: number, end: number): number =>
  end && count > 1 ? start + ((end - start) * index) / (count - 1) : start;
