/** Updates the phone's copy of the portfolios. A portfolio can be stored under several addresses. */
import type { PVApiData, PVPortfolio, PVPortfolioData, PVTrades } from '#/foundation/records/automation';

type Entry = PVPortfolioData[string];

const without = <Value>(record: Readonly<Record<string, Value>>, id: string): Readonly<Record<string, Value>> =>
  Object.fromEntries(Object.entries(record).filter(([key]) => key !== id));

/** Changes all entries that contain the portfolio. Their new time makes a load that began earlier stale. */
const eachEntry = (
  all: PVPortfolioData,
  portId: string,
  now: number,
  change: (entry: Entry) => Entry,
): PVPortfolioData =>
  Object.fromEntries(
    Object.entries(all).map(([address, entry]) => [
      address,
      entry.portfolios[portId] ? { ...change(entry), time: now } : entry,
    ]),
  );

interface Change {
  portId: string;
  /** Time of the change, in ms. */
  now: number;
}

export const added = (
  all: PVPortfolioData,
  address: string,
  { portId, now, settings, trading }: Change & { settings: PVPortfolio; trading: PVTrades },
): PVPortfolioData => {
  const { portfolios = {}, trades = {} }: Partial<Entry> = all[address] ?? {};
  return {
    ...all,
    [address]: {
      time: now,
      portfolios: { ...portfolios, [portId]: settings },
      trades: { ...trades, [portId]: trading },
    },
  };
};

export const changed = (
  all: PVPortfolioData,
  { portId, now, settings, trading }: Change & { settings?: Partial<PVPortfolio>; trading?: PVTrades },
): PVPortfolioData =>
  eachEntry(all, portId, now, ({ time, portfolios, trades }) => ({
    time,
    // Update the existing portfolio, and keep its other fields.
    portfolios: Object.fromEntries(
      Object.entries(portfolios).map(([id, known]) => [id, id === portId ? { ...known, ...settings } : known]),
    ),
    trades: trading ? { ...trades, [portId]: trading } : trades,
  }));

export const removed = (all: PVPortfolioData, { portId, now }: Change): PVPortfolioData =>
  eachEntry(all, portId, now, ({ time, portfolios, trades }) => ({
    time,
    portfolios: without(portfolios, portId),
    trades: without(trades, portId),
  }));

export const withoutKeys = (all: PVApiData, portId: string): PVApiData =>
  Object.fromEntries(Object.entries(all).map(([address, keys]) => [address, without(keys, portId)]));

/** Finds a portfolio under any address. */
export const findPortfolio = (all: PVPortfolioData, portId: string): PVPortfolio | undefined =>
  Object.values(all).find(({ portfolios }) => portfolios[portId])?.portfolios[portId];

/** The last four characters of a key: the server tells no more of it. */
export const keyEnd = (key: string): string => key.slice(-4).toUpperCase();

/** Id of a portfolio whose key has the same last characters, or "". */
export function portfolioWithKey(all: PVPortfolioData, key: string, exchId: string): string {
  const end = keyEnd(key);
  const found = Object.values(all)
    .flatMap(({ portfolios }) => Object.entries(portfolios))
    .find(([, { keyIds }]) => keyIds?.[exchId] === end);
  return found?.[0] ?? '';
}
