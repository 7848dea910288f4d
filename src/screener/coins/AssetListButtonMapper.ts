/*
 * Turns one coin into the plain object that a list draws as a row. It calls no hooks: currency,
 * colours, texts and navigation come in as props, so that a caller can map many coins inside one
 * memo. The fields for the change of price are made separately and spread into the row.
 */
import { ImageUri } from '#/assets/pictures';
import { pictureSource, shortenText } from '#/foundation/display';
import { numAdj } from '#/foundation/format/numbers';
import { worthText } from '#/foundation/format/worth';
import type { CryptoInsightCoin } from '#/foundation/records/screener';
import type { LangText } from '#/i18n/keys';
import type { ThemeColors } from '#/ui/atoms/themes';
import type { listButtonObj } from '#/ui/lists/listButtonObj';
import { Navigation } from '#/ui/navigation/Navigation';
import type { StackNavigation } from '#/ui/navigation/screens';
import { getStatusColor } from '../lib/portfolioDisplay';
import { statusLabel } from '../lib/statuses';

export interface AssetListButtonMapperProps {
  testId?: string;
  /**
   * Its `price` may be missing, 0 or not a number: each of these becomes undefined before it is
   * formatted.
   */
  coin: CryptoInsightCoin;
  curSign: string;
  /** 0 until it is known. */
  curRate: number;
  colors: ThemeColors;
  langText: LangText;
  navigation: StackNavigation | undefined;
}

/** A screened coin as a row of a list, with its verdict below its name. A tap opens the reasons. */
export function AssetListButtonMapper(props: AssetListButtonMapperProps): listButtonObj {
  const { testId, coin, curSign, curRate, colors, langText, navigation } = props;
  const { id, symbol, icon, price, status, percent_change_1h: change } = coin;
  return {
    testId,
    img: pictureSource(icon) ?? ImageUri.logoPlaceholderCircle,
    tintMainImg: icon ? undefined : colors.listBorder,
    t1: symbol ? shortenText(symbol.toUpperCase(), 3) : langText.Error,
    label: statusLabel(status, langText),
    labelBG: getStatusColor(status, colors),
    labelBelow: true,
    t3: worthText(Number(price) || undefined, { sign: `${curSign} `, rate: curRate }, (sum) => numAdj.c(sum, 4, true)),
    ...changeOf(change, colors),
    action: () => Navigation.goToHalalTokenDetails(navigation, { tokenId: id }),
  };
}

/**
 * Without a percentage the row gets none of these fields, while 0 is still written. The direction
 * is read from the formatted text and not from the number, so arrow and colour agree with the sign
 * on the screen: a minus gives red and a falling arrow, anything else green and a rising one.
 */
function changeOf(percent: number | undefined, { redText, greenText }: ThemeColors): listButtonObj {
  if (percent === undefined) return {};
  const text = numAdj.c(percent);
  const isFall = text.includes('-');
  const colour = isFall ? redText : greenText;
  return {
    t4: `${text} %`,
    t4Color: colour,
    t4Img: isFall ? ImageUri.arrowSouthEast : ImageUri.arrowNorthEast,
    t4ImgColor: colour,
  };
}
