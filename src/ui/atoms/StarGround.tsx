import { LinearGradient as Fill } from 'expo-linear-gradient';
import { useId } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Defs, LinearGradient, Path, Stop } from 'react-native-svg';
import { isRTL } from '#/foundation/constants';
import { hexToRgbaColor } from '#/foundation/display';
import { isDark, type ThemeColors } from './themes';

const grid = 34;
const width = 210;
const height = 104;

/** The path of an eight-pointed star. `turn` counts sixteenths of a circle. */
function star(x: number, y: number, radius: number, turn: number): string {
  const points = Array.from({ length: 16 }, (_, corner) => {
    const angle = ((corner + turn) * Math.PI) / 8;
    const reach = corner % 2 ? radius * 0.7654 : radius;
    return `${(x + reach * Math.cos(angle)).toFixed(2)} ${(y + reach * Math.sin(angle)).toFixed(2)}`;
  });
  return `M${points.join('L')}Z`;
}

const places = Array.from({ length: 24 }, (_, place) => [
  width - 2 - (place % 6) * grid,
  10 + Math.floor(place / 6) * grid,
]);
const stars = places.map(([x = 0, y = 0]) => star(x, y, grid / 2, 0) + star(x, y, 9.18, 1)).join('');

/** Opacity of the colour at the far end, and of the stars there, for light and dark themes. */
const strengths = {
  usual: { day: { fill: 0.38, stars: 0.8 }, night: { fill: 0.3, stars: 0.45 } },
  faint: { day: { fill: 0.28, stars: 0.47 }, night: { fill: 0.24, stars: 0.26 } },
};

interface StarGroundProps {
  colors: ThemeColors;
  colour: string;
  /** For boxes with a text over their far end. */
  faint?: boolean;
}

/** A background that fills its box: it fades into a colour towards its far end, under a pattern of stars. */
export function StarGround({ colors, colour, faint = false }: StarGroundProps) {
  // In a browser, all drawings of a page share their ids.
  const fade = `stars${useId()}`;
  const strength = strengths[faint ? 'faint' : 'usual'][isDark(colors) ? 'night' : 'day'];
  return (
    <View
      aria-hidden
      style={[
        StyleSheet.absoluteFill,
        { overflow: 'hidden', backgroundColor: colors.shadedBG, pointerEvents: 'none' },
        isRTL && { transform: [{ scaleX: -1 }] },
      ]}
    >
      <Fill
        colors={[hexToRgbaColor(colour, 0), hexToRgbaColor(colour, strength.fill)]}
        locations={[0.45, 1]}
        start={{ x: 0, y: 0.15 }}
        end={{ x: 1, y: 0.85 }}
        style={StyleSheet.absoluteFill}
      />
      <View style={[{ position: 'absolute', top: 0 }, isRTL ? { start: 0 } : { end: 0 }]}>
        <Svg width={width} height={height}>
          <Defs>
            <LinearGradient id={fade} gradientUnits="userSpaceOnUse" x1={56} y1={0} x2={width} y2={0}>
              <Stop offset="0" stopColor={colour} stopOpacity={0} />
              <Stop offset="1" stopColor={colour} stopOpacity={strength.stars} />
            </LinearGradient>
          </Defs>
          <Path d={stars} fill="none" stroke={`url(#${fade})`} strokeLinejoin="round" />
        </Svg>
      </View>
    </View>
  );
}
