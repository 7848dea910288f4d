/*
 * Fades its children between 80% and 40% opacity, over and over, until it is removed.
 */
import { useEffect, useState, type ReactNode } from 'react';
import { Animated } from 'react-native';
import { fade } from '../atoms/motion';

const breath = 1200;

/** The pulse of a skeleton, shown while something loads. */
export function SkeletonPulse({ children }: { children: ReactNode }) {
  const [opacity] = useState(() => new Animated.Value(0.8));
  useEffect(() => {
    const breathing = Animated.loop(Animated.sequence([fade(opacity, 0.4, breath), fade(opacity, 0.8, breath)]));
    breathing.start();
    // The loop has no end of its own, so it has to be stopped here.
    return () => breathing.stop();
  }, [opacity]);
  return <Animated.View style={{ width: '100%', opacity }}>{children}</Animated.View>;
}
