import type { ComponentType } from 'react';
import type { ThemeColors } from '#/ui/atoms/themes';
import { FlatListCustom } from '#/ui/lists/FlatListCustom';

/** What the grid tells each of its cards. */
interface Look {
  colors: ThemeColors;
  backgroundColor?: string;
  shadow?: boolean;
}

interface CustomElementsGridProps<Card> extends Look {
  /** What each card shows. */
  grid: readonly Card[];
  customComponent: ComponentType<Card & Look & { index: number; columns: number }>;
  columns?: number;
  /** Percent of the container. */
  width?: number;
}

/** Cards of any kind in rows. */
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
