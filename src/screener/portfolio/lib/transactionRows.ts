/** A transaction of a portfolio, as rows of a list. */
import { ImageUri } from '#/assets/pictures';
import { pictureSource } from '#/foundation/display';
import { numAdj } from '#/foundation/format/numbers';
import type { CryptoInsightCoin, PortfolioAsset } from '#/foundation/records/screener';
import { fluent } from '#/i18n/fluent';
import type { LangText } from '#/i18n/keys';
import type { ThemeColors } from '#/ui/atoms/themes';
import type { listButtonObj } from '#/ui/lists/listButtonObj';
import { getTransactionTypeLabel, getTxFormattedData, type PortfolioTransaction } from '../../lib/portfolioDisplay';

/**
 * What a transaction needs to be shown. The whole object is spread into the arguments of
 * getTxFormattedData, so renaming a field here also changes what that function receives.
 */
export interface TransactionContext {
  /** Used if a transaction doesn't name its coin. */
  coinData: PortfolioAsset | CryptoInsightCoin | undefined;
  colors: ThemeColors;
  langText: LangText;
  curSign: string;
  /**
   * Units of the display currency for one USD. The USD cost is multiplied by it.
   */
  curRate: number;
}

/**
 * Builds the compact row. The direction decides the arrow, the colour and the minus together,
 * because the quantity itself has no sign: a sale of 1234.5 ETH shows "-1,235 ETH" in red. A cost
 * of 2000 at a rate of 0.5 shows as 1,000 after the currency sign, while a missing or zero cost
 * leaves t4 out.
 */
export function transactionRow(tx: PortfolioTransaction, context: TransactionContext): listButtonObj {
  const { colors, langText, curSign, curRate } = context;
  const { transactionAction, isPositive, quantity, tokenSy, logoURI, date } = getTxFormattedData({ tx, ...context });
  const colour = isPositive ? colors.greenText : colors.redText;
  return {
    img: pictureSource(logoURI) ?? ImageUri.logoPlaceholderCircle,
    tintMainImg: logoURI ? undefined : colors.listBorder,
    imgS: isPositive ? ImageUri.arrowDownward : ImageUri.arrowUpward,
    tintImgS: colour,
    t1: getTransactionTypeLabel({ langText, transactionAction }),
    t2: date,
    t3: `${isPositive ? '' : '-'}${numAdj.c(quantity, 4)} ${tokenSy}`,
    t3Color: colour,
    t4: tx.cost ? curSign + numAdj.c(tx.cost * curRate, 4) : undefined,
  };
}

/**
 * Starts with the same row as the list, then adds one row for each detail. The price and fee rows
 * stay even if their values are unknown, but an empty note gets no row. The note uses t2 and a
 * flexible height.
 */
export function detailRows(
  tx: PortfolioTransaction,
  portfolioName: string | undefined,
  context: TransactionContext,
): listButtonObj[] {
  const { langText } = context;
  const { pricePerCoin, feeText, notes } = getTxFormattedData({ tx, ...context });
  return [
    transactionRow(tx, context),
    { t1: fluent(`${langText.Portfolio} ${langText.Name}`), t3: portfolioName },
    { t1: langText.price_per_token, t3: pricePerCoin },
    { t1: langText.Fee, t3: feeText },
    ...(notes ? [{ t1: langText.Note, t2: notes, heightFlexible: true }] : []),
  ];
}
