/*
 * Answers the portfolio tracker's requests by passing them to one book, which stores the records,
 * and shaping what comes back with one set of describers. Reads take the caller's portfolios from
 * the book, narrow them by the request's filters and map the remaining records to response
 * objects. Writes await a change in the book, then return the described record or a fixed message,
 * so a refused change surfaces as the error thrown there. Book and describers are opened once per
 * topic, so a write is visible to the reads that follow it, and the data lives as long as the
 * topic does.
 */
import type { PortfolioType } from '../../src/foundation/records/screener.ts';
import type { Deployment } from './deployment.ts';
import { openBook, type Texts } from './portfolios/book.ts';
import { openDescriptions } from './portfolios/describe.ts';
import type { Followed } from './portfolios/places.ts';
import { assetsOf, type Portfolio } from './portfolios/records.ts';
import { schema } from './portfolios/schema.ts';
import type { Written } from './portfolios/trades.ts';
import type { Caller, Topic } from './topic.ts';

/** Filters of a list. 0 means no filter. */
interface Limits {
  /**
   * What this id refers to depends on the request: a portfolio in GetPortfolios, a transaction in
   * GetPortfolioTransactions, an account in GetPortfolioAccounts.
   */
  id?: number;
  portfolioId?: number;
  portfolioAssetId?: number;
  accountId?: number;
  tokenId?: number;
  type?: PortfolioType;
}

interface Page extends Limits, Pick<Written, 'transactionAction' | 'tag'> {
  /**
   * Compared with the "manual" or "synced" that the describer derives from the portfolio's type.
   */
  transactionMode?: string;
  isActive?: boolean;
  /**
   * Both dates go through Date.parse, and a trade exactly on a bound is kept. Text that can't be
   * parsed becomes NaN, which compares as false, so that bound then filters nothing.
   */
  startDate?: string;
  endDate?: string;
  /**
   * Counted from 0.
   */
  pageNum: number;
  pageSize: number;
}

interface Named {
  id: number;
}

