/*
 * Turns stored portfolios, accounts, assets and trades into response objects, and works out their
 * figures on each call. An asset's movements are reckoned at market prices into a tally, tallies
 * are summed per coin or per portfolio, and `gainsOf` derives profit and change from the sum. The
 * clock is read anew each time, so the same record can show another worth later. The graph series
 * and a portfolio's asset list are returned as functions, so their work is done when they are
 * called.
 */
import type { ZovozizStatus } from '../../../src/foundation/records/screener.ts';
import type { Coin } from '../../market/coins.ts';
import type { Deployment } from '../deployment.ts';
import { moments, priceAt, type PriceRange } from '../../market/prices.ts';
import { coinDescriber } from '../screening/describe.ts';
import { type Account, type Asset, assetsOf, type Portfolio } from './records.ts';
import { gainsOf, heldAt, reckon, sum, type Tally, type Trade, worthOf } from './reckon.ts';

/**
 * Binds the coin, so that the reckoning can ask for a price at a given time without knowing which
 * coin it handles.
 */
const marketOf = (coin: Coin) => (time: number) => priceAt(coin, time);

/**
 * Adds the movement that stands for the part of a balance that the seen transfers don't explain.
 * Without it, coins that arrived unseen would be missing from the figures.
 */
const movesOf = ({ trades, rest }: Asset): readonly Trade[] => (rest ? [...trades, rest] : trades);

