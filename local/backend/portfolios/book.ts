/*
 * Holds the portfolios of all owners in memory, and finds and changes them on behalf of one
 * caller. Lookups by id go through `own`, which keeps to the caller's portfolios and settles their
 * accounts' syncs first, so a change starts from settled data. The records handed out are the
 * stored objects themselves: changes assign new arrays or texts to them and need no step to save
 * them. Methods throw when a record isn't found or a rule is broken, and they do their checks
 * before they store anything.
 */
import type { PortfolioType } from '../../../src/foundation/records/screener.ts';
import { type Coin, coins } from '../../market/coins.ts';
import type { Deployment } from '../deployment.ts';
import { forbidden } from '../refusal.ts';
import type { Caller } from '../topic.ts';
import { type Followed, placesOf } from './places.ts';
import type { Account, Asset, Portfolio } from './records.ts';
import { openSync } from './sync.ts';
import { blankTrade, rewrite, type Written } from './trades.ts';

export interface Texts {
  title?: string;
  description?: string;
}

/** Stores all portfolios and changes them. Callers can only see their own. */
export function openBook(deployment: Deployment) {
  const { clock } = deployment.world;
  const sync = openSync(deployment);
  // Replaced as a whole when a portfolio is created or removed, while the portfolio objects inside
  // are changed in place.
  let portfolios: readonly Portfolio[] = [];
  // One counter numbers the portfolios, assets, trades and accounts made here. The first id is 1,
  // which leaves 0 free to mean "not given".
  let lastId = 0;

  /** The caller's portfolios, after finishing syncs that are due. */
  async function own({ device }: Caller): Promise<readonly Portfolio[]> {
    if (!device) throw forbidden();
    const found = portfolios.filter(({ owner }) => owner === device.account.id);
    await sync.settle(found.flatMap(({ accounts }) => accounts));
    return found;
  }

  // The search covers the caller's own portfolios, so another user's id gives the same error as an
  // id that never existed.
  const find = async (caller: Caller, id: number): Promise<Portfolio> =>
    (await own(caller)).find((one) => one.id === id) ?? gone('portfolio');

  /** Only assets of manual portfolios can be changed. */
  async function findAsset(caller: Caller, isWanted: (asset: Asset) => boolean, what: string) {
    // Looks at the portfolio's own assets and not at those of its accounts. The id of a synced
    // asset or trade therefore ends in the "no longer exists" error.
    for (const portfolio of await own(caller)) {
      const asset = portfolio.assets.find(isWanted);
      if (asset) return { portfolio, asset };
    }
    return gone(what);
  }

  // Returns the asset and not the trade, because callers replace the asset's whole list of trades.
  const findTrade = async (caller: Caller, id: number) =>
    (await findAsset(caller, ({ trades }) => trades.some((trade) => trade.id === id), 'transaction')).asset;

  async function findAccount(caller: Caller, id: number) {
    for (const portfolio of await own(caller)) {
      const account = portfolio.accounts.find((one) => one.id === id);
      if (account) return { portfolio, account };
    }
    return gone('account');
  }

  // A text that is missing keeps its current value through the defaults. An empty title is not
  // missing, so it gets past the default and is refused.
  function name(portfolio: Portfolio, { title = portfolio.title, description = portfolio.description }: Texts) {
    if (!title.trim()) throw new Error('Please name the portfolio.');
    // The app sends "_" for a description that was left empty.
    Object.assign(portfolio, { title, description: description === '_' ? '' : description, updatedAt: clock.now() });
    return portfolio;
  }

  // Starts with a blank title and lets `name` fill it in, so that creating and renaming obey the
  // same rules. The portfolio joins the list after that, so a refused title uses up an id but
  // stores nothing.
  function create({ device }: Caller, type: PortfolioType, { title = '', description = '' }: Texts): Portfolio {
    if (!device) throw forbidden();
    const time = clock.now();
    const blank = { title: '', description: '', createdAt: time, updatedAt: time, accounts: [], assets: [] };
    const portfolio = name({ id: ++lastId, owner: device.account.id, type, ...blank }, { title, description });
    portfolios = [...portfolios, portfolio];
    return portfolio;
  }

  /** Adds a coin, unless the portfolio already has it. */
  function addCoin(portfolio: Portfolio, coin: Coin): Asset {
    if (portfolio.type !== 'custom') throw new Error('The coins of this portfolio come from its wallets.');
    // Coins are compared as objects, not by id. This works because `coinById` returns the entry of
    // the shared list and not a copy.
    const known = portfolio.assets.find((asset) => asset.coin === coin);
    const asset = known ?? { id: ++lastId, coin, createdAt: clock.now(), trades: [] };
    if (!known) portfolio.assets = [...portfolio.assets, asset];
    return asset;
  }

  return {
    own,
    find,
    create,

    rename: async (caller: Caller, id: number, texts: Texts) => name(await find(caller, id), texts),

    async remove(caller: Caller, id: number) {
      // Within this method, `gone` is the portfolio and hides the function of that name. Looking
      // it up first makes removal fail for an unknown id.
      const gone = await find(caller, id);
      portfolios = portfolios.filter((one) => one !== gone);
    },

    async addCoins(caller: Caller, id: number, coinIds: readonly number[]) {
      const portfolio = await find(caller, id);
      // All ids are resolved before the first coin is added, so one unknown id fails the request
      // without adding the others. An id given twice adds one asset and returns it twice.
      const added = coinIds.map(coinById);
      return { portfolio, assets: added.map((coin) => addCoin(portfolio, coin)) };
    },

    async removeCoin(caller: Caller, id: number) {
      const { portfolio, asset } = await findAsset(caller, (one) => one.id === id, 'asset');
      portfolio.assets = portfolio.assets.filter((one) => one !== asset);
    },

    /** `to` names the asset by its id, or by portfolio and coin, where it is added if missing. */
    async addTrade(
      caller: Caller,
      to: Partial<Record<'assetId' | 'portfolioId' | 'coinId', number>>,
      written: Written,
    ) {
      const now = clock.now();
      // The trade is built before the asset is looked up. If `rewrite` throws, no coin has yet
      // been added to the portfolio for a trade that never came.
      const trade = rewrite(blankTrade(++lastId, now), written, now);
      // A missing portfolio id becomes 0, which no portfolio has, so the lookup fails with the
      // usual error.
      const { asset } = to.assetId
        ? await findAsset(caller, ({ id }) => id === to.assetId, 'asset')
        : { asset: addCoin(await find(caller, to.portfolioId ?? 0), coinById(to.coinId ?? 0)) };
      asset.trades = [...asset.trades, trade];
    },

    async changeTrade(caller: Caller, id: number, written: Written) {
      const asset = await findTrade(caller, id);
      asset.trades = asset.trades.map((one) => (one.id === id ? rewrite(one, written, clock.now()) : one));
    },

    async removeTrade(caller: Caller, id: number) {
      const asset = await findTrade(caller, id);
      asset.trades = asset.trades.filter((one) => one.id !== id);
    },

    /** Follows addresses, in an existing portfolio or in a new one. */
    async follow(caller: Caller, portfolioId: number | undefined, texts: Texts, wanted: Followed) {
      // The order matters: the type check and `placesOf` come before a new portfolio is created,
      // so that an error in either doesn't leave an empty portfolio behind.
      const known = portfolioId ? await find(caller, portfolioId) : undefined;
      if (known?.type === 'custom') throw new Error('This portfolio is kept by hand and follows no wallets.');
      const places = placesOf(wanted, deployment.chains, known?.accounts ?? []);
      const portfolio = known ?? create(caller, 'imported', texts);
      const accounts = places.map(({ chain, address }): Account => {
        // A chain named "BASE" gives the title "Base". Users can change it later.
        const title = chain.name.charAt(0) + chain.name.slice(1).toLowerCase();
        return { id: ++lastId, chain, address, title, createdAt: clock.now(), assets: [] };
      });
      // Accounts begin without assets, and their syncs are started but not awaited here.
      for (const account of accounts) sync.start(account);
      portfolio.accounts = [...portfolio.accounts, ...accounts];
      return { portfolio, accounts };
    },

    async renameAccount(caller: Caller, id: number, title: string | undefined) {
      const { account } = await findAccount(caller, id);
      // Spaces around the title are cut. A missing or blank title keeps the current one.
      account.title = title?.trim() || account.title;
      return account;
    },

    async unfollow(caller: Caller, id: number) {
      const { portfolio, account } = await findAccount(caller, id);
      portfolio.accounts = portfolio.accounts.filter((one) => one !== account);
    },

    /** Syncs some accounts, those of a portfolio, or all. */
    async sync(caller: Caller, portfolioId: number | undefined, accountIds: readonly number[] | undefined) {
      const among = portfolioId ? [await find(caller, portfolioId)] : await own(caller);
      // An empty list of ids counts as no list. Ids that aren't among these accounts are skipped:
      // with accounts 4 and 7, the ids 7 and 9 sync account 7. It is an error only if nothing
      // remains.
      const accounts = among
        .flatMap((portfolio) => portfolio.accounts)
        .filter(({ id }) => !accountIds?.length || accountIds.includes(id));
      if (accounts.length === 0) throw new Error('There is no wallet to sync.');
      for (const account of accounts) sync.start(account);
    },
  };
}

const coinById = (id: number): Coin => coins.find((coin) => coin.id === id) ?? gone('coin');

/**
 * The return type `never` lets lookups end in `?? gone(...)` without `undefined` entering their
 * type.
 */
function gone(what: string): never {
  throw new Error(`This ${what} no longer exists.`);
}
