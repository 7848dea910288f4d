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

/**
 * Loads the user's portfolios and what they are made of. They are filed under `walletAddress`. What gets no answer stays as
 * it was, and the user is told.
 */
export async function getAll({ walletAddress }: { walletAddress: string }): Promise<void> {
  const time = Date.now();
  const token = authToken();
  const [market, portfolios, trades] = await Promise.all([
    loadMarket(time),
    pvClient.portfolios(token),
    pvClient.trades(token),
  ]);
  const { portfolioData } = pvData();
  const known = portfolioData[walletAddress];
  // A later load may have been faster.
  if ((portfolios || trades) && (known?.time ?? 0) <= time) {
    const entry = {
      time,
      portfolios: portfolios ?? known?.portfolios,
      trades: trades ?? known?.trades ?? {},
    };
    // Without portfolios nobody knows yet whether there are any.
    if (entry.portfolios) {
      setPVPortfolioData({ ...portfolioData, [walletAddress]: { ...entry, portfolios: entry.portfolios } });
    }
  }
  if (!market || !portfolios || !trades) showToast(currentTexts().Unavailable);
}

/** False when something of it had no answer. */
async function loadMarket(time: number): Promise<boolean> {
  const { coinsetData, coinsetBacktest, tokensData } = pvData();
  const coinsets = freshDataOf(coinsetData) ?? (await pvClient.coinSets(authToken()));
  if (!coinsets) return false;
  const backtests = freshDataOf(coinsetBacktest);
  const coins = freshDataOf(tokensData);
  const [newBacktests, newCoins] = await Promise.all([
    backtests ? undefined : loadBacktests(Object.keys(coinsets)),
    loadCoins(coinsets, coins ?? {}),
  ]);
  if (newCoins.found) {
    setPVTokensData({ data: { ...tokensData.data, ...newCoins.found }, time: coins ? tokensData.time : time });
  }
  if (newBacktests)
    setPVCoinsetBacktest({
      data: { ...coinsetBacktest.data, ...newBacktests.found },
      time: newBacktests.isWhole ? time : 0,
    });
  if (coinsets !== coinsetData.data) setPVCoinsetData({ data: coinsets, time });
  return newCoins.isAnswered && newBacktests?.isWhole !== false;
}

async function loadBacktests(exchIds: readonly string[]) {
  const answers = await Promise.all(
    exchIds.map(async (exchId) => [exchId, await pvClient.backtests({ authToken: authToken(), exchId })] as const),
  );
  const found = answers.flatMap(([exchId, sets]) => (sets ? [[exchId, sets] as const] : []));
  return { found: Object.fromEntries(found), isWhole: found.length === exchIds.length };
}

/** Requests at once. */
const lines = 5;

/** Asks for the coins that are not known yet, each by itself, for the server takes no list. */
async function loadCoins(coinsets: PVCoinsets, known: Coins) {
  const symbols = Object.values(coinsets).flatMap((sets) => Object.values(sets).flat());
  const left = [...new Set(symbols)].filter((symbol) => !known[symbol.toUpperCase()]);
  const wanted = left.length;
  const found: Record<string, CryptoInsightCoin> = {};
  const work = async () => {
    for (let symbol = left.shift(); symbol; symbol = left.shift()) {
      const coin = await getTokenBasics({ symbol });
      if (!coin?.symbol) continue;
      const name = coin.symbol.toUpperCase();
      found[name] = { ...coin, symbol: name, name: coin.name?.toUpperCase() };
    }
  };
  await Promise.all(Array.from({ length: lines }, work));
  const count = Object.keys(found).length;
  return { found: count > 0 ? found : undefined, isAnswered: count > 0 || wanted === 0 };
}