/** Builds the tracker's records for the app. All figures come from the same transactions and prices. */
export function openDescriptions(deployment: Deployment) {
  const { verdicts, world } = deployment;
  const known = coinDescriber(deployment);
  const now = () => world.clock.now();
  const tallyOf = (asset: Asset): Tally => reckon(movesOf(asset), marketOf(asset.coin), now());

  function marketData(coin: Coin) {
    // Renames the facts shared with the screening part to the names used here. Fields have to be
    // listed one by one, so a new fact doesn't appear until it is added below.
    const { price, status, ...facts } = known(coin);
    return {
      status,
      price,
      maxSupply: facts.max_supply,
      totalSupply: facts.total_supply,
      circulatingSupply: facts.circulating_supply,
      marketCap: facts.market_cap,
      volume24H: facts.volume_24h,
      percentChange1H: facts.percent_change_1h,
      percentChange24H: facts.percent_change_24h,
      percentChange7D: facts.percent_change_7d,
      percentChange30D: facts.percent_change_30d,
      percentChange60D: facts.percent_change_60d,
      percentChange90D: facts.percent_change_90d,
      historicalPrices24H: facts.historical_prices_24h,
    };
  }

  function coinOf(coin: Coin) {
    const { id, name, symbol } = coin;
    return { id, name, symbol, logoUri: known(coin).icon, ...marketData(coin) };
  }

  // An account counts as syncing while `syncingSince` is set. Until the first sync ends,
  // `lastSyncedAt` is undefined and `updatedAt` falls back to the time of creation.
  function account({ id, title, address, chain, syncedAt, syncingSince, createdAt }: Account) {
    return {
      id,
      accountTitle: title,
      walletAddress: address,
      blockChain: chain.coinType,
      lastSyncedAt: syncedAt,
      isSyncing: syncingSince !== undefined,
      createdAt,
      updatedAt: syncedAt ?? createdAt,
    };
  }

  function asset(one: Asset, { id: portfolioId, accounts }: Portfolio) {
    const { held, worth } = tallyOf(one);
    // Found by object identity, so the asset must be the very one stored in the account. Assets of
    // manual portfolios have no holder, which leaves `accountId` undefined.
    const holder = accounts.find(({ assets }) => assets.includes(one));
    // Despite their names, `accountId` and `tokenMetadataId` hold whole records here. In the
    // summary of a coin, `tokenMetadataId` is the bare id.
    return {
      id: one.id,
      portfolioId,
      accountId: holder && account(holder),
      currentHoldings: held,
      currentHoldingsWorthUSD: worth,
      createdAt: one.createdAt,
      updatedAt: one.createdAt,
      tokenMetadataId: coinOf(one.coin),
    };
  }

  function portfolio(one: Portfolio) {
    const { id, title, type, description, createdAt, updatedAt, accounts } = one;
    const assets = assetsOf(one);
    // Tallies are summed before gains are derived, because percentages of single assets can't be
    // added up.
    const total = sum(assets.map(tallyOf));
    const gains = gainsOf(total);
    // Accounts that were never synced drop out: 100, undefined and 300 become 100 and 300, and the
    // latest is 300. The length is checked below because Math.max of nothing is -Infinity.
    const syncs = accounts.flatMap(({ syncedAt }) => syncedAt ?? []);
    return {
      id,
      title,
      type,
      description,
      createdAt,
      updatedAt,
      portfolioWorthChangeUSD24H: gains.change,
      portfolioWorthChangePercentage24H: gains.changePercent,
      totalHoldingsWorthUSD: total.worth,
      totalPnlPercentage: gains.totalPercent,
      totalPnlUSD: gains.total,
      isSyncing: accounts.some(({ syncingSince }) => syncingSince !== undefined),
      lastSyncedAt: syncs.length > 0 ? Math.max(...syncs) : undefined,
      portfolioAssets: () => assets.map((held) => asset(held, one)),
    };
  }

  function coinSummary(coin: Coin, tally: Tally) {
    const { price: currentPriceUSD, ...facts } = marketData(coin);
    const gains = gainsOf(tally);
    // If 4 coins were bought for 200 with fees of 6, the average price is 50 and the average cost
    // 51.5. With nothing bought, `&&` stops at 0 and avoids 0 / 0, which would be NaN.
    return {
      ...facts,
      tokenMetadataId: coin.id,
      symbol: coin.symbol,
      name: coin.name,
      logoURI: known(coin).icon,
      currentPriceUSD,
      currentHoldings: tally.held,
      currentHoldingsWorthUSD: tally.worth,
      costBasisUSD: tally.cost,
      averageBuyPriceUSD: tally.bought && tally.buyCost / tally.bought,
      averageBuyCostUSD: tally.bought && (tally.buyCost + tally.buyFees) / tally.bought,
      realizedProfitUSD: tally.realized,
      unrealizedProfitUSD: gains.unrealized,
      allTimePnlUSD: gains.total,
      allTimePnlPercentage: gains.totalPercent,
      totalBuyQuantity: tally.bought,
      totalSellQuantity: tally.sold,
      transferInQuantity: tally.received,
      transferOutQuantity: tally.sent,
      totalBuyCostUSD: tally.buyCost,
      totalBuyFeesUSD: tally.buyFees,
      totalSellRevenueUSD: tally.sellRevenue,
      totalSellFeesUSD: tally.sellFees,
      holdingAssetValueChangeUSD24H: gains.change,
      holdingAssetPercentChange24H: gains.changePercent,
    };
  }

  function summary(assets: readonly Asset[]) {
    // The same coin can occur in several portfolios and accounts. Its assets are merged into one
    // tally, so a coin held in two places is one entry and counts once in `totalAssets`.
    const byCoin = [...new Set(assets.map(({ coin }) => coin))].map((coin) => ({
      coin,
      tally: sum(assets.filter((asset) => asset.coin === coin).map(tallyOf)),
    }));
    // This sum spans different coins, so its money amounts are meaningful but its quantities are
    // not. Only the former are used below.
    const total = sum(byCoin.map(({ tally }) => tally));
    const gains = gainsOf(total);
    // Worth of the coins that have this verdict. If no coin has it, `sum` gets an empty list and
    // must be able to handle that.
    const judged = (verdict: ZovozizStatus) => ({
      worthUSD: sum(byCoin.filter(({ coin }) => verdicts.of(coin) === verdict).map(({ tally }) => tally)).worth,
    });
    // Two functions deep: the range is fixed now, while the clock is read and the series computed
    // when the inner one is called.
    const series = (range: PriceRange) => () => worthSeries(assets, now(), range);
    return {
      assets: byCoin.map(({ coin, tally }) => coinSummary(coin, tally)),
      overall: {
        totalCostBasisUSD: total.cost,
        totalCurrentWorthUSD: total.worth,
        totalRealizedProfitUSD: total.realized,
        totalUnrealizedProfitUSD: gains.unrealized,
        overallPnlUSD: gains.total,
        overallPnlPercentage: gains.totalPercent,
        totalAssets: byCoin.length,
        assetsWithHoldings: byCoin.filter(({ tally }) => tally.held > 0).length,
        totalPortfoliosValueChangeUSD24H: gains.change,
        totalPortfoliosPercentChange24H: gains.changePercent,
        approvedAsset: judged('APPROVED'),
        debatableAsset: judged('DEBATABLE'),
        pendingAsset: judged('PENDING'),
        rejectedAsset: judged('REJECTED'),
      },
      graphData: {
        portfolioWorth24h: series('day'),
        portfolioWorth7d: series('week'),
        portfolioWorth1m: series('month'),
        portfolioWorth1y: series('year'),
      },
    };
  }

  function transaction(trade: Trade, { coin }: Asset, { id: portfolioId, type }: Portfolio) {
    const market = marketOf(coin);
    // `cost` is the value of the trade itself, `worth` that of the same quantity at today's price.
    // A trade of 2 coins that cost 100, at a price of 60 now, is worth 120: a gain of 20, or 20%.
    // A cost of 0 gives 0% instead of a division by zero.
    const cost = worthOf(trade, market);
    const worth = Number(trade.quantity) * market(now());
    // The trade is spread first, so that the fields after it win if names coincide.
    return {
      ...trade,
      portfolioId,
      transactionDateTime: trade.time,
      transactionAction: trade.action,
      transactionMode: type === 'custom' ? 'manual' : 'synced',
      isActive: true,
      createdAt: trade.time,
      updatedAt: trade.time,
      cost,
      pnlUSD: worth - cost,
      pnlPercentage: cost && ((worth - cost) / cost) * 100,
      tokenMetadataId: coinOf(coin),
    };
  }

  return { account, asset, portfolio, summary, transaction };
}

/** Total value of some assets over time. */
function worthSeries(assets: readonly Asset[], now: number, range: PriceRange) {
  const times = moments(now, range);
  // One list of quantities per asset, in the order of `times`. Computing them up front avoids
  // going through the movements again for each point.
  const held = assets.map((asset) => heldAt(movesOf(asset), times));
  // `at` is the position of `time` in `times`. A quantity that is absent counts as 0. Inside the
  // reducer, `sum` is the running total and hides the imported function.
  const worthAt = (time: number, at: number) =>
    assets.reduce((sum, { coin }, index) => sum + priceAt(coin, time) * (held[index]?.[at] ?? 0), 0);
  // Keys are the times, values are text with six decimals: 2 coins at 1.5 give "3.000000".
  return Object.fromEntries(times.map((time, at) => [time, worthAt(time, at).toFixed(6)]));
}
