import type { ZovozizStatus } from '../../src/foundation/types.ts';
import { type Coin, coins } from './coins.ts';
import type { Deployment } from './deployment.ts';
import { coinLogo } from './pictures.ts';
import { priceAt, priceChange, priceSeries } from './prices.ts';
import type { Topic } from './topic.ts';

interface Search {
  id?: number;
  symbol?: string;
  search?: string;
  status?: ZovozizStatus;
  chainName?: string;
  sortBy?: keyof ReturnType<ReturnType<typeof describer>>;
  orderBy?: 'ASC' | 'DESC';
  pageNum: number;
  pageSize: number;
}

/** The screener's list, page by page. Details, reviews and requests come with the screener itself. */
export function screeningTopic(deployment: Deployment): Topic {
  const describe = describer(deployment);
  const { chains } = deployment;

  const found = ({ id, symbol, search = '', status, chainName }: Search): readonly Coin[] => {
    const chain = chains.find(({ name }) => name === chainName);
    return coins.filter(
      (coin) =>
        (id === undefined || coin.id === id) &&
        (symbol === undefined || coin.symbol === symbol.toUpperCase()) &&
        (status === undefined || coin.status === status) &&
        (!chain || coin.chains.includes(chain.coinType)) &&
        `${coin.name} ${coin.symbol}`.toLowerCase().includes(search.toLowerCase()),
    );
  };

  return {
    schema: `
      scalar PricePoint
      enum StatusType { PENDING APPROVED REJECTED DEBATABLE }
      enum OrderByType { ASC DESC }
      enum CryptoSortByType {
        percent_change_1h percent_change_24h percent_change_7d percent_change_30d percent_change_60d percent_change_90d
        price market_cap circulating_supply total_supply max_supply
      }
      enum TIME_INTERVALS_ENUM { hours_24 days_7 month_1 year_1 }
      enum BLOCKCHAIN_NAMES { ${chains.map(({ name }) => name).join(' ')} }
      type CryptoInsight {
        id: Int!, name: String!, symbol: String!, icon: String!, price: Float!, status: StatusType!, category: String
        percent_change_1h: Float!, percent_change_24h: Float!, percent_change_7d: Float!
        percent_change_30d: Float!, percent_change_60d: Float!, percent_change_90d: Float!
        market_cap: Float!, total_supply: Float!, circulating_supply: Float!
        "Pairs of a time in milliseconds and a price in US dollars, oldest first."
        historical_prices_24h: [PricePoint!]!, historical_prices_7d: [PricePoint!]!
        historical_prices_1m: [PricePoint!]!, historical_prices_1y: [PricePoint!]!
      }
      type CryptoInsightPage { total: Int!, CryptoInsights: [CryptoInsight!]! }
      extend type Query {
        CryptoInsights(
          id: Int, symbol: String, search: String, status: StatusType, chainName: BLOCKCHAIN_NAMES
          sortBy: CryptoSortByType, orderBy: OrderByType, interval: TIME_INTERVALS_ENUM
          pageNum: Int = 0, pageSize: Int = 30
        ): CryptoInsightPage!
      }`,
    fields: {
      CryptoInsights: ({ sortBy, orderBy, pageNum, pageSize, ...search }: Search) => {
        const rows = found({ ...search, pageNum, pageSize }).map(describe);
        const sign = orderBy === 'ASC' ? 1 : -1;
        if (sortBy) rows.sort((a, b) => sign * (Number(a[sortBy]) - Number(b[sortBy])));
        return { total: rows.length, CryptoInsights: rows.slice(pageNum * pageSize, (pageNum + 1) * pageSize) };
      },
    },
  };
}

const describer =
  ({ settings, world }: Deployment) =>
  (coin: Coin) => {
    const { id, name, symbol, status, category, supply } = coin;
    const now = world.clock.now();
    const price = priceAt(coin, now);
    return {
      id,
      name,
      symbol,
      status,
      category,
      icon: coinLogo(settings(), id),
      price,
      percent_change_1h: priceChange(coin, now, 1),
      percent_change_24h: priceChange(coin, now, 24),
      percent_change_7d: priceChange(coin, now, 7 * 24),
      percent_change_30d: priceChange(coin, now, 30 * 24),
      percent_change_60d: priceChange(coin, now, 60 * 24),
      percent_change_90d: priceChange(coin, now, 90 * 24),
      market_cap: Math.round(price * supply),
      total_supply: supply,
      circulating_supply: supply,
      // Asked for on few occasions, and long.
      historical_prices_24h: () => priceSeries(coin, now, 'day'),
      historical_prices_7d: () => priceSeries(coin, now, 'week'),
      historical_prices_1m: () => priceSeries(coin, now, 'month'),
      historical_prices_1y: () => priceSeries(coin, now, 'year'),
    };
  };
