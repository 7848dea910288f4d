/** How the screener and the portfolio tracker show statuses, transactions and shares. */
import type { ImageSourcePropType } from 'react-native';
import {
  EVM_CHAIN_NAME_MAP,
  STATUS_APPROVED,
  STATUS_DEBATABLE,
  STATUS_PENDING,
  STATUS_REJECTED,
} from '#/foundation/constants';
import { TransactionAction, type TransactionTag } from '#/foundation/enums';
import { numAdj } from '#/foundation/format/numbers';
import { timeAdj } from '#/foundation/format/time';
import type { CryptoInsightCoin, PortfolioAsset, TokenMetadata, ZovozizStatus } from '#/foundation/records/screener';
import { byText } from '#/foundation/rules/tokens';

export interface PortfolioTransaction {
  id: number;
  /** USD per coin */
  price?: number;
  /** Decimal text */
  quantity?: string;
  transactionDateTime?: number | string;
  transactionAction: TransactionAction;
  /** "manual": the user entered it. */
  transactionMode?: string;
  feesUSD?: number;
  txHash?: string;
  notes?: string;
  tag?: TransactionTag;
  cost?: number;
  portfolioId?: number;
  tokenMetadataId?: TokenMetadata;
}

/** The totals of one portfolio, or of all. */
export interface PortfolioOverall {
  totalCostBasisUSD?: number;
  totalCurrentWorthUSD?: number;
  totalRealizedProfitUSD?: number;
  totalUnrealizedProfitUSD?: number;
  overallPnlUSD?: number;
  overallPnlPercentage?: number;
  totalAssets?: number;
  assetsWithHoldings?: number;
  totalPortfoliosValueChangeUSD24H?: number;
  totalPortfoliosPercentChange24H?: number;
  approvedAsset?: { worthUSD?: number };
  debatableAsset?: { worthUSD?: number };
  pendingAsset?: { worthUSD?: number };
  rejectedAsset?: { worthUSD?: number };
}

type StatusTexts = Record<'zovoziz_status' | 'Halal' | 'not_screened' | 'non_compliant' | 'Debatable', string>;

const statusKeys = [
  [STATUS_APPROVED, 'Halal'],
  [STATUS_PENDING, 'not_screened'],
  [STATUS_REJECTED, 'non_compliant'],
  [STATUS_DEBATABLE, 'Debatable'],
] as const;

/** The status of a label. Empty for the label that means all. */
export const getStatusConstantFromLabel = (label: string, langText: StatusTexts): ZovozizStatus | '' =>
  statusKeys.find(([, key]) => langText[key] === label)?.[0] ?? '';

/** The filter's labels: all, then each status. */
export const getStatusOptions = (langText: StatusTexts): string[] => [
  langText.zovoziz_status,
  ...statusKeys.map(([, key]) => langText[key]),
];

/** The colour of a verdict on all screens. */
export function getStatusColor(
  status: string | undefined,
  colors: Record<'greenText' | 'redText' | 'orangeText', string>,
): string {
  if (status === STATUS_APPROVED) return colors.greenText;
  return status === STATUS_REJECTED ? colors.redText : colors.orangeText;
}

export function getStatusIcon(
  status: string | undefined,
  pictures: Record<'successCircleIcon' | 'errorIcon' | 'extendIcon', ImageSourcePropType>,
): ImageSourcePropType {
  if (status === STATUS_APPROVED) return pictures.successCircleIcon;
  return status === STATUS_REJECTED ? pictures.errorIcon : pictures.extendIcon;
}

const actionKeys = {
  [TransactionAction.TRANSFER_OUT]: 'Sent',
  [TransactionAction.TRANSFER_IN]: 'Received',
  [TransactionAction.BUY]: 'Buy',
  [TransactionAction.SELL]: 'Sell',
} as const;

