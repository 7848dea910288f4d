import type { PricePoint } from '#/foundation/types';
import type { WorthSeries } from './types';

/** The values of a portfolio over time, oldest first. */
export const courseOf = (series: WorthSeries | null | undefined): PricePoint[] =>
  Object.entries(series ?? {})
    .map(([time, worth]): PricePoint => [Number(time), Number(worth)])
    .sort(([a], [b]) => a - b);
