/** The gold and silver pools: what the backend tells of them, and what a wallet holds of their tokens. */
import { withTexts } from '#/foundation/api/records';
import { fendoxChainServerId } from '#/foundation/constants';
import { Decimal } from '#/foundation/format/decimal';
import { toCoin } from '#/foundation/format/units';
import type { CommodityPool, CommodityPoolGroup, PoolToken } from '#/foundation/records/pools';
import { tokenPricePoints } from '#/foundation/rules/tokens';
import type { UserToken } from '#/foundation/types';

/** Base units by token address. What could not be read yet is missing. */
export type Held = Readonly<Record<string, string>>;

const oldestFirst = (series: readonly number[] | undefined) => (series ? [...series].reverse() : undefined);

/** The pools of an answer, without those that name no contract or token to trade. */
export const readPools = (list: readonly CommodityPool[] | null | undefined): CommodityPool[] =>
  (list ?? [])
    .filter((pool) => pool.contract && pool.commodityTokenDetails?.address && pool.stableTokenDetails?.address)
    .map((pool) => ({
      ...pool,
      commodityTokenDetails: withTexts(pool.commodityTokenDetails, 'name', 'symbol'),
      stableTokenDetails: withTexts(pool.stableTokenDetails, 'name', 'symbol'),
      buyGraph: oldestFirst(pool.buyGraph),
      sellGraph: oldestFirst(pool.sellGraph),
    }));

/** Each token once, however many pools share it. */
export const tokensOf = (pools: readonly CommodityPool[]): string[] => [
  ...new Set(pools.flatMap((pool) => [pool.commodityTokenDetails.address, pool.stableTokenDetails.address])),
];

/** The pool with a wallet's balances on both of its tokens. */
export const withBalances = (pool: CommodityPool, held: Held): CommodityPool => ({
  ...pool,
  commodityTokenDetails: withBalance(pool.commodityTokenDetails, held),
  stableTokenDetails: withBalance(pool.stableTokenDetails, held),
});

function withBalance(token: PoolToken, held: Held): PoolToken {
  const units = held[token.address];
  const balance = units === undefined ? undefined : toCoin(units, token.decimals);
  return { ...token, balance, amount: balance === undefined ? undefined : Number(balance) };
}

/** The pools of each metal, in the order of the list. */
export function groupsOf(pools: readonly CommodityPool[]): CommodityPoolGroup[] {
  const metals = [...new Set(pools.map((pool) => pool.commodityTokenDetails.address))];
  return metals.map((metal) => {
    const own = pools.filter((pool) => pool.commodityTokenDetails.address === metal);
    return { total: own.length, pools: own };
  });
}

/** USD for a gram. */
export const priceOf = ({ price, sellRate }: CommodityPool): number => Number(price) || Number(sellRate) || 0;

/** A pool's token as the app's other parts take it. */
export const asUserToken = (token: PoolToken | UserToken, more?: Pick<UserToken, 'price' | 'bal'>): UserToken => ({
  ...token,
  id: Number(token.id),
  decimals: token.decimals ?? 18,
  blockChain: fendoxChainServerId,
  ...more,
});

/** What a pool sells: as the wallet knows it, else as the pool tells of it. */
export function commodityOf(pool: CommodityPool, commodities: readonly UserToken[]): UserToken {
  const listed = pool.commodityTokenDetails;
  const own: (UserToken & { balance?: string }) | undefined = commodities.find(
    ({ symbol }) => symbol === listed.symbol,
  );
  const bal = own?.balance ?? own?.bal ?? listed.balance;
  return { ...asUserToken(own ?? listed, { price: priceOf(pool), bal }), isCommodityToken: true, isFromFendox: true };
}

/** What gold and silver are paid with: a dollar. The wallet's balances of several such coins count together. */
export function stableOf(pools: readonly CommodityPool[]): UserToken | undefined {
  const stables = pools.map((pool) => pool.stableTokenDetails);
  const token = stables.find(({ symbol }) => symbol);
  const known = new Map(stables.flatMap(({ address, balance }) => (balance === undefined ? [] : [[address, balance]])));
  const sum = [...known.values()].reduce((total, balance) => total.plus(balance), new Decimal(0));
  return token && asUserToken(token, { price: 1, bal: known.size > 0 ? sum.toFixed() : undefined });
}

export interface Portfolio {
  /** USD; undefined until all balances are known. */
  value: number | undefined;
  /** What the holdings of today were worth, oldest first. */
  chart: readonly number[];
}

/** The wallet's gold and silver together. A metal counts once, however many pools trade it. */
export function portfolioOf(groups: readonly CommodityPoolGroup[], commodities: readonly UserToken[]): Portfolio {
  const metals = groups.flatMap(({ pools: [pool] }) => (pool ? { pool, token: commodityOf(pool, commodities) } : []));
  const series = metals.map(({ pool, token }) =>
    tokenPricePoints(token, pool.sellGraph).map((price) => price * grams(token)),
  );
  const [first = []] = series.filter((points) => points.length > 0);
  const isKnown = metals.length > 0 && metals.every(({ token }) => token.bal !== undefined);
  return {
    value: isKnown ? metals.reduce((sum, { pool, token }) => sum + priceOf(pool) * grams(token), 0) : undefined,
    chart: first.map((_, at) => series.reduce((sum, points) => sum + (points[at] ?? 0), 0)),
  };
}

const grams = ({ bal }: UserToken): number => Number(bal) || 0;