export const getTransactionTypeLabel = ({
  langText,
  transactionAction,
}: {
  langText: Record<(typeof actionKeys)[TransactionAction], string>;
  transactionAction: TransactionAction;
}): string => langText[actionKeys[transactionAction]] ?? transactionAction;

export interface TransactionDisplay {
  transactionAction: TransactionAction;
  isPositive: boolean;
  quantity: number;
  tokenSy: string;
  logoURI?: string;
  /** DD-MM-YYYY */
  date: string;
  price: number;
  feesUSD: number;
  notes: string;
  /** In the display currency. "_" if there is none. */
  pricePerCoin: string;
  feeText: string;
}

/** A portfolio transaction as texts. Missing data is taken from the coin. */
export function getTxFormattedData({
  tx,
  coinData,
  curSign,
  curRate,
}: {
  tx: PortfolioTransaction;
  coinData?: PortfolioAsset | CryptoInsightCoin;
  curSign: string;
  curRate: number;
}): TransactionDisplay {
  const { transactionAction, price = 0, feesUSD = 0, transactionDateTime } = tx;
  const coin = coinData && symbolAndLogo(coinData);
  const money = (usd: number) => (usd > 0 ? curSign + numAdj.c(usd * curRate, 4) : '_');
  const time = Number(transactionDateTime);
  return {
    transactionAction,
    isPositive: transactionAction === TransactionAction.BUY || transactionAction === TransactionAction.TRANSFER_IN,
    quantity: Number(tx.quantity) || 0,
    tokenSy: (tx.tokenMetadataId?.symbol || coin?.symbol || '').toUpperCase(),
    logoURI: tx.tokenMetadataId?.logoUri || coin?.logo,
    date: time ? dayOf(time, tx.transactionMode) : '',
    price,
    feesUSD,
    notes: tx.notes ?? '',
    pricePerCoin: money(price),
    feeText: money(feesUSD),
  };
}

/** The user enters only a day, which is stored as its start in UTC. */
const dayOf = (time: number, mode: string | undefined): string =>
  mode === 'manual'
    ? new Date(time).toISOString().slice(0, 10).split('-').reverse().join('-')
    : timeAdj.dayMonthYear(time);

function symbolAndLogo(coin: PortfolioAsset | CryptoInsightCoin): { symbol?: string; logo?: string } {
  if ('tokenMetadataId' in coin) return { symbol: coin.tokenMetadataId.symbol, logo: coin.tokenMetadataId.logoUri };
  return { symbol: coin.symbol, logo: coin.icon };
}

/** Sorts in place: highest value first, then by symbol, then newest first. */
export function sortPortfolioAssets(assets: PortfolioAsset[]): void {
  assets.sort(
    (a, b) =>
      (Number(b.currentHoldingsWorthUSD) || 0) - (Number(a.currentHoldingsWorthUSD) || 0) ||
      byText(a.tokenMetadataId.symbol ?? '', b.tokenMetadataId.symbol ?? '') ||
      b.id - a.id,
  );
}

export const findAssetByCoinId = (assets: readonly PortfolioAsset[], coinId: unknown): PortfolioAsset | undefined =>
  assets.find(({ tokenMetadataId }) => tokenMetadataId.id === coinId);

/** The share of some assets in a portfolio, in whole percent. */
export function calculatePortfolioAssetPercentage(
  overall: PortfolioOverall | null | undefined,
  worthsUSD: readonly (number | null | undefined)[],
): number {
  const total = positive(overall?.totalCurrentWorthUSD);
  return total ? clampPercent((worthsUSD.reduce<number>((sum, worth) => sum + positive(worth), 0) / total) * 100) : 0;
}

const positive = (value: number | null | undefined): number => Math.max(value ?? 0, 0);

const clampPercent = (value: number): number => Math.min(Math.max(Math.round(value), 0), 100);

/** The portfolio service's name of an EVM chain. */
export function mapToValidEvmChain(name: string): string {
  const upper = name.toUpperCase();
  return EVM_CHAIN_NAME_MAP[upper] ?? upper;
}
