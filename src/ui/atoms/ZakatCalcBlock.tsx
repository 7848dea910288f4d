/*
 * Draws four square keys in two rows, hidden from screen readers as they are mere decoration. One
 * set of colours serves all four, taken from the props or else from the theme.
 */
import { View } from 'react-native';
import { GenericText } from './GenericText';
import { readable } from './readable';
import type { ThemeColors } from './themes';
import { useColors } from './useTheme';

interface ZakatCalcBlockProps {
  colors?: ThemeColors;
  width?: number;
  margin?: number;
  background?: string;
  iconColor?: string;
  marginTop?: number | null;
  marginBottom?: number | null;
}

/** The zakat calculator's logo: four of its keys. */
export function ZakatCalcBlock({ width = 33, margin = 8, marginTop, marginBottom, ...props }: ZakatCalcBlockProps) {
  const colors = useColors(props.colors);
  const { background = colors.primaryText, iconColor = colors.newThemeColor } = props;
  // The sign's colour moves towards the screen's background until it is readable on the key. In
  // theme 7, `#5BB2D8` on white has a contrast of only about 2.4, so it is darkened towards
  // `#1A1A1A`.
  const ink = readable(iconColor, background, colors.newThemeBG);
  const key = (sign: string) => (
    <View
      style={{
        width,
        height: width,
        alignItems: 'center',
        justifyContent: 'center',
        borderRadius: 5,
        backgroundColor: background,
      }}
    >
      <GenericText colors={colors} text={sign} color={ink} fontSize={22} fontWeight="800" />
    </View>
  );
  // A margin of 0 is kept; null or undefined takes the gap between the keys.
  return (
    <View aria-hidden style={{ gap: margin, marginTop: marginTop ?? margin, marginBottom: marginBottom ?? margin }}>
      <View style={{ flexDirection: 'row', gap: margin }}>
        {key('+')}
        {key('%')}
      </View>
      <View style={{ flexDirection: 'row', gap: margin }}>
        {key('/')}
        {key('=')}
      </View>
    </View>
  );
}
