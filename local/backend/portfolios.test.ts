/*
 * Tests portfolios through the GraphQL interface of a running world, both those that follow an
 * address and those kept by hand. All tests share one world, one registered user and one clock, so
 * time moved forward in one test stays so in the next. Each test creates its own portfolio and
 * asks by its id, which keeps the figures apart. Small helpers wrap the queries and throw when the
 * server reports an error.
 */
import type { PortfolioOverall, PortfolioTransaction } from '../../src/screener/lib/portfolioDisplay.ts';
import type { Portfolio, PortfolioAsset, PortfoliosSummary } from '../../src/foundation/records/screener.ts';
import { privateKeyToAccount } from 'viem/accounts';
import { afterAll, beforeAll, describe, expect, test } from 'vitest';
import { CoinType } from '#/foundation/enums';
import { startWorld, type World } from '../world.ts';
import { madeUp } from './madeUp.ts';
import { longTimeUser } from './portfolios/longTimeUser.ts';
import { syncTime } from './portfolios/sync.ts';
import { backendClient } from './testClient.ts';

/**
 * A fixed key gives the same address in every run. The first test also needs it to sign a payment.
 */
const owner = privateKeyToAccount(`0x${'3'.repeat(64)}`);
const { address } = owner;

let world: World;
let user: ReturnType<typeof backendClient>;
beforeAll(async () => {
  // Just the two chains that the followed portfolios below use.
  world = await startWorld({ evm: [1, 56], solana: false, bitcoin: false });
  user = backendClient(world);
  await user.register('phone', [{ masterPubKey: 'follower', evm: address }]);
});
afterAll(() => world.close());

/**
 * Throws the server's first message, even if data came along, so the refusals below can be matched
 * by their sentences.
 */
async function ask<Data>(query: string, variables?: object, whose = user): Promise<Data> {
  const { data, errors } = await whose.graphql<Data>(query, variables);
  if (!data || errors) throw new Error(errors?.[0]?.message);
  return data;
}

async function list(whose = user) {
  const query = `{ GetPortfolios {
    portfolios { id title type description isSyncing lastSyncedAt totalHoldingsWorthUSD totalPnlUSD }
    overallPortfoliosSummary { totalHoldingsWorthUSD totalPnlUSD } } }`;
  type Reply = { GetPortfolios: { portfolios: Portfolio[]; overallPortfoliosSummary: PortfoliosSummary } };
  return (await ask<Reply>(query, undefined, whose)).GetPortfolios;
}

interface Summary {
  overall: PortfolioOverall;
  assets: { symbol: string; currentHoldings: number; currentHoldingsWorthUSD: number; allTimePnlUSD: number }[];
  /**
   * Worths are text here, by range and then by point, so the test converts them with Number.
   */
  graphData: Record<string, Record<string, string>>;
}

async function summary(portfolioId?: number) {
  const query = `query ($portfolioId: Int) { GetPortfoliosSummary(portfolioId: $portfolioId) {
    overall { totalCostBasisUSD totalCurrentWorthUSD totalRealizedProfitUSD totalUnrealizedProfitUSD overallPnlUSD
      approvedAsset { worthUSD } debatableAsset { worthUSD } pendingAsset { worthUSD } rejectedAsset { worthUSD } }
    assets { symbol currentHoldings currentHoldingsWorthUSD allTimePnlUSD }
    graphData { portfolioWorth24h portfolioWorth7d portfolioWorth1m portfolioWorth1y } } }`;
  return (await ask<{ GetPortfoliosSummary: Summary }>(query, { portfolioId })).GetPortfoliosSummary;
}

/**
 * Callers rely on the order, newest first, when they take transactions by position.
 */
async function transactions(variables: object) {
  const query = `query ($portfolioId: Int, $tokenId: Int, $pageNum: Int, $pageSize: Int) {
    GetPortfolioTransactions(portfolioId: $portfolioId, tokenId: $tokenId, pageNum: $pageNum, pageSize: $pageSize) {
      transactions { id quantity price cost feesUSD notes transactionAction transactionDateTime txHash
        tokenMetadataId { symbol } } } }`;
  type Reply = { GetPortfolioTransactions: { transactions: PortfolioTransaction[] } };
  return (await ask<Reply>(query, variables)).GetPortfolioTransactions.transactions;
}

