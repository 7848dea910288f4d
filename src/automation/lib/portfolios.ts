/** Changes to the portfolios that the phone knows. The same portfolio may stand under several addresses. */
import type { PVApiData, PVPortfolio, PVPortfolioData, PVTrades } from '#/foundation/types';

type Entry = PVPortfolioData[string];

const without = <Value>(record: Readonly<Record<string, Value>>, id: string): Readonly<Record<string, Value>> =>
  Object.fromEntries(Object.entries(record).filter(([key]) => key !== id));

const eachEntry = (all: PVPortfolioData, change: (entry: Entry) => Entry): PVPortfolioData =>
  Object.fromEntries(Object.entries(all).map(([address, entry]) => [address, change(entry)]));

export const added = (
  all: PVPortfolioData,
  address: string,
  { portId, settings, trading }: { portId: string; settings: PVPortfolio; trading: PVTrades },
): PVPortfolioData => {
  const { time = Date.now(), portfolios = {}, trades = {} }: Partial<Entry> = all[address] ?? {};
  return {
    ...all,
    [address]: {
      time,
      portfolios: { ...portfolios, [portId]: settings },
      trades: { ...trades, [portId]: trading },
    },
  };
};

export const changed = (
  all: PVPortfolioData,
  portId: string,
  { settings, trading }: { settings?: Partial<PVPortfolio>; trading?: PVTrades },
): PVPortfolioData =>
  eachEntry(all, (entry) => {
    const known = entry.portfolios[portId];
    if (!known) return entry;
    return {
      ...entry,
      portfolios: { ...entry.portfolios, [portId]: { ...known, ...settings } },
      trades: trading ? { ...entry.trades, [portId]: trading } : entry.trades,
    };
  });

export const removed = (all: PVPortfolioData, portId: string): PVPortfolioData =>
  eachEntry(all, (entry) => ({
    ...entry,
    portfolios: without(entry.portfolios, portId),
    trades: without(entry.trades, portId),
  }));

export const withoutKeys = (all: PVApiData, portId: string): PVApiData =>
  Object.fromEntries(Object.entries(all).map(([address, keys]) => [address, without(keys, portId)]));

/** Wherever it stands. */
export const findPortfolio = (all: PVPortfolioData, portId: string): PVPortfolio | undefined =>
  Object.values(all).find(({ portfolios }) => portfolios[portId])?.portfolios[portId];

/** The id of a portfolio that has the same key, as far as its last letters tell. */
export function portfolioWithKey(all: PVPortfolioData, key: string, exchId: string): string {
  const end = key.slice(-4).toUpperCase();
  const found = Object.values(all)
    .flatMap(({ portfolios }) => Object.entries(portfolios))
    .find(([, { keyIds }]) => keyIds?.[exchId] === end);
  return found?.[0] ?? '';
}
