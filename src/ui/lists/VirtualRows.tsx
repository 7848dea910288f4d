import { Fragment, memo, useEffect, useEffectEvent, useRef, useState, type ReactNode } from 'react';
import { View } from 'react-native';
import { BlockHeights, oneBlockMore } from './blockHeights';
import { useScrollWindow, type ScrollWindow } from './scrollWindow';
import { UndrawnRows } from './UndrawnRows';

interface VirtualRowsProps {
  count: number;
  /** The usual height of a row, until rows have been measured. */
  rowHeight: number;
  /** Renders one row. */
  children: (index: number) => ReactNode;
}

/** Shorter lists are rendered completely. */
const short = 30;
/** How many rows are added or removed together: as many as a slow phone renders in one frame. */
const rowsInBlock = 2;

/** Virtualises a long list: renders only the rows in view or near it, and an empty space for the others. */
export function VirtualRows({ count, rowHeight, children }: VirtualRowsProps) {
  const scroll = useScrollWindow();
  if (count <= short || !scroll) return <Rows from={0} to={count} row={children} />;
  return <LongList scroll={scroll} count={count} rowHeight={rowHeight} row={children} />;
}

interface LongListProps {
  scroll: ScrollWindow;
  count: number;
  rowHeight: number;
  row: (index: number) => ReactNode;
}

function LongList({ scroll, count, rowHeight, row }: LongListProps) {
  const list = useRef<View>(null);
  const [heights] = useState(() => new BlockHeights(rowHeight * rowsInBlock));
  const [drawn, setDrawn] = useState({ from: 0, to: 8 });
  const blocks = Math.ceil(count / rowsInBlock);

  const top = useRef<number>(undefined);
  const frame = useRef<number>(undefined);

  const drawMore = useEffectEvent(() => {
    frame.current = undefined;
    if (top.current === undefined) return;
    const { offset, height } = scroll.read();
    const start = offset - top.current;
    const inView = heights.touching(start, start + height, blocks);
    // One more screen on each side, for quick scrolling.
    const around = heights.touching(start - height, start + 2 * height, blocks);
    setDrawn(oneBlockMore(drawn, inView, around));
  });
  const drawSoon = useEffectEvent(() => {
    frame.current ??= requestAnimationFrame(drawMore);
  });
  // Once a block is rendered, the next one follows.
  useEffect(() => drawSoon(), [drawn]);

  useEffect(() => {
    const measure = () => {
      if (!list.current) return;
      scroll.measure(list.current, (measured) => {
        top.current = measured;
        drawSoon();
      });
    };
    measure();
    // Scrolling moves the list with everything above it, so measuring each time is unnecessary, and would take most of
    // a frame.
    return scroll.listen((change) => (change === 'scroll' && top.current !== undefined ? drawSoon() : measure()));
  }, [scroll, heights, blocks]);

  const from = Math.min(drawn.from, blocks);
  const to = Math.min(drawn.to, blocks);
  return (
    <View ref={list} style={{ width: '100%' }}>
      <UndrawnRows height={heights.between(0, from)} rowHeight={rowHeight} areAbove />
      {Array.from({ length: to - from }, (_, place) => (
        <Block key={from + place} block={from + place} count={count} row={row} heights={heights} />
      ))}
      <UndrawnRows height={heights.between(to, blocks)} rowHeight={rowHeight} />
    </View>
  );
}

interface BlockProps extends Pick<LongListProps, 'count' | 'row'> {
  block: number;
  heights: BlockHeights;
}

const Block = memo(function Block({ block, count, row, heights }: BlockProps) {
  const from = block * rowsInBlock;
  return (
    <View onLayout={({ nativeEvent }) => heights.set(block, nativeEvent.layout.height)}>
      <Rows from={from} to={Math.min(from + rowsInBlock, count)} row={row} />
    </View>
  );
});

const Rows = ({ from, to, row }: { from: number; to: number; row: LongListProps['row'] }) =>
  Array.from({ length: to - from }, (_, place) => <Fragment key={from + place}>{row(from + place)}</Fragment>);
