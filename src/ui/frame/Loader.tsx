import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { useLang } from '#/foundation/services/useLang';
import { prefersReducedMotion, useNativeDriver } from '../atoms/motion';
import { ScreenModal } from './ScreenModal';

interface LoaderProps {
  isLoading?: boolean;
  color?: string;
  backgroundColor?: string;
}

/** Heights at rest, which make the five bars look like a sound wave. */
const bars = [0.47, 0.73, 1, 0.73, 0.47];
const size = 30;

/** Blocks the whole app while money or keys are in use. */
export function Loader({ isLoading = false, color, backgroundColor }: LoaderProps) {
  const { langText } = useLang();
  return (
    <ScreenModal visible={isLoading} name={langText.Loading} onRequestClose={() => undefined}>
      <View style={styles.backdrop} testID="loader">
        <View
          accessibilityRole="progressbar"
          accessibilityLabel={langText.Loading}
          style={[styles.box, { backgroundColor }]}
        >
          {isLoading && <Bars color={color} />}
        </View>
      </View>
    </ScreenModal>
  );
}

function Bars({ color }: Pick<LoaderProps, 'color'>) {
  const [phase] = useState(() => new Animated.Value(0));
  useEffect(() => {
    if (prefersReducedMotion()) return undefined;
    const swing = Animated.loop(
      Animated.timing(phase, { toValue: 1, duration: 1000, easing: Easing.linear, useNativeDriver }),
    );
    swing.start();
    return () => swing.stop();
  }, [phase]);
  return bars.map((height, index) => {
    // Each bar moves a little later than the one before it.
    const low = 0.15 + index * 0.15;
    const scaleY = phase.interpolate({ inputRange: [0, low, low + 0.2, 1], outputRange: [1, 0.4, 1, 1] });
    return (
      <Animated.View
        // The bars have no id but their position.
        // oxlint-disable-next-line react/no-array-index-key
        key={index}
        style={[styles.bar, { height: size * height, backgroundColor: color, transform: [{ scaleY }] }]}
      />
    );
  });
}

const styles = StyleSheet.create({
  backdrop: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0,0,0,0.5)' },
  box: {
    width: 100,
    height: 100,
    borderRadius: 10,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 3,
  },
  bar: { width: 4, borderRadius: 2 },
});
