import { AccessibilityInfo, Animated, Easing } from 'react-native';
import { platformOS } from '#/platform/device';

/** Durations in ms. */
export const press = 80;
export const change = 160;
export const sheetIn = 300;
export const sheetOut = 200;

const soft = Easing.bezier(0.2, 0, 0, 1);
/** Only phones can animate opacity and transforms without the JavaScript thread. */
export const useNativeDriver = platformOS !== 'web';

let reduced = false;
const setReduced = (on: boolean): void => void (reduced = on);
AccessibilityInfo.isReduceMotionEnabled().then(setReduced, () => undefined);
AccessibilityInfo.addEventListener('reduceMotionChanged', setReduced);

export const prefersReducedMotion = (): boolean => reduced;

/** For opacities. With reduced motion, these are still animated. */
export const fade = (value: Animated.Value, toValue: number, duration: number): Animated.CompositeAnimation =>
  Animated.timing(value, { toValue, duration, easing: soft, useNativeDriver });

/** For positions and sizes. With reduced motion, they change at once. */
export const move: typeof fade = (value, toValue, duration) => fade(value, toValue, reduced ? 0 : duration);
