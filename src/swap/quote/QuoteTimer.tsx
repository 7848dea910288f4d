/*
 * Shows the lifetime of the current routes as a small pie chart that can be pressed. It keeps no
 * state and requests nothing itself: both times come from the quotes, and the caller decides what
 * a press does.
 */
import { View } from 'react-native';
import type { SwapQuotes } from '#/foundation/records/swap';
import { useLang } from '#/foundation/services/useLang';
import { fluent } from '#/i18n/fluent';
import { useTheme } from '#/ui/atoms/useTheme';
import { TimerPieChart } from '#/ui/charts/TimerPieChart';

interface QuoteTimerProps {
  /**
   * Without quotes, the chart gets neither a start nor an end.
   */
  quotes: SwapQuotes | null | undefined;
  onPress: () => void;
}

const size = 32;

/** Counts down until the routes expire. A tap asks for new ones. */
export function QuoteTimer({ quotes, onPress }: QuoteTimerProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  return (
    <View style={{ width: 36, minHeight: size, alignItems: 'center' }}>
      <TimerPieChart
        colors={colors}
        size={size}
        color={colors.newThemeColor}
        startTime={quotes?.startTime}
        endTime={quotes?.expiryTime}
        onPress={onPress}
        name={fluent(`${langText.Update} ${langText.Quote}`)}
      />
    </View>
  );
}
