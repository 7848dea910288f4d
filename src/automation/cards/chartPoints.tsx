/*
 * Turns a series of numbers into a line chart sized from the card's width. One area goes to both
 * the point calculation and the canvas, so the points fit the surface they are drawn on.
 */
import { GenericCanvas, type GenericCanvasProps } from '#/ui/charts/GenericCanvas';
import { GraphPoints, type Limits } from '#/ui/charts/graph';

interface ChartProps extends Limits, Pick<GenericCanvasProps, 'strokeWidth' | 'fillOpacity'> {
  color: string;
  backgroundColor: string;
  data: readonly number[];
  gapVertical: number;
  /** Width of the card, which the chart fills. */
  titleWidth: number;
}

export const chartHeight = (titleWidth: number): number => titleWidth / 3;

/** Line chart over the whole width of a card. */
export function chartPoints({ color, backgroundColor, data, gapVertical, titleWidth, min, max, ...look }: ChartProps) {
  // Only the width gets the extra 4: a card of 300 gives 304 by 100.
  const area = { width: titleWidth + 4, height: chartHeight(titleWidth) };
  return (
    <GenericCanvas
      points={GraphPoints({ data, gapVertical, close: true, min, max, ...area })}
      outlineColor={color}
      backgroundColor={backgroundColor}
      {...area}
      {...look}
    />
  );
}
