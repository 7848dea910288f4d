/*
 * Shows a coin's price, its change in the last hour and its verdict on a card, with a price chart
 * as the content. The heading is made from the coin passed in, while the chart loads its own
 * series by id. The selected range lives in the chart part, so choosing another one doesn't render
 * the heading again.
 */
import { useState } from 'react';
import { ImageUri } from '#/assets/pictures';
import { graphIntervalApiOptions } from '#/foundation/constants';
import { numAdj } from '#/foundation/format/numbers';
import { worthText } from '#/foundation/format/worth';
import type { CryptoInsightCoin } from '#/foundation/records/screener';
import { useCur } from '#/foundation/services/useCur';
import { useLang } from '#/foundation/services/useLang';
import type { PricePoint } from '#/foundation/types';
import { fluent } from '#/i18n/fluent';
import { useTheme } from '#/ui/atoms/useTheme';
import { useVisitAnswer } from '#/ui/navigation/useVisitAnswer';
import { RangeChart } from '../cards/RangeChart';
import { PortfolioData } from '../cards/PortfolioData';
import { getStatusColor, getStatusIcon } from '../lib/portfolioDisplay';
import { detailLabel, graphValueMap, type PriceRange } from '../lib/statuses';
import { getCoinGraphData } from '../useCryptoInsights';

/** A coin's price and verdict, above the chart of its price. */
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
      content={<PriceChart id={id} />}
    />
  );
}

/**
 * The order of the shared options decides which range is selected at first.
 */
const [firstRange] = graphIntervalApiOptions;

function PriceChart({ id }: { id: number | undefined }) {
  const [range, setRange] = useState<PriceRange>(firstRange.value);
  // A failed load stays undefined, but a coin without this series gives an empty list, so the two
  // cases can be told apart.
  const load = async () => {
    const series = await getCoinGraphData({ id: id ?? 0, interval: graphValueMap[range] });
    return series && (series[range] ?? []);
  };
  // Contains both id and range, so that a change of either one is a new question.
  const question = id === undefined ? undefined : `${id} ${range}`;
  const { answer, isLoading } = useVisitAnswer(question, load, { isLasting: true });
  // For a range without prices, the old chart stays.
  const [points, setPoints] = useState<readonly PricePoint[]>([]);
  // Setting state while rendering makes React start over with the new points before it draws. The
  // comparison ends this: on the second pass both are the same array. Without it, rendering would
  // never settle.
  if (answer?.length && answer !== points) setPoints(answer);
  return (
    <RangeChart
      points={points}
      ranges={graphIntervalApiOptions}
      range={range}
      onRange={setRange}
      isLoading={isLoading}
    />
  );
}
