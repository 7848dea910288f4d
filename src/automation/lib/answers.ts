/** Parses the answers of the portfolio server, and skips damaged parts. */
import { isRecord } from '#/foundation/data';
import type { PVBacktests, PVCoinsets, PVPortfolio } from '#/foundation/records/automation';

export type Amounts = Readonly<Record<string, number>>;
/** Settings of a new portfolio. */
export type Settings = Pick<PVPortfolio, 'rb' | 'lst' | 'wal' | 'coinSetId' | 'exchId'>;

type CoinSets = PVCoinsets[string];

const isCoinSets = (value: unknown): value is CoinSets =>
  isRecord(value) && Object.values(value).every((coins) => Array.isArray(coins));

/** Coin sets by exchange. If there is only one exchange, the server doesn't name it. */
export function coinsetsIn(data: unknown): PVCoinsets | undefined {
  if (!isRecord(data)) return undefined;
  if (isCoinSets(data.coinSets)) return { binance: data.coinSets };
  return Object.fromEntries(
    Object.entries(data).flatMap(([exchId, sets]): [string, CoinSets][] => (isCoinSets(sets) ? [[exchId, sets]] : [])),
  );
}

type TestedSet = PVBacktests[string][string];

function isTested(set: unknown): set is TestedSet {
  if (!isRecord(set) || !Array.isArray(set.list) || !isRecord(set.backtest)) return false;
  const { gainPoints, historyPoints, totalChangesObj } = set.backtest;
  return Array.isArray(gainPoints) && Array.isArray(historyPoints) && isRecord(totalChangesObj);
}

/** The coin sets of an exchange that have a backtest. */
export const backtestsIn = (data: unknown): PVBacktests[string] | undefined =>
  isRecord(data)
    ? Object.fromEntries(
        Object.entries(data).flatMap(([id, set]): [string, TestedSet][] => (isTested(set) ? [[id, set]] : [])),
      )
    : undefined;

const isPortfolio = (value: unknown): value is PVPortfolio => isRecord(value) && !Array.isArray(value);

/**
 * Parses portfolios, each of which is a JSON text of its own. Damaged ones are left out. If all are damaged, the result
 * is undefined instead of empty.
 */
export function portfoliosIn(
  data: unknown,
  parse: (text: string) => unknown,
): Readonly<Record<string, PVPortfolio>> | undefined {
  if (!isRecord(data)) return undefined;
  const entries = Object.entries(data);
  const read = entries.flatMap(([id, text]): [string, PVPortfolio][] => {
    const portfolio = typeof text === 'string' ? parse(text) : undefined;
    return isPortfolio(portfolio)
      ? [[id, { ...portfolio, lst: Array.isArray(portfolio.lst) ? portfolio.lst : [] }]]
      : [];
  });
  return read.length > 0 || entries.length === 0 ? Object.fromEntries(read) : undefined;
}
