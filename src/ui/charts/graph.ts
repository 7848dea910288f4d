import { numAdj } from '#/foundation/format/numbers';

export interface GraphPoint {
  x: number;
  y: number;
}

export interface Limits {
  min: number;
  max: number;
}

const digits = 6;

/** The lowest and highest value of a series, including the given limits. */
export function GraphLimits({ data = [], min, max }: { data?: readonly number[] } & Partial<Limits>): Limits {
  const values = [...data.map((value) => numAdj.r(value, digits)), min, max].filter((value) => value !== undefined);
  return values.length ? { min: Math.min(...values), max: Math.max(...values) } : { min: 0, max: 0 };
}

export interface GraphPointsProps extends Partial<Limits> {
  /** Oldest first. */
  data: readonly number[];
  width: number;
  height: number;
  /** Space above the highest and below the lowest value. */
  gapVertical?: number;
  /** Extends the line down to the bottom edge at both ends… */
  close?: boolean;
  /** …or only to the height of the first value. */
  bottom?: boolean;
}

/** Scales a series to a box. Fewer than two values make no line. */
export function GraphPoints(props: GraphPointsProps): GraphPoint[] {
  const { data, width, height, gapVertical: gap = 0, close = false, bottom = false, min, max } = props;
  if (data.length < 2) return [];
  const limits = min === undefined || max === undefined ? GraphLimits({ data }) : { min, max };
  const span = limits.max - limits.min;
  const scale = span ? (height - 2 * gap) / span : 1;
  const step = width / (data.length - 1);
  const points = data.map((value, index) => ({
    x: index * step,
    y: height - (gap + scale * (value - limits.min)),
  }));
  if (!close) return points;
  const y = bottom ? (points[0]?.y ?? 0) + gap : height;
  return [{ x: 0, y }, ...points, { x: width, y }];
}
