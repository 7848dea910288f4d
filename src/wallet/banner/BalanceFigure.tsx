/*
 * Draws a large amount on one line and crossfades it when the text changes. The state keeps the
 * text in view and, during a fade, the one before it; a single animated value drives both
 * opacities in opposite directions. When the fade ends, the old text is dropped, and one figure
 * remains. Each figure picks its own font size from its text, so a short and a long amount can
 * overlap at different sizes.
 */
import { useEffect, useState } from 'react';
import { Animated, useWindowDimensions, View } from 'react-native';
import { hexToRgbaColor } from '#/foundation/display';
import { unknown } from '#/foundation/format/worth';
import { GenericText, maxFontGrowth } from '#/ui/atoms/GenericText';
import { change, fade } from '#/ui/atoms/motion';
import { fittingSize } from '#/ui/atoms/textWidth';
import type { ThemeColors } from '#/ui/atoms/themes';

interface BalanceFigureProps {
  colors: ThemeColors;
  text: string;
  /** The width for it. A longer balance is written smaller. */
  room: number;
}

/** The large balance of a banner. A new value fades in while the old one fades out. */
export function BalanceFigure({ colors, text, room }: BalanceFigureProps) {
  // While before is set, a fade is under way and two figures are drawn.
  const [shown, show] = useState<{ text: string; before?: string }>({ text });
  // Setting state while rendering makes React render again at once, before the old state can be
  // seen. The condition ends it: going from $5.00 to $6.00 stores the new text with $5.00 as
  // before, and the next pass finds equal texts.
  if (shown.text !== text) show({ text, before: shown.text });
  const [progress] = useState(() => new Animated.Value(1));
  // This also runs on mount, but without an old text the opacity is fixed at 1, so the first
  // amount appears at once.
  useEffect(() => {
    progress.setValue(0);
    fade(progress, 1, change).start(({ finished }) => {
      // An interrupted fade reports finished as false and leaves the old text to the fade that
      // follows. The comparison keeps a late callback from clearing the state of a newer text.
      if (finished) show((now) => (now.text === text ? { text } : now));
    });
  }, [text, progress]);

  const rest = progress.interpolate({ inputRange: [0, 1], outputRange: [1, 0] });
  return (
    <View>
      <Animated.View style={{ opacity: shown.before ? progress : 1 }}>
        <Figure colors={colors} text={text} room={room} />
      </Animated.View>
      {shown.before && (
        <Animated.View
          aria-hidden
          style={{ position: 'absolute', top: 0, start: 0, width: 320, opacity: rest, pointerEvents: 'none' }}
        >
          <Figure colors={colors} text={shown.before} room={room} />
        </Animated.View>
      )}
    </View>
  );
}

/** Draws the decimals paler. */
function Figure({ colors, text, room }: BalanceFigureProps) {
  const { fontScale } = useWindowDimensions();
  // The placeholder for an unknown amount is never split, even if it contains a point. For
  // $1,234.5 the whole part is $1,234 and the decimals are .5.
  const point = text === unknown ? -1 : text.indexOf('.');
  const whole = point < 0 ? text : text.slice(0, point);
  const pale = hexToRgbaColor(colors.primaryText, 0.5);
  // Both parts share one size, computed from the full text. The room is divided by the font scale,
  // up to its limit, because the system enlarges the text afterwards. The tighter spacing gives
  // back 0.3 per letter: 10 letters in a room of 200 count as 203.
  const look = {
    colors,
    // The letters are a little closer than usual.
    fontSize: fittingSize(text, (room + 0.3 * text.length) / Math.min(maxFontGrowth, fontScale), 32),
    fontWeight: '800',
    styles: { lineHeight: 38, letterSpacing: -0.3 },
  } as const;
  // Without a point this is false, which React doesn't draw. The key is needed because the part
  // stands in an array.
  const decimals = point >= 0 && <GenericText key="decimals" {...look} text={text.slice(point)} color={pale} />;
  return <GenericText {...look} text={[whole, decimals]} numberOfLines={1} />;
}
