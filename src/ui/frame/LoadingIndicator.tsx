/*
 * Shows a spinner in a small pill that can follow the edge of the scrolling frame. On each scroll
 * it compares its resting place with the visible part and moves up by the excess. While hidden,
 * the pill isn't mounted, so it neither listens nor keeps an old lift.
 */
import { useEffect, useRef, useState } from 'react';
import { ActivityIndicator, View } from 'react-native';
import { useLang } from '#/foundation/services/useLang';
import { raisedShadow } from '../atoms/shadows';
import type { ThemeColors } from '../atoms/themes';
import { useColors } from '../atoms/useTheme';
import { useScrollWindow } from '../lists/scrollWindow';

interface LoadingIndicatorProps {
  colors?: ThemeColors;
  hidden?: boolean;
  /** Moves up to the frame's edge if the content reaches beyond it. */
  staysInView?: boolean;
}

/** A small loading sign. The content stays usable. */
export const LoadingIndicator = ({ hidden, ...props }: LoadingIndicatorProps) => (hidden ? null : <Pill {...props} />);

/**
 * The pill's height: a padding of 8 on both sides and the 20 of a small `ActivityIndicator`. It
 * has to change with them.
 */
const size = 36;
const margin = 4;

function Pill({ staysInView = false, ...props }: LoadingIndicatorProps) {
  const colors = useColors(props.colors);
  const { shadedBG, primaryText } = colors;
  const { langText } = useLang();
  const place = useRef<View>(null);
  const scroll = useScrollWindow();
  const [lift, setLift] = useState(0);
  useEffect(() => {
    if (!staysInView || !scroll) return undefined;
    const look = () => {
      if (!place.current) return;
      scroll.measure(place.current, (top) => {
        const { offset, height } = scroll.read();
        // With `top` 700, `offset` 100 and `height` 600, the pill is lifted by 40. With `top` 500
        // the sum is negative, and it rests in its place.
        setLift(Math.max(0, top + size + margin - offset - height));
      });
    };
    // Looks once at the start, as the listener only hears of later changes.
    look();
    return scroll.listen(look);
  }, [staysInView, scroll]);
  // The outer view is measured and only the inner one is moved, so the lift doesn't affect the
  // next measurement.
  return (
    <View ref={place} collapsable={false} style={{ marginTop: 16, alignSelf: 'center' }}>
      <View
        testID="loading_soft"
        style={[
          { padding: 8, borderRadius: 50, backgroundColor: shadedBG, transform: [{ translateY: -lift }] },
          lift > 0 && raisedShadow(colors),
        ]}
      >
        <ActivityIndicator accessibilityLabel={langText.Loading} color={primaryText} />
      </View>
    </View>
  );
}
