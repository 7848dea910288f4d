import { Fragment, useCallback, useEffect, useRef, useState, type ReactNode } from 'react';
import { View } from 'react-native';
import { useScrollWindow } from '../frame/scrollWindow';
import { RowHeights } from './rowHeights';

interface RowsInViewProps {
  count: number;
  /** What a row is usually high, until rows have been measured. */
  rowHeight: number;
  children: (index: number) => ReactNode;
}

/** Shorter lists are drawn whole. */
const short = 30;

/** Draws the rows of a long list that are in the frame's view or near it, and an empty space for the others. */
export function RowsInView({ count, rowHeight, children }: RowsInViewProps) {
  const scroll = useScrollWindow();
  const list = useRef<View>(null);
  const [heights] = useState(() => new RowHeights(rowHeight));
  const [drawn, setDrawn] = useState({ from: 0, to: short / 2 });
  const isLong = count > short && scroll !== undefined;

  const look = useCallback(() => {
    if (!isLong || !list.current) return;
    scroll.measure(list.current, (top) => {
      const { offset, height } = scroll.read();
      // A screenful more on each side, so that quick scrolling finds the rows there.
      const { from, to } = heights.touching(offset - top - height, offset - top + 2 * height, count);
      setDrawn((before) => (before.from === from && before.to === to ? before : { from, to }));
    });
  }, [isLong, scroll, heights, count]);

  useEffect(() => {
    look();
    return isLong ? scroll.listen(look) : undefined;
  }, [look, isLong, scroll]);

  const from = isLong ? Math.min(drawn.from, count) : 0;
  const to = isLong ? Math.min(drawn.to, count) : count;
  const rows = Array.from({ length: to - from }, (_, place) => from + place);
  if (!isLong) return rows.map((index) => <Fragment key={index}>{children(index)}</Fragment>);
  return (
    <View ref={list} style={{ width: '100%' }}>
      <View style={{ height: heights.between(0, from) }} />
      {rows.map((index) => (
        <View key={index} onLayout={({ nativeEvent }) => heights.set(index, nativeEvent.layout.height)}>
          {children(index)}
        </View>
      ))}
      <View style={{ height: heights.between(to, count) }} />
    </View>
  );
}
