import type { ComponentType } from 'react';
import type { ThemeColors } from '#/ui/atoms/themes';
import { FlatListCustom } from '#/ui/lists/FlatListCustom';

/** Props that the grid passes to each of its cards. */
interface Look {
  colors: ThemeColors;
  backgroundColor?: string;
  shadow?: boolean;
}

interface CustomElementsGridProps<Card> extends Look {
  /** Props of each card. */
  grid: readonly Card[];
  customComponent: ComponentType<Card & Look & { index: number; columns: number }>;
  columns?: number;
  /** Percent of the container. */
  width?: number;
}

/** Grid of cards of any kind. */
export const CustomElementsGrid = <Card extends object>({
  grid,
  customComponent: Element,
  columns = 2,
  width = 100,
  ...look
}: CustomElementsGridProps<Card>) => (
  <FlatListCustom
    width={`${width}%`}
    columns={columns}
    list={grid.map((card, index) => (
      <Element key={index} {...card} {...look} index={index} columns={columns} />
    ))}
  />
);
