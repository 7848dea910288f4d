import { FlatListCustom } from './FlatListCustom';
import type { gridObj } from './gridObj';
import { GridTile, type GridLook } from './GridTile';

export interface GridFlatListProps extends GridLook {
  grid?: readonly gridObj[];
  /** Percent of the container's width. */
  width?: number;
}

/** A grid of tiles. */
export function GridFlatList({ grid = [], width = 100, columns = 2, ...look }: GridFlatListProps) {
  // The outer margins of the tiles are outside the width.
  return (
    <FlatListCustom
      width={`${width + 4}%`}
      columns={columns}
      list={grid.map((tile, index) => (
        <GridTile key={tile.testId ?? index} {...tile} {...look} columns={columns} />
      ))}
    />
  );
}