/**
 * Expects one account for each of the two default chains, so a call with other chains would fail
 * here. The portfolio is still syncing when this resolves: advance the clock by syncTime before
 * looking at holdings.
 */
async function follow(evm: string, title: string, evmBlockChains = ['ETHEREUM', 'BSC']): Promise<number> {
  const query = `mutation ($title: String, $evm: String, $evmBlockChains: [EvmBlockchain!]) {
    CreatePortfolioAccount(title: $title, evm: $evm, evmBlockChains: $evmBlockChains) {
      portfolio { id isSyncing } accounts { id blockChain isSyncing } } }`;
  type Reply = {
    CreatePortfolioAccount: { portfolio: { id: number; isSyncing: boolean }; accounts: { blockChain: number }[] };
  };
  const { portfolio, accounts } = (await ask<Reply>(query, { title, evm, evmBlockChains })).CreatePortfolioAccount;
  expect(portfolio.isSyncing).toBe(true);
  expect(accounts.map(({ blockChain }) => blockChain)).toEqual([CoinType.ETHEREUM, CoinType.SMARTCHAIN]);
  return portfolio.id;
}

/**
 * Undefined if the portfolio has no such asset, which differs from holding 0.
 */
const holding = async (id: number, symbol: string) =>
  (await summary(id)).assets.find((asset) => asset.symbol === symbol)?.currentHoldings;

test('a followed address has its balances on chain as of the last sync', async () => {
  const id = await follow(address, 'Followed');
  // The first sync isn't over yet, so the portfolio has no assets.
  expect(await holding(id, 'KOVA')).toBeUndefined();
  world.clock.advance(syncTime);
  expect(await holding(id, 'KOVA')).toBe(750);
  expect(await holding(id, 'USDT')).toBe(600);
  const [gift] = await transactions({ portfolioId: id, tokenId: 9001 });
  expect(gift).toMatchObject({
    transactionAction: 'transfer_in',
    quantity: '750',
    tokenMetadataId: { symbol: 'KOVA' },
  });

  // 0.01 ETH in wei.
  const units = 10n ** 16n;
  // 21,000 gas is what a plain transfer uses. At the highest price allowed here it costs 0.0021
  // ETH, so the balance covers payment and fee.
  const fees = { gas: 21_000n, maxFeePerGas: 10n ** 11n, maxPriorityFeePerGas: 10n ** 9n };
  const payment = { chainId: 1, nonce: 0, to: '0x0B0c9ee3F9b7928b9E36038197931CC6E39f34E9', value: units } as const;
  const params = [await owner.signTransaction({ ...payment, ...fees })];
  const body = JSON.stringify({ jsonrpc: '2.0', id: 1, method: 'eth_sendRawTransaction', params });
  await fetch(`${world.url}/evm/1`, { method: 'POST', body });
  // Puts the payment in a block, so that the chain's balance has changed before the next check.
  await world.mine(1);
  // Still the figure of the last sync, although the chain already has less.
  expect(await holding(id, 'ETH')).toBe(0.08);
  await ask('mutation ($id: Int) { SyncAccountsTransactions(portfolioId: $id) { message } }', { id });
  // The request only starts a sync; the clock has to move on before it ends.
  expect((await list()).portfolios.find((one) => one.id === id)?.isSyncing).toBe(true);
  world.clock.advance(syncTime);
  // The network fee was deducted, too.
  const left = Number(await world.balance(1, address)) / 1e18;
  // 0.08 less the 0.01 sent is 0.07, and the fee takes it below that.
  expect(left).toBeLessThan(0.07);
  // Compared with the chain itself, since the exact fee depends on the block.
  expect(await holding(id, 'ETH')).toBeCloseTo(left, 12);
  const [sent, received] = await transactions({ portfolioId: id, tokenId: 1027 });
  expect(sent).toMatchObject({ transactionAction: 'transfer_out', quantity: '0.01' });
  expect(received).toMatchObject({ transactionAction: 'transfer_in', quantity: '0.08' });
  // A second sync must not give known transactions new ids.
  expect((await transactions({ portfolioId: id, tokenId: 9001 }))[0]?.id).toBe(gift?.id);
});