/** Mock of the portfolio tracker. Users have manual portfolios, and imported ones that follow addresses. */
export function portfolioTopic(deployment: Deployment): Topic {
  const book = openBook(deployment);
  const describe = openDescriptions(deployment);

  // Without a portfolio id this covers all portfolios of the caller. With one, `find` throws if
  // the caller has no such portfolio, so a stale id gives an error and not an empty list.
  const among = async (caller: Caller, { portfolioId }: Limits): Promise<readonly Portfolio[]> =>
    portfolioId ? [await book.find(caller, portfolioId)] : book.own(caller);

  // Pairs each asset with its portfolio, because the describers need both. With an account id,
  // assets are taken from that account alone, so manual portfolios, which have no accounts,
  // contribute nothing.
  async function assetsAmong(caller: Caller, { accountId, portfolioAssetId, tokenId, ...limits }: Limits) {
    const portfolios = (await among(caller, limits)).filter(({ type }) => !limits.type || type === limits.type);
    return portfolios.flatMap((portfolio) =>
      (accountId
        ? portfolio.accounts.filter(({ id }) => id === accountId).flatMap(({ assets }) => assets)
        : assetsOf(portfolio)
      )
        .filter(({ id, coin }) => (!portfolioAssetId || id === portfolioAssetId) && (!tokenId || coin.id === tokenId))
        .map((asset) => ({ asset, portfolio })),
    );
  }

  return {
    schema,
    fields: {
      GetPortfolios: async ({ id, type, search = '' }: Limits & { search?: string }, caller: Caller) => {
        // The complete list is kept beside the filtered one, because the overall summary below
        // covers all of the caller's portfolios. Searching or filtering shortens the list but
        // leaves those totals as they are.
        const all = await book.own(caller);
        const wanted = all.filter(
          (one) =>
            (!id || one.id === id) &&
            (!type || one.type === type) &&
            one.title.toLowerCase().includes(search.trim().toLowerCase()),
        );
        const { overall } = describe.summary(all.flatMap(assetsOf));
        return {
          portfolios: wanted.map(describe.portfolio),
          overallPortfoliosSummary: {
            allPortfoliosWorthChangeUSD24H: overall.totalPortfoliosValueChangeUSD24H,
            allPortfoliosWorthChangePercentage24H: overall.totalPortfoliosPercentChange24H,
            totalHoldingsWorthUSD: overall.totalCurrentWorthUSD,
            totalPnlUSD: overall.overallPnlUSD,
            totalPnlPercentage: overall.overallPnlPercentage,
          },
        };
      },

      GetPortfoliosSummary: async (limits: Limits, caller: Caller) =>
        describe.summary((await among(caller, limits)).flatMap(assetsOf)),

      GetPortfolioAssets: async (limits: Limits, caller: Caller) => ({
        portfolioAssets: (await assetsAmong(caller, limits)).map(({ asset, portfolio }) =>
          describe.asset(asset, portfolio),
        ),
      }),

      // `id` is split off here because it means a transaction, while the remaining filters choose
      // assets. Records are described before they are filtered, since the mode and `isActive`
      // exist only on the described form. An asset's `rest` counts in its figures but isn't
      // listed, as only `trades` are read.
      GetPortfolioTransactions: async ({ id, pageNum, pageSize, ...limits }: Page, caller: Caller) => {
        const { transactionAction, transactionMode, tag, isActive = true, startDate, endDate } = limits;
        const all = (await assetsAmong(caller, limits)).flatMap(({ asset, portfolio }) =>
          asset.trades.map((trade) => describe.transaction(trade, asset, portfolio)),
        );
        // Newest first. Trades with the same time are ordered by id, so that the order is the same
        // on each request and no trade moves between pages.
        const wanted = all
          .filter(
            (one) =>
              (!id || one.id === id) &&
              (!transactionAction || one.transactionAction === transactionAction) &&
              (!transactionMode || one.transactionMode === transactionMode) &&
              (!tag || one.tag === tag) &&
              one.isActive === isActive &&
              !(startDate && one.transactionDateTime < Date.parse(startDate)) &&
              !(endDate && one.transactionDateTime > Date.parse(endDate)),
          )
          .toSorted((a, b) => b.transactionDateTime - a.transactionDateTime || b.id - a.id);
        // Page 2 with size 10 takes entries 20 to 29. A page past the end is an empty list.
        return { transactions: wanted.slice(pageNum * pageSize, (pageNum + 1) * pageSize) };
      },

      GetPortfolioAccounts: async ({ id, ...limits }: Limits, caller: Caller) => ({
        portfolioAccounts: (await among(caller, limits))
          .flatMap(({ accounts }) => accounts)
          .filter((account) => !id || account.id === id)
          .map(describe.account),
      }),

      // The book throws on a blank title before it stores anything, so a failed request leaves no
      // portfolio behind.
      CreatePortfolio: ({ type, ...texts }: Texts & { type: PortfolioType }, caller: Caller) => ({
        portfolio: describe.portfolio(book.create(caller, type, texts)),
      }),
      UpdatePortfolio: async ({ id, ...texts }: Texts & Named, caller: Caller) => ({
        portfolio: describe.portfolio(await book.rename(caller, id, texts)),
      }),
      DeletePortfolio: async ({ id }: Named, caller: Caller) => {
        await book.remove(caller, id);
        return { message: 'The portfolio was removed.' };
      },

      CreatePortfolioAssets: async (
        { tokenIds, portfolioId }: { tokenIds: readonly number[]; portfolioId: number },
        caller: Caller,
      ) => {
        // The portfolio is described after the coins were added, so its asset list includes them.
        // In the answer, `portfolioId` holds the whole described portfolio, not a number.
        const { portfolio, assets } = await book.addCoins(caller, portfolioId, tokenIds);
        return {
          portfolioAssets: assets.map((asset) => describe.asset(asset, portfolio)),
          portfolioId: describe.portfolio(portfolio),
        };
      },
      DeletePortfolioAsset: async ({ id }: Named, caller: Caller) => {
        await book.removeCoin(caller, id);
        return { message: 'The asset was removed.' };
      },

      // The ids are renamed and split from the trade's own fields. The asset is named by
      // `portfolioAssetId`, or else by portfolio and coin together.
      CreatePortfolioTransaction: async (
        { portfolioAssetId: assetId, portfolioId, tokenId: coinId, ...written }: Written & Limits,
        caller: Caller,
      ) => {
        await book.addTrade(caller, { assetId, portfolioId, coinId }, written);
        return { message: 'Transaction added successfully' };
      },
      UpdatePortfolioTransaction: async ({ id, ...written }: Written & Named, caller: Caller) => {
        await book.changeTrade(caller, id, written);
        return { message: 'Transaction updated successfully' };
      },
      DeletePortfolioTransaction: async ({ id }: Named, caller: Caller) => {
        await book.removeTrade(caller, id);
        return { message: 'Transaction removed successfully' };
      },

      // Title and description are used for a new portfolio. If `portfolioId` names an existing
      // one, its texts stay unchanged.
      CreatePortfolioAccount: async (
        { portfolioId, title, description, ...followed }: Followed & Texts & Limits,
        caller: Caller,
      ) => {
        const { portfolio, accounts } = await book.follow(caller, portfolioId, { title, description }, followed);
        return { portfolio: describe.portfolio(portfolio), accounts: accounts.map(describe.account) };
      },
      UpdatePortfolioAccount: async ({ id, accountTitle }: Named & { accountTitle?: string }, caller: Caller) => ({
        account: describe.account(await book.renameAccount(caller, id, accountTitle)),
      }),
      SyncAccountsTransactions: async (
        { portfolioId, accountIds }: Limits & { accountIds?: readonly number[] },
        caller: Caller,
      ) => {
        // This waits for the checks and for the syncs to be started, not for their results. Later
        // reads settle syncs that are due, and until then the accounts are described as syncing.
        await book.sync(caller, portfolioId, accountIds);
        return { message: 'Syncing has started.' };
      },
      DeletePortfolioAccount: async ({ id }: Named, caller: Caller) => {
        await book.unfollow(caller, id);
        return { message: 'The account was removed.' };
      },
    },
  };
}
