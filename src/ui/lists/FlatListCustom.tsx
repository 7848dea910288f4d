/*
 * Cuts the list into rows and lets VirtualRows ask for them by index. Five elements in two columns
 * make three rows, and row 2 takes slice(4, 6), which holds just the last one. An empty list still
 * has one empty row.
 */
import { Fragment, type ReactNode } from 'react';
import { View, type DimensionValue } from 'react-native';
import { VirtualRows } from './VirtualRows';

interface FlatListCustomProps {
  list?: readonly ReactNode[];
  columns?: number;
  width?: DimensionValue;
}

/** Approximate height of a row of tiles. */
const rowHeight = 120;

/** Arranges elements in rows with this many columns. */
export const FlatListCustom = ({ list = [], columns = 2, width = '100%' }: FlatListCustomProps) => (
  <VirtualRows count={Math.max(1, Math.ceil(list.length / columns))} rowHeight={rowHeight}>
    {(row) => (
      <View style={{ flexDirection: 'row', alignSelf: 'center', width }}>
        {list.slice(row * columns, (row + 1) * columns).map((element, column) => (
          <Fragment key={column}>{element}</Fragment>
        ))}
      </View>
    )}
  </VirtualRows>
);