test('the long-time user has coins of all verdicts, and consistent figures', async () => {
  const id = await follow(longTimeUser.address, 'A year');
  // The figures below come from two requests, so the clock stands still to make them belong to one
  // moment.
  world.clock.stop(true);
  world.clock.advance(syncTime);
  const { overall, assets, graphData } = await summary(id);
  const worth = overall.totalCurrentWorthUSD ?? 0;
  expect(assets).toHaveLength(12);
  expect(worth).toBeGreaterThan(1000);

  const judged = [overall.approvedAsset, overall.debatableAsset, overall.pendingAsset, overall.rejectedAsset];
  // Ways to get the same total: by verdict, by asset, cost plus unrealized profit, the last point
  // of each graph, and the portfolio list.
  const sums = [
    judged.reduce((sum, one) => sum + (one?.worthUSD ?? 0), 0),
    assets.reduce((sum, one) => sum + one.currentHoldingsWorthUSD, 0),
    (overall.totalCostBasisUSD ?? 0) + (overall.totalUnrealizedProfitUSD ?? 0),
    ...Object.values(graphData).map((series) => Number(Object.values(series).at(-1))),
    (await list()).portfolios.find((one) => one.id === id)?.totalHoldingsWorthUSD,
  ];
  // Each may differ from the total by less than 0.00005, which allows for floating-point sums.
  expect(sums).toEqual(sums.map(() => expect.closeTo(worth, 4)));
  // Every verdict needs a real share, or the sum by verdict would prove little.
  expect(judged.every((one) => (one?.worthUSD ?? 0) > 1)).toBe(true);
  expect(overall.overallPnlUSD).toBeCloseTo(
    assets.reduce((sum, one) => sum + one.allTimePnlUSD, 0),
    6,
  );
  world.clock.stop(false);

  const pages = await Promise.all([0, 1].map((pageNum) => transactions({ portfolioId: id, pageNum, pageSize: 10 })));
  const times = pages.flat().map(({ transactionDateTime }) => Number(transactionDateTime));
  // Two pages of 10 with 20 different times: both are full and they don't overlap.
  expect(new Set(times).size).toBe(20);
  // Sorting a copy shows that the order holds within the pages and across their border.
  expect(times).toEqual(times.toSorted((a, b) => b - a));
});

