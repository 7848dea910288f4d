/*
 * Shows a worth with its change above a line chart, all in one card. `priceChange` compares the
 * value with the chart's points, and its result colours both the change and the line: red for a
 * fall, else green. Until the value is known, a placeholder and neutral colours take their place.
 * With fewer than two points there is no line to draw, so the chart is left out.
 */
import { useWindowDimensions, View } from 'react-native';
import { unknown, worthText } from '#/foundation/format/worth';
import type { ThemeColors } from '../atoms/themes';
import { useColors } from '../atoms/useTheme';
import { CoinPrice, type CoinPriceProps } from './CoinPrice';
import { GenericCanvas } from './GenericCanvas';
import { GraphPoints } from './graph';
import { priceChange } from './priceChange';

export interface BalanceChartProps extends Pick<CoinPriceProps, 'tokenLogo' | 'chainLogo' | 'smallText'> {
  colors?: ThemeColors;
  /** Undefined until it is known. */
  valueUSD: number | undefined;
  /** In USD, oldest first. */
  chartPoints: readonly number[];
  /** 0 until it is known. */
  curRate: number;
  curSign: string;
}

const widest = 350;
const graph = { height: 124, gapVertical: 24 };
/** The ends of the line are outside the card. */
const overlap = 2;

/** A value with its change and a chart. */
export function BalanceChart(props: BalanceChartProps) {
  const { tokenLogo, chainLogo, valueUSD, smallText, chartPoints, curRate, curSign } = props;
  const colors = useColors(props.colors);
  // A window of 360 points gives a card of 324; from 389 points on, the card stays at 350.
  const width = Math.min(widest, useWindowDimensions().width * 0.9);
  // Compared with undefined because 0 is a real balance, which has to be shown as such.
  const isKnown = valueUSD !== undefined;
  // The 0 only satisfies the call while the value is unknown: neither the text nor the colour
  // derived from it is shown then.
  const { text, isFall } = priceChange(valueUSD ?? 0, chartPoints);
  const changeColor = isFall ? colors.redText : colors.greenText;
  // For a card of 324 points the canvas is 328 wide. Its start margin of -3 crosses the border of
  // 1 and the overlap of 2, so it sticks out by 2 points on both sides, where the card's hidden
  // overflow cuts off the ends of the line. A change of the border's width must be matched in that
  // margin.
  const area = { ...graph, width: width + 2 * overlap };
  return (
    <View
      testID="balance_chart"
      style={{
        width,
        alignSelf: 'center',
        overflow: 'hidden',
        borderWidth: 1,
        borderRadius: 16,
        borderColor: colors.listBorder,
        backgroundColor: colors.shadedBG,
      }}
    >
      <CoinPrice
        colors={colors}
        tokenLogo={tokenLogo}
        chainLogo={chainLogo}
        smallText={smallText}
        priceText={worthText(valueUSD, { sign: curSign, rate: curRate })}
        changeText={isKnown ? text : unknown}
        changeColor={isKnown ? changeColor : colors.primaryText}
        style={{ padding: 16 }}
      />
      {chartPoints.length > 1 && (
        // Charts run from left to right in every language.
        <View style={{ direction: 'ltr', height: area.height, marginStart: -overlap - 1, marginTop: -16 }}>
          <GenericCanvas
            points={GraphPoints({ data: chartPoints, close: true, ...area })}
            width={area.width}
            height={area.height}
            outlineColor={isKnown ? changeColor : colors.listBorder}
            backgroundColor={colors.shadedBG}
          />
        </View>
      )}
    </View>
  );
}
