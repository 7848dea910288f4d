import { authToken, currentTexts } from '#/foundation/appState';
import { timeAdj } from '#/foundation/format/time';
import type { PVCoinsets, Timed } from '#/foundation/records/automation';
import type { CryptoInsightCoin } from '#/foundation/records/screener';
import { showToast } from '#/foundation/toast';
import { getTokenBasics } from '#/screener/useCryptoInsights';
import { pvClient } from './pvClient';
import { pvData, setPVCoinsetBacktest, setPVCoinsetData, setPVPortfolioData, setPVTokensData } from './usePVcache';

/** How long coin sets, backtests and prices are cached. */
const freshMs = 5 * timeAdj.oneMin;

const freshDataOf = <Data>({ data, time = 0 }: Timed<Data>): Data | undefined =>
  Date.now() - time < freshMs ? data : undefined;

type Coins = Readonly<Record<string, CryptoInsightCoin>>;

export interface LoadRequest {
  /** Key under which the portfolios are stored. */
  walletAddress: string;
  /** Shows no message if something fails, because the user has just seen one. */
  isQuiet?: boolean;
}

/**
 * Loads the user's portfolios, the coin sets and the prices. If a request fails, its old data stays and the user is
 * told. Returns true if nothing failed.
 */
export async function getAll({ walletAddress, isQuiet }: LoadRequest): Promise<boolean> {
  const time = Date.now();
  // In parallel, so that portfolios show before the last price has arrived.
  const answered = await Promise.all([loadMarket(time), loadPortfolios(walletAddress, time)]);
  const isWhole = !answered.includes(false);
  if (!isWhole && !isQuiet) showToast(currentTexts().Unavailable);
  return isWhole;
}

/** Returns false if a request failed. */
async function loadPortfolios(walletAddress: string, time: number): Promise<boolean> {
  const token = authToken();
  const [portfolios, trades] = await Promise.all([pvClient.portfolios(token), pvClient.trades(token)]);
  const { portfolioData } = pvData();
  const known = portfolioData[walletAddress];
  // Drop stale answers: a later load may have finished first.
  if ((portfolios !== undefined || trades !== undefined) && (known?.time ?? 0) <= time) {
    // Null means none, but takes away nothing that is known.
    const kept = known?.portfolios ?? (portfolios === null ? {} : undefined);
    const entry = { time, portfolios: portfolios ?? kept, trades: trades ?? known?.trades ?? {} };
    // Without an answer, it isn't known yet whether there are portfolios.
    if (entry.portfolios) {
      setPVPortfolioData({ ...portfolioData, [walletAddress]: { ...entry, portfolios: entry.portfolios } });
    }
  }
  return portfolios !== undefined && trades !== undefined;
}

/** Returns false if a request failed. */
async function loadMarket(time: number): Promise<boolean> {
  const { coinsetData, coinsetBacktest, tokensData } = pvData();
  const coinsets = freshDataOf(coinsetData) ?? (await pvClient.coinSets(authToken()));
  if (!coinsets) return false;
  const answered = await Promise.all([
    freshDataOf(coinsetBacktest) ? true : loadBacktests(Object.keys(coinsets), time),
    loadCoins(coinsets, time, freshDataOf(tokensData)),
  ]);
  if (coinsets !== coinsetData.data) setPVCoinsetData({ data: coinsets, time });
  return !answered.includes(false);
}

async function loadBacktests(exchIds: readonly string[], time: number): Promise<boolean> {
  const answers = await Promise.all(
    exchIds.map(async (exchId) => [exchId, await pvClient.backtests({ authToken: authToken(), exchId })] as const),
  );
  const found = answers.flatMap(([exchId, sets]) => (sets ? [[exchId, sets] as const] : []));
  const isWhole = found.length === exchIds.length;
  const data = { ...pvData().coinsetBacktest.data, ...Object.fromEntries(found) };
  setPVCoinsetBacktest({ data, time: isWhole ? time : 0 });
  return isWhole;
}

/** Number of requests at the same time. */
const lines = 5;

/** Loads the missing coins with one request for each, because the server accepts no list. */
async function loadCoins(coinsets: PVCoinsets, time: number, known: Coins | undefined): Promise<boolean> {
  const symbols = Object.values(coinsets).flatMap((sets) => Object.values(sets).flat());
  const left = [...new Set(symbols)].filter((symbol) => !known?.[symbol.toUpperCase()]);
  const found: Record<string, CryptoInsightCoin> = {};
  let isWhole = true;
  const work = async () => {
    for (let symbol = left.shift(); symbol; symbol = left.shift()) {
      const coin = await getTokenBasics({ symbol });
      // An unknown coin is a valid answer, too.
      isWhole &&= coin !== undefined;
      if (!coin?.symbol) continue;
      const name = coin.symbol.toUpperCase();
      found[name] = { ...coin, symbol: name, name: coin.name?.toUpperCase() };
    }
  };
  await Promise.all(Array.from({ length: lines }, work));
  const { tokensData } = pvData();
  const isNews = Object.keys(found).length > 0;
  if (isNews) setPVTokensData({ data: { ...tokensData.data, ...found }, time: known ? tokensData.time : time });
  return isWhole;
}
