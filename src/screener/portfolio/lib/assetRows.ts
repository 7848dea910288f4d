/*
 * Turns portfolio assets into list rows. The exported mapper separates the assets from the shared
 * context and hands both to assetRow, one asset at a time, keeping their order. Prices and worth
 * come in USD and are converted with the given rate; the callbacks receive the whole asset, not
 * just its id.
 */
import { ImageUri } from '#/assets/pictures';
import { pictureSource, shortenText } from '#/foundation/display';
import { numAdj } from '#/foundation/format/numbers';
import type { PortfolioAsset } from '#/foundation/records/screener';
import type { LangText } from '#/i18n/keys';
import type { ThemeColors } from '#/ui/atoms/themes';
import type { listButtonObj } from '#/ui/lists/listButtonObj';
import { getStatusColor } from '../../lib/portfolioDisplay';
import { statusLabel } from '../../lib/statuses';

export interface PortfolioAssetListMapperProps {
  portfolioAssets: readonly PortfolioAsset[] | undefined;
  curSign: string;
  /**
   * Units of the shown currency for one USD.
   */
  curRate: number;
  colors: ThemeColors;
  langText: LangText;
  /** Opens the row's menu. */
  onRightIconPress?: (asset: PortfolioAsset) => void;
  onItemPress?: (asset: PortfolioAsset) => void;
}

/** The coins of a portfolio as rows of a list: each with its price, verdict, quantity and value. */
export const PortfolioAssetListMapper = ({ portfolioAssets = [], ...context }: PortfolioAssetListMapperProps) =>
  portfolioAssets.map((asset) => assetRow(asset, context));

function assetRow(
  asset: PortfolioAsset,
  { curSign, curRate, colors, langText, ...actions }: Omit<PortfolioAssetListMapperProps, 'portfolioAssets'>,
): listButtonObj {
  const { symbol, logoUri, price, status } = asset.tokenMetadataId;
  // A missing quantity counts as 0. For -2 the row formats 2, puts the minus sign in front and
  // colors the worth red; 0 stays green.
  const holding = asset.currentHoldings ?? 0;
  // Accepts numbers and numeric text: "2" at a rate of 1.5 is formatted as 3, and a missing amount
  // as 0.
  const money = (usd: number | string | null | undefined) => numAdj.c(Number(usd ?? 0) * curRate, 4, true);
  return {
    img: pictureSource(logoUri) ?? ImageUri.logoPlaceholderCircle,
    tintMainImg: logoUri ? undefined : colors.listBorder,
    t1: shortenText((symbol ?? '').toUpperCase(), 3),
    label: statusLabel(status, langText),
    labelBG: getStatusColor(status, colors),
    t2: `${curSign} ${money(price)}`,
    t3: `${holding < 0 ? '-' : ''}${numAdj.c(Math.abs(holding), 4)}`,
    t4: curSign + money(asset.currentHoldingsWorthUSD),
    t4Color: holding < 0 ? colors.redText : colors.greenText,
    icon: ImageUri.moreMenuVerticalIcon,
    iconNotRound: true,
    tintRightIcon: colors.primaryText,
    // Both callbacks are optional; without one, the press does nothing.
    iconAction: () => actions.onRightIconPress?.(asset),
    action: () => actions.onItemPress?.(asset),
  };
}