describe('a manual portfolio', () => {
  const create = `mutation ($title: String, $description: String) {
    CreatePortfolio(type: custom, title: $title, description: $description) { portfolio { id description } } }`;
  const addAssets = `mutation ($portfolioId: Int!, $tokenIds: [Int]!) {
    CreatePortfolioAssets(portfolioId: $portfolioId, tokenIds: $tokenIds) { portfolioAssets { id } portfolioId { id } } }`;
  // The asset is named either by its own id or by portfolio and coin; the next test uses both
  // ways.
  const record = `mutation ($portfolioAssetId: Int, $portfolioId: Int, $tokenId: Int, $quantity: String!, $price: Float,
    $transactionDateTime: Float, $transactionAction: TransactionAction!, $feesUSD: Float, $notes: String) {
    CreatePortfolioTransaction(portfolioAssetId: $portfolioAssetId, portfolioId: $portfolioId, tokenId: $tokenId,
      quantity: $quantity, price: $price, transactionDateTime: $transactionDateTime,
      transactionAction: $transactionAction, feesUSD: $feesUSD, notes: $notes) { message } }`;

  // Creates a portfolio with one asset, coin 1027, and no transactions yet.
  async function start(): Promise<{ id: number; assetId: number }> {
    const { CreatePortfolio } = await ask<{ CreatePortfolio: { portfolio: Portfolio } }>(create, {
      title: 'By hand',
      description: '_',
    });
    const { id, description } = CreatePortfolio.portfolio;
    // The placeholder "_" must come back as an empty description.
    expect(description).toBe('');
    type Reply = { CreatePortfolioAssets: { portfolioAssets: PortfolioAsset[] } };
    const added = await ask<Reply>(addAssets, { portfolioId: id, tokenIds: [1027] });
    return { id, assetId: added.CreatePortfolioAssets.portfolioAssets[0]?.id ?? 0 };
  }

  test('follows added, changed and removed transactions', async () => {
    const { id, assetId } = await start();
    const bought = {
      quantity: '2',
      price: 3000,
      feesUSD: 4,
      notes: 'First',
      transactionAction: 'buy',
      transactionDateTime: Date.UTC(2025, 0, 15),
    };
    await ask(record, { portfolioAssetId: assetId, ...bought });
    // The same asset, named by its coin.
    await ask(record, { portfolioId: id, tokenId: 1027, quantity: '1', price: 3500, transactionAction: 'sell' });
    const before = await summary(id);
    expect(before.assets).toHaveLength(1);
    // Two coins cost 2 × 3000 + 4 = 6004 with the fee, so 3002 each. Selling one at 3500 realizes
    // 498 and leaves a cost of 3002.
    expect(before.overall).toMatchObject({ totalCostBasisUSD: 3002, totalRealizedProfitUSD: 498 });

    // The sale has no date of its own and counts as newer than the purchase of January 2025, so
    // the purchase is second.
    const [, first] = await transactions({ portfolioId: id });
    const change = `mutation ($id: Int!, $feesUSD: Float, $notes: String) {
      UpdatePortfolioTransaction(id: $id, feesUSD: $feesUSD, notes: $notes) { message } }`;
    // An explicit null removes the fee, while the notes, which are not sent, must stay as they
    // were.
    await ask(change, { id: first?.id, feesUSD: null });
    const [sale, changed] = await transactions({ portfolioId: id });
    expect(changed).toMatchObject({ ...bought, feesUSD: null });
    await ask('mutation ($id: Int!) { DeletePortfolioTransaction(id: $id) { message } }', { id: sale?.id });
    // Without the sale both coins are left, and without the fee they cost 2 × 3000 = 6000.
    expect((await summary(id)).overall).toMatchObject({ totalCostBasisUSD: 6000, totalRealizedProfitUSD: 0 });
  });

  test('refuses with a readable message, and is hidden from other users', async () => {
    const { id, assetId } = await start();
    // A second user with another wallet, who must neither see nor change the first user's
    // portfolio.
    const stranger = backendClient(world);
    await stranger.register('another phone', [{ masterPubKey: 'stranger', evm: madeUp.evm('stranger') }]);
    expect((await list(stranger)).portfolios).toEqual([]);
    const buy = { portfolioAssetId: assetId, quantity: '1', transactionAction: 'buy' };
    const follow =
      'mutation ($id: Int, $evm: String) { CreatePortfolioAccount(portfolioId: $id, title: "A", evm: $evm) { portfolio { id } } }';
    // Expected sentence, query, variables and, where it isn't the usual user, who asks. A missing
    // last entry is undefined, so the default of ask applies.
    const refusals: [RegExp, string, object, typeof user?][] = [
      [/name the portfolio/, create, { title: ' ' }],
      [/asset no longer exists/, record, buy, stranger],
      [/portfolio no longer exists/, 'mutation ($id: Int!) { DeletePortfolio(id: $id) { message } }', { id }, stranger],
      [/quantity above 0/, record, { ...buy, quantity: '0' }],
      [/still to come/, record, { ...buy, transactionDateTime: world.clock.now() + 60_000 }],
      [/follows no wallets/, follow, { id, evm: address }],
      [/is no address/, follow, { evm: '0x12' }],
    ];
    for (const [sentence, query, variables, whose] of refusals)
      await expect(ask(query, variables, whose)).rejects.toThrow(sentence);
    // None of the refused requests may leave a transaction behind, so the cost is still 0.
    expect((await summary(id)).overall.totalCostBasisUSD).toBe(0);
  });
});
