import type { PricePoint } from '#/foundation/types';
import type { WorthSeries } from './types';

/** The course of a portfolio's worth, oldest first. */
export const courseOf = (series: WorthSeries | null | undefined): PricePoint[] =>
  Object.entries(series ?? {})
    .map(([time, worth]): PricePoint => [Number(time), Number(worth)])
    .sort(([a], [b]) => a - b);
