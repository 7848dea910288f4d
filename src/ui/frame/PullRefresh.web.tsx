/*
 * Wraps content in a view that turns a downward drag into a refresh. One animated value, half the
 * drag distance, links the gesture to the round sign that slides in from above the edge. Letting
 * go sends the sign back and, after a long enough pull, calls the caller's refresh. While the
 * caller reports refreshing, a fixed position replaces the animated one.
 */
import { useState } from 'react';
import { ActivityIndicator, Animated, PanResponder, StyleSheet, View, type RefreshControlProps } from 'react-native';
import { move, sheetOut } from '../atoms/motion';
import { useScrollWindow } from '../lists/scrollWindow';

const enough = 64;

/** Pull to refresh, which browsers lack. It works with finger and mouse while the content is at its top. */
export function PullRefresh({ refreshing, onRefresh, tintColor, children, style, ...props }: RefreshControlProps) {
  const { progressViewOffset = 0 } = props;
  const scrollWindow = useScrollWindow();
  const [pulled] = useState(() => new Animated.Value(0));
  const release = () => move(pulled, 0, sheetOut).start();
  const pull = PanResponder.create({
    // Asked before the children get the gesture, so a drag across a button can still pull. It must
    // be clearly downward: with dx 10, a dy of 25 counts, but with dx 15 it doesn't, as 25 is
    // below 30.
    onMoveShouldSetPanResponderCapture: (_, { dx, dy }) =>
      dy > 10 && dy > 2 * Math.abs(dx) && (scrollWindow?.read().offset ?? 0) <= 0,
    onPanResponderMove: (_, { dy }) => pulled.setValue(Math.min(Math.max(dy / 2, 0), enough)),
    onPanResponderRelease: (_, { dy }) => {
      release();
      // Compared without the upper limit used for the sign: a drag of 128 gives 64 and refreshes,
      // 126 gives 63 and only lets the sign slide back.
      if (dy / 2 >= enough) onRefresh?.();
    },
    onPanResponderTerminate: release,
  });
  const translateY = refreshing
    ? 48 + progressViewOffset
    : pulled.interpolate({ inputRange: [0, enough], outputRange: [0, enough + progressViewOffset] });
  return (
    <View {...pull.panHandlers} style={style}>
      {children}
      <Animated.View
        style={[styles.sign, { backgroundColor: props.progressBackgroundColor, transform: [{ translateY }] }]}
      >
        <ActivityIndicator
          aria-hidden
          testID={refreshing ? 'refreshing' : undefined}
          animating={refreshing}
          color={tintColor}
        />
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  // Hidden above the content's edge, which cuts it off.
  sign: { position: 'absolute', top: -44, alignSelf: 'center', padding: 8, borderRadius: 50, pointerEvents: 'none' },
});
