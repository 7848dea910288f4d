import { useEffect, useEffectEvent, useLayoutEffect, useReducer, useState, type ReactNode } from 'react';
import { Animated, Dimensions, PanResponder, View } from 'react-native';
import { isRTL } from '#/foundation/constants';
import { change, fade, move } from '../atoms/motion';
import { useTheme } from '../atoms/useTheme';
import { swipeSideways } from './swipeSideways';

export interface MainSliderProps {
  bannersCount: number;
  slideItem: (index: number) => ReactNode;
  indexStart?: number;
  /** Called with the slide's index after each swipe. */
  setIndex?: (index: number) => void;
  /** Changes the slide, for callers with their own buttons. */
  bannerIndex?: number;
}

interface Place {
  index: number;
  /** Counts all swipes, even those that lead nowhere. */
  swipes: number;
  /** Direction of the last swipe: forward 1, back -1, nowhere 0. */
  way: number;
}

/** A carousel that shows one slide at a time, changed by swiping. */
export function MainSlider({ bannersCount, slideItem, indexStart = 0, setIndex, bannerIndex }: MainSliderProps) {
  const { colors } = useTheme();
  const last = Math.max(0, bannersCount - 1);
  const [place, go] = useReducer(
    (from: Place, to: { by: number } | { index: number }): Place => {
      if ('index' in to) return { ...from, ...to };
      const index = Math.max(0, Math.min(from.index + to.by, last));
      return { index, swipes: from.swipes + 1, way: index - from.index };
    },
    { index: bannerIndex ?? indexStart, swipes: 0, way: 0 },
  );
  const [given, setGiven] = useState(bannerIndex);
  if (bannerIndex !== given) {
    setGiven(bannerIndex);
    if (bannerIndex !== undefined) go({ index: bannerIndex });
  }
  const index = Math.min(place.index, last);

  const tell = useEffectEvent(() => setIndex?.(index));
  useEffect(() => {
    // Called at once: a late call could undo the next swipe.
    if (place.swipes > 0) tell();
  }, [place.swipes]);

  const { handlers, style } = useSwipes(place, go);
  if (bannersCount < 1) return null;
  return (
    <View style={{ width: '90%', alignSelf: 'center' }}>
      <Animated.View {...handlers} style={style}>
        {slideItem(index)}
      </Animated.View>
      {bannersCount > 1 && (
        <Dots count={bannersCount} chosen={index} on={colors.primaryText} off={colors.newThemeColor} />
      )}
    </View>
  );
}

const Dots = ({ count, chosen, on, off }: { count: number; chosen: number; on: string; off: string }) => (
  <View
    style={{ flexDirection: 'row', alignSelf: 'center', justifyContent: 'center', gap: 6, width: 200, marginTop: 12 }}
  >
    {Array.from({ length: count }, (_, dot) => (
      <View
        key={dot}
        style={{
          width: dot === chosen ? 32 : 6,
          height: 6,
          borderRadius: 3,
          backgroundColor: dot === chosen ? on : off,
        }}
      />
    ))}
  </View>
);

/** From this distance on, a movement counts as a swipe. */
const deliberate = 8;
const forward = isRTL ? -1 : 1;

/** The slide follows the finger. A swipe slides the next one in from the side. */
function useSwipes({ swipes, way }: Place, go: (step: { by: number }) => void) {
  const [travel] = useState(() => new Animated.Value(0));
  const [opacity] = useState(() => new Animated.Value(1));
  const [settle] = useState(() => () => Animated.parallel([move(travel, 0, change), fade(opacity, 1, change)]).start());

  const [{ panHandlers }] = useState(() =>
    PanResponder.create({
      // A swipe that starts on a button doesn't press it.
      onMoveShouldSetPanResponderCapture: (_, { dx, dy }) => Math.abs(dx) > deliberate && Math.abs(dx) > Math.abs(dy),
      onPanResponderTerminationRequest: () => false,
      onPanResponderMove: (_, { dx }) => travel.setValue(dx),
      onPanResponderRelease: (_, { dx }) => {
        const swipe = swipeSideways({ travel: dx, windowWidth: Dimensions.get('window').width });
        if (swipe === 'left') go({ by: forward });
        else if (swipe === 'right') go({ by: -forward });
        else settle();
      },
      onPanResponderTerminate: settle,
    }),
  );

  useLayoutEffect(() => {
    if (way) {
      travel.setValue(way * forward * 80);
      opacity.setValue(0);
    }
    settle();
  }, [swipes, way, travel, opacity, settle]);
  // Otherwise a mouse would select text, and the browser would drag it at the next swipe.
  return {
    handlers: panHandlers,
    style: { opacity, transform: [{ translateX: travel }], userSelect: 'none' as const },
  };
}
