import { useMemo, useState } from 'react';
import { ActivityIndicator, View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { graphIntervalApiOptions } from '#/foundation/constants';
import { hexToRgbaColor } from '#/foundation/display';
import { numAdj } from '#/foundation/format/numbers';
import { worthText } from '#/foundation/format/worth';
import type { CryptoInsightCoin } from '#/foundation/records/screener';
import { useCur } from '#/foundation/services/useCur';
import { useLang } from '#/foundation/services/useLang';
import type { PricePoint } from '#/foundation/types';
import { fluent } from '#/i18n/fluent';
import { useTheme } from '#/ui/atoms/useTheme';
import { DualColourChart } from '#/ui/charts/DualColourChart';
import { SelectWeekDuration } from '#/ui/inputs/SelectWeekDuration';
import { PortfolioData } from '../cards/PortfolioData';
import { useCardWidth } from '../cards/useCardWidth';
import { getStatusColor, getStatusIcon } from '../lib/portfolioDisplay';
import { detailLabel, graphValueMap, type PriceRange } from '../lib/statuses';
import { useAnswer } from '../lib/useAnswer';
import { getCoinGraphData } from '../useCryptoInsights';

/** A coin's price and verdict, over the course that the price took. */
export function CoinCard({ id, coin, symbol }: { id: number | undefined; coin: CryptoInsightCoin; symbol: string }) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { curSign, curRate } = useCur();
  const { icon, price, status, percent_change_1h: change } = coin;
  const changeText = change === undefined ? '' : `${numAdj.c(change)}%`;
  return (
    <PortfolioData
      listData={{
        leftImg: icon || ImageUri.logoPlaceholderCircle,
        subt1: fluent(`${langText.Current} # ${langText.Price}`, symbol),
        t1: worthText(Number(price) || undefined, { sign: `${curSign} `, rate: curRate }),
        t2: changeText,
        t2Color: changeText.includes('-') ? colors.redText : colors.greenText,
        label1: status && {
          testId: 'coin_status',
          leftLabel: detailLabel(status, langText),
          leftIcon: getStatusIcon(status, ImageUri),
          leftBgColor: getStatusColor(status, colors),
        },
      }}
      content={<PriceCourse id={id} />}
    />
  );
}

const chartHeight = 150;
const [firstRange] = graphIntervalApiOptions;

function PriceCourse({ id }: { id: number | undefined }) {
  const { colors } = useTheme();
  const { curRate } = useCur();
  const width = useCardWidth();
  const [range, setRange] = useState<PriceRange>(firstRange.value);
  const { answer, isLoading } = useAnswer(id === undefined ? undefined : `${id} ${range}`, async () => {
    const series = await getCoinGraphData({ id: id ?? 0, interval: graphValueMap[range] });
    return series && (series[range] ?? []);
  });
  // A range without prices leaves the chart as it was.
  const [points, setPoints] = useState<readonly PricePoint[]>([]);
  if (answer?.length && answer !== points) setPoints(answer);
  const prices = useMemo(() => points.map(([, price]) => price * curRate), [points, curRate]);
  return (
    <>
      <View>
        <DualColourChart
          colors={colors}
          width={width}
          height={chartHeight}
          graphPoints={prices}
          colourTop={colors.greenText}
          colourBottom={colors.redText}
          startTime={points[0]?.[0] ?? 0}
          endTime={points.at(-1)?.[0] ?? 0}
          fill
        />
        {isLoading && (
          <View
            testID="chart_loading"
            style={{
              position: 'absolute',
              width: '100%',
              height: chartHeight + 18,
              justifyContent: 'center',
              backgroundColor: hexToRgbaColor(colors.newThemeBG, 0.7),
            }}
          >
            <ActivityIndicator aria-hidden color={colors.primaryText} />
          </View>
        )}
      </View>
      <View style={{ marginTop: 12, marginBottom: 16 }}>
        <SelectWeekDuration
          colors={colors}
          options={graphIntervalApiOptions}
          selectedOption={range}
          setSelectedOption={setRange}
          size={32}
          onCard
        />
      </View>
    </>
  );
}
