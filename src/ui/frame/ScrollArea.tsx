import { LinearGradient } from 'expo-linear-gradient';
import { useEffect, useRef, useState, type ReactNode, type RefObject } from 'react';
import {
  ScrollView,
  StyleSheet,
  View,
  type LayoutChangeEvent,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
} from 'react-native';
import { hexToRgbaColor } from '#/foundation/display';
import { createListeners } from '#/foundation/listeners';
import { platformOS } from '#/platform/device';
import { prefersReducedMotion } from '../atoms/motion';
import type { ThemeColors } from '../atoms/themes';
import { ScrollWindowContext, type ScrollWindow } from '../lists/scrollWindow';
import { PullRefresh } from './PullRefresh';

interface ScrollAreaProps {
  colors: ThemeColors;
  children: ReactNode;
  spaceBelow: number;
  /** How much of the free space above belongs to the area. Content fades out there as it scrolls away. */
  softEdge: number;
  /** At least as high as the area, instead of growing to fill it. */
  flexGrowDisabled?: boolean;
  /** Loads more. Returns false if that is too soon after the last time. */
  onDragEnd?: () => boolean;
  /** Only if the user can pull. */
  pull?: { refreshing: boolean; onRefresh: () => void };
  scrollRef: RefObject<ScrollView | null>;
}

/** The space below a view that is scrolled into view. */
const margin = 16;

/** The viewport that virtualised lists look through, kept up to date. */
function createWindow() {
  const listeners = createListeners<'scroll' | 'size'>();
  let offset = 0;
  let height = 0;
  let contentHeight = 0;
  let content: View | null = null;
  let scrollTo: (y: number) => void = () => undefined;
  const scrollWindow: ScrollWindow = {
    read: () => ({ offset, height }),
    listen: listeners.add,
    measure: (view, answer) => {
      if (content) view.measureLayout(content, (_, top) => answer(top));
    },
    reveal: (view) => {
      if (!content) return;
      view?.measureLayout(content, (_left, top, _width, size) => {
        const y = top + size + margin - height;
        if (y > offset) scrollTo(y);
      });
    },
  };
  return {
    scrollWindow,
    /** The last row is in view, ignoring the free space below it. */
    isAtEnd: (spaceBelow: number): boolean => offset + height + spaceBelow >= contentHeight,
    setContent: (view: View | null): void => void (content = view),
    setScrollTo: (scroll: typeof scrollTo): void => void (scrollTo = scroll),
    onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>): void => {
      offset = nativeEvent.contentOffset.y;
      listeners.tell('scroll');
    },
    onLayout: ({ nativeEvent }: LayoutChangeEvent): void => {
      height = nativeEvent.layout.height;
      listeners.tell('size');
    },
    onContentSizeChange: (_width: number, contentSize: number): void => {
      contentHeight = contentSize;
      listeners.tell('size');
    },
  };
}

/**
 * Browsers have no event for the end of a drag, so the end of a scroll counts. At the end of the content nothing
 * scrolls any more, so a load that came too soon is retried while the list is at its end.
 */
function useDragEnd(onDragEnd: ScrollAreaProps['onDragEnd'], isAtEnd: () => boolean) {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  const latest = useRef(onDragEnd);
  useEffect(() => void (latest.current = onDragEnd), [onDragEnd]);
  if (platformOS !== 'web') return { onScrollEndDrag: onDragEnd };
  const tell = () => {
    if (latest.current?.() === false && isAtEnd()) timer.current = setTimeout(tell, 250);
  };
  return {
    onScrolled: () => {
      clearTimeout(timer.current);
      timer.current = setTimeout(tell, 150);
    },
  };
}

/** The scrolling part of a frame. */
export function ScrollArea({ colors, children, softEdge, onDragEnd, pull, scrollRef, ...props }: ScrollAreaProps) {
  const [area] = useState(() => createWindow());
  const { scrollWindow, setContent, setScrollTo, onScroll, onLayout, onContentSizeChange } = area;
  useEffect(
    () => setScrollTo((y) => scrollRef.current?.scrollTo({ y, animated: !prefersReducedMotion() })),
    [setScrollTo, scrollRef],
  );
  const { onScrollEndDrag, onScrolled } = useDragEnd(onDragEnd, () => area.isAtEnd(props.spaceBelow));
  const [isScrolled, setScrolled] = useState(false);
  return (
    <ScrollWindowContext value={scrollWindow}>
      <View style={[styles.area, { marginTop: -softEdge }]}>
        <ScrollView
          ref={scrollRef}
          testID="frame_scroll"
          nestedScrollEnabled
          keyboardShouldPersistTaps="handled"
          automaticallyAdjustKeyboardInsets
          scrollEventThrottle={16}
          onScroll={(event) => {
            onScroll(event);
            setScrolled(event.nativeEvent.contentOffset.y > 0);
            onScrolled?.();
          }}
          onScrollEndDrag={onScrollEndDrag}
          onLayout={onLayout}
          onContentSizeChange={onContentSizeChange}
          refreshControl={
            pull && (
              <PullRefresh
                {...pull}
                progressViewOffset={softEdge}
                tintColor={colors.primaryText}
                colors={[colors.primaryText]}
                progressBackgroundColor={colors.shadedBG}
              />
            )
          }
          style={{ width: '100%' }}
          contentContainerStyle={props.flexGrowDisabled ? { minHeight: '100%' } : { flexGrow: 1 }}
        >
          <View
            ref={setContent}
            collapsable={false}
            style={{
              flexGrow: 1,
              width: '100%',
              alignItems: 'center',
              paddingTop: softEdge,
              paddingBottom: props.spaceBelow,
            }}
          >
            {children}
          </View>
        </ScrollView>
        {isScrolled && softEdge > 0 && (
          <LinearGradient
            colors={[colors.newThemeBG, hexToRgbaColor(colors.newThemeBG, 0)]}
            style={[styles.edge, { height: softEdge }]}
          />
        )}
      </View>
    </ScrollWindowContext>
  );
}

const styles = StyleSheet.create({
  area: { flexGrow: 1, flexShrink: 1, width: '100%' },
  edge: { position: 'absolute', top: 0, start: 0, end: 0, pointerEvents: 'none' },
});
