import { authToken, currentTexts } from '#/foundation/appState';
import { timeAdj } from '#/foundation/format/time';
import type { PVCoinsets, Timed } from '#/foundation/records/automation';
import type { CryptoInsightCoin } from '#/foundation/records/screener';
import { showToast } from '#/foundation/toast';
import { getTokenBasics } from '#/screener/useCryptoInsights';
import { pvClient } from './pvClient';
import { pvData, setPVCoinsetBacktest, setPVCoinsetData, setPVPortfolioData, setPVTokensData } from './usePVcache';

/** For how long sets, their past year and the coins' prices serve again. */
const freshMs = 5 * timeAdj.oneMin;

const freshDataOf = <Data>({ data, time = 0 }: Timed<Data>): Data | undefined =>
  Date.now() - time < freshMs ? data : undefined;

type Coins = Readonly<Record<string, CryptoInsightCoin>>;

export interface LoadRequest {
  /** The portfolios are filed under it. */
  walletAddress: string;
  /** Shows no message when something fails: the user has seen one. */
  isQuiet?: boolean;
}

/**
 * Loads the user's portfolios and what they are made of. What gets no answer stays as it was, and the user is told. True when
 * all of it came.
 */
export async function getAll({ walletAddress, isQuiet }: LoadRequest): Promise<boolean> {
  const time = Date.now();
  // Portfolios are shown as soon as they are there, before the last coin's price.
  const answered = await Promise.all([loadMarket(time), loadPortfolios(walletAddress, time)]);
  const isWhole = !answered.includes(false);
  if (!isWhole && !isQuiet) showToast(currentTexts().Unavailable);
  return isWhole;
}

/** False when a request failed. */
async function loadPortfolios(walletAddress: string, time: number): Promise<boolean> {
  const token = authToken();
  const [portfolios, trades] = await Promise.all([pvClient.portfolios(token), pvClient.trades(token)]);
  const { portfolioData } = pvData();
  const known = portfolioData[walletAddress];
  // A later load may have been faster.
  if ((portfolios || trades) && (known?.time ?? 0) <= time) {
    const entry = { time, portfolios: portfolios ?? known?.portfolios, trades: trades ?? known?.trades ?? {} };
    // Without portfolios nobody knows yet whether there are any.
    if (entry.portfolios) {
      setPVPortfolioData({ ...portfolioData, [walletAddress]: { ...entry, portfolios: entry.portfolios } });
    }
  }
  return portfolios !== undefined && trades !== undefined;
}

/** False when a request failed. */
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

/** Requests at once. */
const lines = 5;

/** Asks for the coins that are not known yet, each by itself, for the server takes no list. */
async function loadCoins(coinsets: PVCoinsets, time: number, known: Coins | undefined): Promise<boolean> {
  const symbols = Object.values(coinsets).flatMap((sets) => Object.values(sets).flat());
  const left = [...new Set(symbols)].filter((symbol) => !known?.[symbol.toUpperCase()]);
  const found: Record<string, CryptoInsightCoin> = {};
  let isWhole = true;
  const work = async () => {
    for (let symbol = left.shift(); symbol; symbol = left.shift()) {
      const coin = await getTokenBasics({ symbol });
      // One that the server doesn't know is an answer, too.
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
