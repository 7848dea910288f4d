import { memo } from 'react';
import { View, type ImageSourcePropType, type LayoutChangeEvent } from 'react-native';
import type { PVBacktest } from '#/foundation/types';
import { cardShadow } from '#/ui/atoms/depth';
import { MaybeTap } from '#/ui/atoms/MaybeTap';
import type { ThemeColors } from '#/ui/atoms/themes';
import { useColors } from '#/ui/atoms/useTheme';
import type { listButtonObj } from '#/ui/lists/listButtonObj';
import type { CoinRows, Coins } from '../lib/analysis';
import { CardCharts } from './CardCharts';
import { CardHeader } from './CardHeader';
import { CardNote } from './CardNote';
import { CoinList } from './CoinList';

export interface PVCardProps {
  /** Begins the ids of its parts, too. */
  testId?: string;
  tileText?: string;
  /** The exchange's. */
  leftIcon?: ImageSourcePropType;
  /** In this order. */
  coinsList?: readonly string[];
  tokens?: Coins;
  backtestData?: PVBacktest;
  isGaining?: boolean;
  /** What the portfolio is worth. */
  rightText?: string;
  /** Absent: a set of coins to choose. */
  tradeState?: boolean;
  /** Switches, or chooses. */
  rightIconAction?: () => void;
  onPress?: () => void;
  labelText?: string;
  /** Only a problem has one. */
  labelAction?: () => void;
  showCoinList?: boolean;
  /** By symbol, or the text of a key error. */
  coinsData?: CoinRows | string;
  curSign?: string;
  curRate?: number;
  /** Rows before and after those of the coins. */
  listTop?: readonly listButtonObj[];
  listBottom?: readonly listButtonObj[];
  textStrings?: { sold: string; bought: string };
  titleWidth?: number;
  colors?: ThemeColors;
  onLayout?: (event: LayoutChangeEvent) => void;
}

/** With the colours and sizes settled, as its parts get it. */
export interface CardPartProps extends PVCardProps {
  colors: ThemeColors;
  titleWidth: number;
}

/** An automated portfolio, or a set of coins to make one of: the year that it has had, and what is in it. */
export const PVCard = memo(function PVCard(props: PVCardProps) {
  const { testId, onPress, tradeState, showCoinList = false, titleWidth = 350 } = props;
  const colors = useColors(props.colors);
  const card: CardPartProps = { ...props, colors, titleWidth };
  return (
    <View
      testID={testId}
      onLayout={props.onLayout}
      style={[
        { width: titleWidth, marginBottom: 24, borderRadius: 16, backgroundColor: colors.shadedBG },
        cardShadow(colors),
      ]}
    >
      {/* Screen readers can't reach buttons within a button. */}
      <MaybeTap
        testID={`${testId}_open`}
        onPress={onPress}
        activeOpacity={0.8}
        accessible={false}
        accessibilityRole="none"
      >
        <CardHeader {...card} />
        {/* What is off has only its past. */}
        <View style={{ opacity: tradeState === false ? 0.5 : 1 }}>
          <CardCharts {...card} />
        </View>
        <CardNote {...card} />
      </MaybeTap>
      {showCoinList && <CoinList {...card} />}
    </View>
  );
});
