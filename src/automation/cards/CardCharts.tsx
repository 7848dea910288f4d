import { useMemo } from 'react';
import { View } from 'react-native';
import { hexToRgbaColor } from '#/foundation/display';
import { GraphLimits } from '#/ui/charts/graph';
import type { CardPartProps } from './cardProps';
import { chartHeight, chartPoints } from './chartPoints';

const none: readonly number[] = [];

/**
 * Backtest of a year: the gain of the set, with that of its coins without trading behind it. Both use one scale, and
 * run from left to right in every language.
 */
export function CardCharts({ backtestData, isPastComing, titleWidth, colors }: CardPartProps) {
  const { gainPoints = none, historyPoints = none } = backtestData ?? {};
  const charts = useMemo(() => {
    const limits = GraphLimits({ data: historyPoints, ...GraphLimits({ data: gainPoints }) });
    const shared = { backgroundColor: colors.shadedBG, gapVertical: 12, titleWidth, ...limits };
    const past = hexToRgbaColor(colors.primaryText, 0.55);
    return (
      <>
        {chartPoints({ ...shared, color: colors.greenText, data: gainPoints, fillOpacity: 0.4 })}
        <View style={{ position: 'absolute', bottom: 0, left: 0 }}>
          {chartPoints({ ...shared, color: past, data: historyPoints, strokeWidth: 1, fillOpacity: 0 })}
        </View>
      </>
    );
  }, [gainPoints, historyPoints, titleWidth, colors]);
  if (!backtestData) return isPastComing ? <View style={{ height: chartHeight(titleWidth) }} /> : null;
  return <View style={{ direction: 'ltr', height: chartHeight(titleWidth), overflow: 'hidden' }}>{charts}</View>;
}
