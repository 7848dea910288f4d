import { numAdj } from '#/foundation/format/numbers';
import type {
  CurData,
  Portfolio,
  PortfolioListEntry,
  PortfoliosSummary,
  TotalPortfoliosData,
} from '#/foundation/types';

const picturesShown = 4;

function entryOf(portfolio: Portfolio, { sign, rate }: CurData): PortfolioListEntry {
  const change = portfolio.portfolioWorthChangePercentage24H ?? 0;
  return {
    id: portfolio.id,
    name: portfolio.title,
    value: sign + numAdj.c((portfolio.totalHoldingsWorthUSD ?? 0) * rate, 3),
    change: `${change >= 0 ? '+' : ''}${numAdj.c(change, 2)}%`,
    coins: (portfolio.portfolioAssets ?? [])
      .slice(0, picturesShown)
      .flatMap(({ tokenMetadataId }) => tokenMetadataId?.logoUri || []),
    portfolioData: portfolio,
  };
}

/** The server's portfolios as lists show them, in the display currency of the moment. */
export function totalsOf(
  answer: { portfolios?: readonly Portfolio[] | null; overallPortfoliosSummary?: PortfoliosSummary | null },
  currency: CurData,
): TotalPortfoliosData {
  const portfolios = answer.portfolios ?? [];
  return {
    total: portfolios.length,
    allPortfolioData: portfolios.map((portfolio) => entryOf(portfolio, currency)),
    overallSummary: answer.overallPortfoliosSummary ?? {},
  };
}
