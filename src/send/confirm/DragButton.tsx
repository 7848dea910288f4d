import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { Animated, PanResponder, StyleSheet, View, type DimensionValue } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { isRTL } from '#/foundation/constants';
import { hexToRgbaColor } from '#/foundation/display';
import { platformOS } from '#/platform/device';
import { markDisabled } from '#/platform/focusInto';
import { AccentGround } from '#/ui/atoms/AccentGround';
import { GenericText } from '#/ui/atoms/GenericText';
import { Icon } from '#/ui/atoms/Icon';
import { rememberPress } from '#/ui/atoms/lastPress';
import { prefersReducedMotion, useNativeDriver } from '#/ui/atoms/motion';
import { inkOn } from '#/ui/atoms/readable';
import type { ThemeColors } from '#/ui/atoms/themes';
import { useSpokenWord } from '#/ui/inputs/useSpokenWord';
import { dragged, settled, travelOf } from '../lib/swipe';

interface DragButtonProps {
  colors: ThemeColors;
  /** Names the action. It fades while the knob moves. */
  label: string;
  /** Replaces the label at the end. */
  labelDone: string;
  disabled: boolean;
  /** Called when the knob has come to rest at the far end. */
  onSwiped: () => void;
  /** Every change puts the knob back to the start. */
  resetPosition: unknown;
  width?: DimensionValue;
}

const height = 54;
const padding = 6;
const knob = height - 2 * padding;
/** The direction of a swipe. */
const way = isRTL ? -1 : 1;

/** The knob's movements. They are kept outside of rendering, as a drag outlives many renders. */
function createKnob(onEnd: () => void) {
  /** 0 at the start, 1 at the far end. */
  const progress = new Animated.Value(0);
  let track = { width: 0, knob };
  let distance = 0;
  let from = 0;

  const place = (next: number) => {
    distance = next;
    progress.setValue(next / (travelOf(track) || 1));
  };
  const settle = () => {
    const travel = travelOf(track);
    const goal = settled(track, distance);
    const isThere = travel > 0 && goal === travel;
    if (goal === distance || prefersReducedMotion()) {
      place(goal);
      if (isThere) onEnd();
      return;
    }
    distance = goal;
    Animated.spring(progress, {
      toValue: goal / travel,
      tension: 50,
      friction: 7,
      // Without these thresholds, the last fraction of a point takes as long as the whole way before it.
      restDisplacementThreshold: 0.005,
      restSpeedThreshold: 0.05,
      useNativeDriver,
    }).start(({ finished }) => finished && isThere && onEnd());
  };
  const { panHandlers } = PanResponder.create({
    onStartShouldSetPanResponder: () => true,
    onPanResponderTerminationRequest: () => false,
    onPanResponderGrant: () => {
      rememberPress('other');
      progress.stopAnimation();
      from = distance;
    },
    onPanResponderMove: (_, { dx }) => place(dragged(track, from, dx * way)),
    onPanResponderRelease: settle,
    onPanResponderTerminate: settle,
  });
  return {
    progress,
    panHandlers,
    setWidth: (width: number) => void (track = { ...track, width }),
    reset: () => {
      progress.stopAnimation();
      place(0);
    },
  };
}

/** Clicks by keyboards and screen readers have no mouse button (`detail` is 0). A plain tap does nothing. */
const byKey =
  (activate: () => void) =>
  ({ detail }: { detail: number }) => {
    if (detail === 0) activate();
  };

/**
 * A swipe button: the user drags a knob along a track, which doesn't happen by accident. Keyboards and screen readers
 * can press it.
 */
export function DragButton(props: DragButtonProps) {
  const { colors, label, labelDone, disabled, onSwiped, resetPosition, width = '85%' } = props;
  const [travel, setTravel] = useState(0);
  const [swipes, setSwipes] = useState(0);
  const [{ progress, panHandlers, setWidth, reset }] = useState(() =>
    createKnob(() => setSwipes((count) => count + 1)),
  );

  useEffect(reset, [resetPosition, reset]);
  const tell = useEffectEvent(() => (disabled ? reset() : onSwiped()));
  useEffect(() => {
    if (swipes > 0) tell();
  }, [swipes]);

  const activate = () => {
    if (!disabled) onSwiped();
  };
  // It stays focusable while disabled, as its label says why.
  const button = useRef<View>(null);
  useLayoutEffect(() => markDisabled(button.current, disabled), [disabled]);
  useSpokenWord(label, disabled);

  const { primaryText, newThemeBG, newThemeColor } = colors;
  const labels = [
    { text: label, opacity: [1, 1, 0] },
    { text: labelDone, opacity: [0, 0, 1] },
  ];
  return (
    <View style={[styles.frame, { width, borderColor: primaryText, pointerEvents: disabled ? 'none' : 'auto' }]}>
      <View
        testID="send_confirm"
        accessible
        // React Native Web returns the focus to it after the loader, and would take it out of the Tab order.
        tabIndex={0}
        accessibilityRole="button"
        accessibilityLabel={label}
        ref={button}
        accessibilityActions={[{ name: 'activate' }]}
        onAccessibilityAction={activate}
        {...(platformOS === 'web' && { onClick: byKey(activate) })}
        style={[StyleSheet.absoluteFill, { borderRadius: height }]}
      />
      {/* The visible part. */}
      <View
        aria-hidden
        onLayout={({ nativeEvent: { layout } }) => {
          setWidth(layout.width);
          setTravel(travelOf({ width: layout.width, knob }));
        }}
        style={styles.track}
      >
        <View style={[StyleSheet.absoluteFill, styles.ground, { opacity: disabled ? 0.5 : 1 }]}>
          <AccentGround colors={colors} />
        </View>
        {labels.map(({ text, opacity }) => (
          <Animated.View
            key={opacity.join()}
            style={[
              StyleSheet.absoluteFill,
              styles.label,
              { opacity: progress.interpolate({ inputRange: [0, 0.5, 1], outputRange: opacity }) },
            ]}
          >
            <GenericText
              colors={colors}
              text={text}
              color={inkOn(newThemeColor, colors)}
              fontSize={Math.max(13, Math.min(17, Math.floor(370 / text.length)))}
              fontWeight="600"
              numberOfLines={2}
              styles={{ textAlign: 'center' }}
            />
          </Animated.View>
        ))}
        <Animated.View
          {...panHandlers}
          testID="send_swipe"
          style={[
            styles.knob,
            {
              backgroundColor: primaryText,
              transform: [{ translateX: progress.interpolate({ inputRange: [0, 1], outputRange: [0, travel * way] }) }],
            },
          ]}
        >
          <Icon image={ImageUri.swipeIcon} size={knob - 2 * padding} tintColor={newThemeBG} turns />
        </Animated.View>
      </View>
      {disabled && <View style={[StyleSheet.absoluteFill, { backgroundColor: hexToRgbaColor(newThemeBG, 0.5) }]} />}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: {
    height,
    alignSelf: 'center',
    padding: padding - 2,
    borderWidth: 2,
    borderRadius: height,
    overflow: 'hidden',
  },
  track: { height: knob },
  ground: { borderRadius: knob, overflow: 'hidden' },
  label: { justifyContent: 'center', paddingHorizontal: knob + 4, pointerEvents: 'none' },
  knob: { width: knob, height: knob, alignItems: 'center', justifyContent: 'center', borderRadius: knob },
});
