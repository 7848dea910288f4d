/*
 * Turns the dashboard's summary into a card with the portfolio's name and sync state, its worth,
 * two change pills and a chart. Worth arrives in USD and is multiplied by the currency rate here.
 * The card itself keeps no state. The chart below it keeps the chosen range and the points drawn
 * last, and compares portfolio ids to know when those points belong to another portfolio.
 */
import { useMemo, useState } from 'react';
import { ImageUri } from '#/assets/pictures';
import { graphIntervalOptions } from '#/foundation/constants';
import { formatDateTime } from '#/foundation/display';
import { numAdj } from '#/foundation/format/numbers';
import { ROOT } from '#/foundation/routes';
import { useCur } from '#/foundation/services/useCur';
import { useLang } from '#/foundation/services/useLang';
import { fluent } from '#/i18n/fluent';
import type { ThemeColors } from '#/ui/atoms/themes';
import { useTheme } from '#/ui/atoms/useTheme';
import { Navigation } from '#/ui/navigation/Navigation';
import type { StackNavigation } from '#/ui/navigation/screens';
import { RangeChart } from '../../cards/RangeChart';
import type { LabelPillProps } from '../../cards/LabelPill';
import { PortfolioData } from '../../cards/PortfolioData';
import { portfolioGraphValueMap } from '../../lib/statuses';
import { courseOf } from '../lib/series';
import type { PortfolioSummary } from '../lib/types';
import { usePortfolioContext } from '../usePortfolioContext';
import type { Dashboard } from './useDashboard';

interface WorthCardProps {
  navigation: StackNavigation;
  dashboard: Dashboard;
}

/** The value of the open portfolio, its change, and a link to choose another portfolio. */
export function WorthCard({ navigation, dashboard }: WorthCardProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { curSign, curRate } = useCur();
  const { portfolioName } = usePortfolioContext();
  const { isImported, isSyncing, lastSynced, overall, graphData, hasNoFigures } = dashboard;
  // Dots mean that an answer may still come; the word appears once the dashboard reports that
  // loading failed.
  const unknown = hasNoFigures ? langText.Unavailable : '...';
  const { Current, Holdings, Hour24, P_L, All, Portfolios } = langText;
  // Spreading false adds nothing, so the sync lines appear only for an imported portfolio, and
  // isSyncing lets through at most one of the two.
  return (
    <PortfolioData
      center={{
        testId: 'portfolio_name',
        t1: portfolioName || fluent(`${All} ${Portfolios}`),
        ...(isImported && isSyncing && { subT2: `${langText.Syncing}...`, subT2Icon: ImageUri.refreshIcon }),
        ...(isImported && !isSyncing && lastSynced && { t2: `${langText.last_synced} ${formatDateTime(lastSynced)}` }),
        icon: ImageUri.arrowDownIcon,
        iconNotRound: true,
        style: { paddingHorizontal: 16, paddingTop: 12 },
        action: () =>
          Navigation.goToPortfolioListing(navigation, {
            portfolioName,
            hideActions: false,
            isFrom: ROOT.PUREVIA_PORTFOLIO_DASHBOARD,
            postSelectionRoute: ROOT.PUREVIA_PORTFOLIO_DASHBOARD,
          }),
      }}
      listData={{
        testId: 'portfolio_worth',
        subt1: fluent(`${Current} ${Holdings}`),
        // No figure until the value is known, above all no 0.
        t1: overall && curRate ? curSign + numAdj.c((overall.totalCurrentWorthUSD ?? 0) * curRate, 5) : unknown,
        isLarge: true,
        label1: changePill(Hour24, overall && (overall.totalPortfoliosPercentChange24H ?? 0), colors),
        label2: changePill(P_L, overall && (overall.overallPnlPercentage ?? 0), colors),
      }}
      content={<WorthChart graphData={graphData} />}
    />
  );
}

/**
 * Undefined means that no summary is there yet. The callers turn a missing field of a loaded
 * summary into 0, so that it shows as no change and not as dots.
 */
function changePill(caption: string, change: number | undefined, colors: ThemeColors): LabelPillProps {
  if (change === undefined) return { leftLabel: caption, leftBgColor: colors.newThemeBG, rightLabel: '...' };
  const text = `${numAdj.c(change, 3)}%`;
  // The arrow follows the number, while the color follows the minus sign in the text: -2.5 gives a
  // falling arrow on red. A change of 0 gets no arrow.
  const arrow = change < 0 ? ImageUri.arrowSouthEast : ImageUri.arrowNorthEast;
  return {
    leftLabel: caption,
    leftBgColor: colors.newThemeBG,
    rightLabel: text,
    rightIcon: change ? arrow : undefined,
    rightBgColor: text.includes('-') ? colors.redText : colors.greenText,
  };
}

function WorthChart({ graphData }: { graphData: PortfolioSummary['graphData'] }) {
  const [range, setRange] = useState<keyof typeof portfolioGraphValueMap>('24h');
  // The check below compares points by identity, so the same data and range must give the same
  // array. A new array on each render would set the state again and again.
  const course = useMemo(() => courseOf(graphData?.[portfolioGraphValueMap[range]]), [graphData, range]);
  // For a range without values the old chart stays, but not for another portfolio.
  const { portfolioId } = usePortfolioContext();
  // Remembers the portfolio along with the points, as the points alone don't tell whose they are.
  const [drawn, draw] = useState({ portfolioId, points: course });
  // Setting state while rendering makes React render this component again at once, before the
  // outdated chart is shown. The condition is false on that second pass, which ends the loop. If
  // the 7-day course is empty after a 24-hour one was drawn, nothing is set; after a change of
  // portfolio even an empty course is taken.
  if (drawn.portfolioId !== portfolioId || (course.length > 0 && course !== drawn.points))
    draw({ portfolioId, points: course });
  return <RangeChart points={drawn.points} ranges={graphIntervalOptions} range={range} onRange={setRange} />;
}
