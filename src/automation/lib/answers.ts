/** What the portfolio server's answers say, as far as they can be read. */
import { isRecord } from '#/foundation/data';
import type { PVBacktests, PVCoinsets, PVPortfolio } from '#/foundation/records/automation';

export type Amounts = Readonly<Record<string, number>>;
/** What a new portfolio begins with. */
export type Settings = Pick<PVPortfolio, 'rb' | 'lst' | 'wal' | 'coinSetId' | 'exchId'>;

type CoinSets = PVCoinsets[string];

const isCoinSets = (value: unknown): value is CoinSets =>
  isRecord(value) && Object.values(value).every((coins) => Array.isArray(coins));

/** The server names its exchanges, unless there is only the first one. */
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

/** The sets of one exchange whose past year is known. */
export const backtestsIn = (data: unknown): PVBacktests[string] | undefined =>
  isRecord(data)
    ? Object.fromEntries(
        Object.entries(data).flatMap(([id, set]): [string, TestedSet][] => (isTested(set) ? [[id, set]] : [])),
      )
    : undefined;

const isPortfolio = (value: unknown): value is PVPortfolio => isRecord(value) && !Array.isArray(value);

/** Each comes as a text of its own. What can't be read is left out; if that is all there is, nobody knows what there is. */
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
