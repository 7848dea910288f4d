import type { PVBacktest, PVPortfolio, PVTrades } from '#/foundation/records/automation';
import type { CryptoInsightCoin } from '#/foundation/records/screener';
import type { PvDataState } from '#/foundation/store/sections/pvData';
import { exchangeId } from './exchanges';

export type CoinRow = Partial<CryptoInsightCoin> & { holding: number; trade: number };
export type CoinRows = Readonly<Record<string, CoinRow>>;

/** Coin data by upper-case symbol. */
export type Coins = NonNullable<PvDataState['tokensData']['data']>;

/** Price change of a coin within the year, in percent. */
export function changeOf(backtest: PVBacktest | undefined, symbol: string): number {
  const { start = 0, end = 0 } = backtest?.totalChangesObj[symbol] ?? {};
  return start ? (100 * (end - start)) / start : 0;
}

export interface Analysis {
  /** Coins by symbol, or the code of an error with the API keys. */
  coinsData: CoinRows | string;
  /** USD */
  totalBalance: number;
  /** Why the portfolio can't trade; undefined if it can. */
  problem?: 'keys' | 'subscription';
  apiError: boolean;
  /** The keys never worked. If it is false, they may have expired. */
  apiInvalid: boolean;
  backtestData?: PVBacktest;
  isGaining: boolean;
}

interface Known extends Pick<PvDataState, 'coinsetBacktest' | 'tokensData'> {
  settings: PVPortfolio | undefined;
  trading: PVTrades | undefined;
  now: number;
}

/** Calculates the data for the card of a portfolio. */
export function analyse({ settings, trading, coinsetBacktest, tokensData, now }: Known): Analysis {
  const exchId = exchangeId(settings?.exchId) ?? '';
  const holdings = trading?.holdings?.[exchId] ?? {};
  const backtestData = settings && coinsetBacktest.data?.[settings.exchId]?.[settings.coinSetId]?.backtest;
  const past = { backtestData, isGaining: (backtestData?.gainRate ?? -1) >= 0 };
  if (typeof holdings === 'string') {
    const apiInvalid = holdings === 'api_invalid';
    return { coinsData: holdings, totalBalance: 0, problem: 'keys', apiError: true, apiInvalid, ...past };
  }
  const coinsData: Record<string, CoinRow> = {};
  const basicsOf = (symbol: string) => tokensData.data?.[symbol.toUpperCase()];
  for (const [symbol, held] of Object.entries(holdings)) {
    coinsData[symbol] = { ...basicsOf(symbol), holding: held || 0, trade: 0 };
  }
  for (const [symbol, trade] of Object.entries(trading?.trades?.[exchId] ?? {})) {
    coinsData[symbol] = { ...(coinsData[symbol] ?? { ...basicsOf(symbol), holding: 0 }), trade };
  }
  const totalBalance = Object.values(coinsData).reduce(
    (sum, { holding, price }) => sum + holding * (Number(price) || 0),
    0,
  );
  const isExpired = Boolean(settings?.paid && settings.paid < now);
  return {
    coinsData,
    totalBalance,
    problem: isExpired ? 'subscription' : undefined,
    apiError: false,
    apiInvalid: false,
    ...past,
  };
}
