/*
 * Puts a card together from its header, charts, note and coin list, which share one props object.
 * Colours and width are settled here first, so the parts needn't repeat the defaults. Being
 * memoized, the card renders again when a prop changes identity, so callers should keep arrays,
 * objects and handlers stable.
 */
import { memo } from 'react';
import { View } from 'react-native';
import { cardShadow } from '#/ui/atoms/shadows';
import { MaybeTap } from '#/ui/atoms/MaybeTap';
import { useColors } from '#/ui/atoms/useTheme';
import { CardCharts } from './CardCharts';
import { CardHeader } from './CardHeader';
import { CardNote } from './CardNote';
import type { CardPartProps, PVCardProps } from './cardProps';
import { CoinList } from './CoinList';

/** Card of an automated portfolio, or of a set of coins for a new one, with its backtest and its coins. */
export const PVCard = memo(function PVCard(props: PVCardProps) {
  const { testId, onPress, tradeState, showCoinList = false, titleWidth = 350 } = props;
  const colors = useColors(props.colors);
  // The settled values come after the spread, or the raw props would replace them.
  const card: CardPartProps = { ...props, colors, titleWidth };
  // The coin list lies outside the MaybeTap, so a tap on it doesn't run onPress.
  return (
    <View
      testID={testId}
      onLayout={props.onLayout}
      style={[
        { width: titleWidth, marginBottom: 24, borderRadius: 16, backgroundColor: colors.shadedBG },
        cardShadow(colors),
      ]}
    >
      <MaybeTap testID={`${testId}_open`} onPress={onPress} activeOpacity={0.8} cardName={props.tileText ?? testId}>
        <CardHeader {...card} />
        {/* Dimmed while trading is off. */}
        <View style={{ opacity: tradeState === false ? 0.5 : 1 }}>
          <CardCharts {...card} />
        </View>
        <CardNote {...card} />
      </MaybeTap>
      {showCoinList && <CoinList {...card} />}
    </View>
  );
});
