/*
 * Lets two fingers zoom the content and one finger move it once it is enlarged. Touches go through
 * a PanResponder to zoomBy, whose result is written straight into animated values, so a gesture
 * moves the view without rendering React again.
 */
import { useMemo, type ReactNode } from 'react';
import { Animated, PanResponder, View, type GestureResponderEvent } from 'react-native';
import { unzoomed, zoomBy, type Touch, type Zoom } from './zoom';

interface ZoomAreaProps {
  width: number;
  height: number;
  children: ReactNode;
}

const touchesOf = ({ nativeEvent }: GestureResponderEvent): Touch[] => nativeEvent.touches.slice(0, 2);

/** Pinch to zoom, then one finger to pan. */
function createZoomer({ width, height }: Omit<ZoomAreaProps, 'children'>) {
  const values = { scale: new Animated.Value(1), x: new Animated.Value(0), y: new Animated.Value(0) };
  let now: Zoom = unzoomed;
  // Each move is calculated from the start of the gesture, not from the previous move, so small
  // errors don't add up.
  let start = { zoom: now, touches: [] as Touch[] };
  const begin = (event: GestureResponderEvent) => {
    start = { zoom: now, touches: touchesOf(event) };
  };
  // At scale 1 a single finger is left alone, so the screen around can still scroll.
  const isWanted = (event: GestureResponderEvent) => event.nativeEvent.touches.length > 1 || now.scale > 1;
  const { panHandlers } = PanResponder.create({
    onStartShouldSetPanResponder: isWanted,
    onMoveShouldSetPanResponder: isWanted,
    onMoveShouldSetPanResponderCapture: isWanted,
    // Otherwise the screen would scroll.
    onPanResponderTerminationRequest: () => false,
    onPanResponderGrant: begin,
    // When a finger is added or lifted, the gesture starts over from the current zoom, so the
    // content doesn't jump.
    onPanResponderMove: (event) => {
      const touches = touchesOf(event);
      // The number of fingers has changed.
      if (touches.length !== start.touches.length) return begin(event);
      now = zoomBy(start.zoom, start.touches, touches, { width, height });
      values.scale.setValue(now.scale);
      values.x.setValue(now.x);
      values.y.setValue(now.y);
    },
  });
  return { panHandlers, values };
}

/** Lets the user zoom its content with two fingers (pinch). */
export function ZoomArea({ width, height, children }: ZoomAreaProps) {
  // Without the memo each render would lose the zoom. A new size does start again unzoomed.
  const { panHandlers, values } = useMemo(() => createZoomer({ width, height }), [width, height]);
  // The order matters: with the scale last, x and y stay in screen points. An x of 10 at scale 2
  // moves the content by 10, not 20.
  const transform = [{ translateX: values.x }, { translateY: values.y }, { scale: values.scale }];
  return (
    <View {...panHandlers} testID="zoom_area" style={{ width, height, overflow: 'hidden' }}>
      <Animated.View style={{ width, height, transform }}>{children}</Animated.View>
    </View>
  );
}
