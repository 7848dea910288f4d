import { useEffect, useRef, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { coveredByKeyboard } from '#/platform/keyboard';
import { raisedShadow } from '../atoms/shadows';
import { GenericText } from '../atoms/GenericText';
import { change, fade } from '../atoms/motion';
import { useTheme } from '../atoms/useTheme';
import { measureFoot, useButtonsInFront, useToast } from './toasts';
import { useSafeArea } from './useSafeArea';

/** 16 above the tab bar. */
const place = 84;

/**
 * Shows toasts, one at a time, above whatever is in front. It is rendered beside the navigator, and in each window
 * above it.
 */
export function ToastPill() {
  const toast = useToast();
  return toast ? <Pill {...toast} /> : null;
}

function Pill({ text, isLeaving }: NonNullable<ReturnType<typeof useToast>>) {
  const { colors } = useTheme();
  const { bottom } = useSafeArea();
  const layer = useRef<View>(null);
  const buttons = useButtonsInFront();
  const [foot, setFoot] = useState(0);
  const [opacity] = useState(() => new Animated.Value(0));
  useEffect(() => measureFoot(layer.current, setFoot), [text, buttons]);
  useEffect(() => fade(opacity, isLeaving ? 0 : 1, change).start(), [opacity, isLeaving]);
  return (
    <View ref={layer} collapsable={false} style={[StyleSheet.absoluteFill, styles.layer]}>
      <Animated.View
        testID="toast"
        style={[
          styles.pill,
          {
            bottom: Math.max(place + bottom, foot, coveredByKeyboard() + 16),
            // Invisible on the page, it separates the message from a box of the same colour.
            borderColor: colors.newThemeBG,
            backgroundColor: colors.primaryText,
            opacity,
          },
          raisedShadow(colors),
        ]}
      >
        <GenericText
          text={text}
          color={colors.newThemeBG}
          fontSize={14}
          fontWeight="400"
          styles={{ textAlign: 'center' }}
        />
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { zIndex: 200, pointerEvents: 'none' },
  pill: {
    position: 'absolute',
    alignSelf: 'center',
    maxWidth: '90%',
    paddingVertical: 10,
    paddingHorizontal: 18,
    borderRadius: 24,
    borderWidth: 2,
  },
});
