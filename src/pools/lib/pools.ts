/** Gold and silver pools: parses the backend's list, and adds the balances of a wallet. */
import { withTexts } from '#/foundation/api/records';
import { CoinType } from '#/foundation/enums';
import { Decimal } from '#/foundation/format/decimal';
import { toCoin } from '#/foundation/format/units';
import type { CommodityPool, CommodityPoolGroup, PoolToken } from '#/foundation/records/pools';
import { tokenPricePoints } from '#/foundation/rules/tokens';
import type { UserToken } from '#/foundation/types';

export const fendoxChainServerId = CoinType.ETHEREUM;

/** Balances in base units, by token address. Unknown ones are missing. */
export type Held = Readonly<Record<string, string>>;

const oldestFirst = (series: readonly number[] | undefined) => (series ? [...series].reverse() : undefined);

/** Parses the backend's pools, and drops those without a contract or a token. */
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

/** The addresses of all tokens, without duplicates. */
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

/** USD per gram. */
export const priceOf = ({ price, sellRate }: CommodityPool): number => Number(price) || Number(sellRate) || 0;

/** Converts a pool's token to the record that the rest of the app uses. */
export const asUserToken = (token: PoolToken | UserToken, more?: Pick<UserToken, 'price' | 'bal'>): UserToken => ({
  ...token,
  id: Number(token.id),
  decimals: token.decimals ?? 18,
  blockChain: fendoxChainServerId,
  ...more,
});

/** The metal of a pool: the wallet's record of it, or else the pool's. */
export function commodityOf(pool: CommodityPool, commodities: readonly UserToken[]): UserToken {
  const listed = pool.commodityTokenDetails;
  const own: (UserToken & { balance?: string }) | undefined = commodities.find(
    ({ symbol }) => symbol === listed.symbol,
  );
  const bal = own?.balance ?? own?.bal ?? listed.balance;
  return { ...asUserToken(own ?? listed, { price: priceOf(pool), bal }), isCommodityToken: true, isFromFendox: true };
}

/** The stablecoin that pays for gold and silver. If the pools take several, their balances are added up. */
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
  /** Past values of today's holdings, oldest first. */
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
