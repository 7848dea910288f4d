import { useEffect, useState } from 'react';
import { Animated } from 'react-native';
import { onToast, type Toast } from '#/foundation/toast';
import { coveredByKeyboard } from '#/platform/keyboard';
import { raisedShadow } from '../atoms/depth';
import { GenericText } from '../atoms/GenericText';
import { change, fade } from '../atoms/motion';
import { useTheme } from '../atoms/useTheme';
import { useEdges } from './useEdges';

const shown: Record<Toast['duration'], number> = { short: 2000, long: 3500 };
/** 16 above the tab bar. */
const place = 84;

/** Passing messages, one at a time, over whatever screen is in front. Stands once, beside the navigator. */
export function ToastPill() {
  const { colors } = useTheme();
  const { bottom } = useEdges();
  const [waiting, setWaiting] = useState<readonly Toast[]>([]);
  const [toast] = waiting;
  const [opacity] = useState(() => new Animated.Value(0));

  // What went wrong and what follows from it are often told together: both are to be read, and neither twice.
  useEffect(() => onToast((next) => setWaiting((all) => (all.at(-1)?.text === next.text ? all : [...all, next]))), []);
  useEffect(() => {
    if (!toast) return undefined;
    fade(opacity, 1, change).start();
    const timer = setTimeout(
      () => fade(opacity, 0, change).start(({ finished }) => finished && setWaiting(([, ...rest]) => rest)),
      shown[toast.duration],
    );
    return () => clearTimeout(timer);
  }, [toast, opacity]);

  if (!toast) return null;
  return (
    <Animated.View
      testID="toast"
      accessibilityRole="alert"
      accessibilityLiveRegion="polite"
      style={[
        {
          position: 'absolute',
          bottom: Math.max(place + bottom, coveredByKeyboard() + 16),
          alignSelf: 'center',
          maxWidth: '90%',
          zIndex: 200,
          paddingVertical: 10,
          paddingHorizontal: 18,
          borderRadius: 24,
          // Unseen on the page, it keeps a message apart from a button of the same colour.
          borderWidth: 2,
          borderColor: colors.newThemeBG,
          backgroundColor: colors.primaryText,
          opacity,
          pointerEvents: 'none',
        },
        raisedShadow(colors),
      ]}
    >
      <GenericText
        text={toast.text}
        color={colors.newThemeBG}
        fontSize={14}
        fontWeight="400"
        styles={{ textAlign: 'center' }}
      />
    </Animated.View>
  );
}
