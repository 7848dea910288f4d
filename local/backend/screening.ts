/*
 * Answers GraphQL queries about coins and passes review requests on to their own store. The schema
 * declares the types and root fields, and the functions under fields carry them out by the same
 * names. A coin query filters the coins, describes the matches, sorts the descriptions and cuts
 * out one page. Review requests need a registered device, whose account becomes their owner, while
 * coin data is open to callers without one.
 */
import type { ZovozizStatus } from '../../src/foundation/records/screener.ts';
import { type Coin, coins } from '../market/coins.ts';
import type { Deployment } from './deployment.ts';
import type { Account } from './devices.ts';
import { coinDescriber } from './screening/describe.ts';
import { openRequests } from './screening/requests.ts';
import type { Caller, Topic } from './topic.ts';

/**
 * Arguments of a coin query. Only the page has required members here, because the schema fills in
 * pageNum 0 and pageSize 30 when the query leaves them out.
 */
interface Search {
  id?: number;
  zovozizTokenIds?: readonly number[];
  symbol?: string;
  search?: string;
  status?: ZovozizStatus;
  chainName?: string;
  /**
   * Typed by the keys of a described coin, so that the sort below can read the value straight from
   * the row. The schema's enum narrows the choice to numeric fields.
   */
  sortBy?: keyof ReturnType<ReturnType<typeof coinDescriber>>;
  orderBy?: 'ASC' | 'DESC';
  pageNum: number;
  pageSize: number;
}

/** Mock of the screener: data about coins, and requests for reviews. */
export function screeningTopic(deployment: Deployment): Topic {
  const describe = coinDescriber(deployment);
  // Opened once for the topic, because the requests are kept in memory inside it and quotes,
  // reports and lists must share them.
  const requests = openRequests(deployment);
  const { chains, verdicts } = deployment;

  // A coin must pass every filter that is given, and a filter left out lets all coins through. The
  // symbol must match in full, apart from case, while the search text may stand anywhere in the
  // name or symbol: "bit" finds Bitcoin, but the symbol "bt" doesn't find BTC.
  const found = ({ id, zovozizTokenIds: ids, symbol, search = '', status, chainName }: Search): readonly Coin[] => {
    // Without a chain name nothing is found here, and the chain filter below is then passed by
    // every coin.
    const chain = chains.find(({ name }) => name === chainName);
    return coins.filter(
      (coin) =>
        (id === undefined || coin.id === id) &&
        (ids === undefined || ids.includes(coin.id)) &&
        (symbol === undefined || coin.symbol === symbol.toUpperCase()) &&
        (status === undefined || verdicts.of(coin) === status) &&
        (!chain || coin.chains.includes(chain.coinType)) &&
        `${coin.name} ${coin.symbol}`.toLowerCase().includes(search.trim().toLowerCase()),
    );
  };

  // The names of the chains are written into an enum of the schema, so each must be a valid
  // GraphQL name, without spaces or hyphens.
  return {
    schema: `
      scalar PricePoint
      scalar Links
      enum StatusType { PENDING APPROVED REJECTED DEBATABLE }
      enum OrderByType { ASC DESC }
      enum CryptoSortByType {
        percent_change_1h percent_change_24h percent_change_7d percent_change_30d percent_change_60d percent_change_90d
        price market_cap circulating_supply total_supply max_supply
      }
      enum TIME_INTERVALS_ENUM { hours_24 days_7 month_1 year_1 }
      enum BLOCKCHAIN_NAMES { ${chains.map(({ name }) => name).join(' ')} }
      "Prices and what follows from them are missing while nobody trades a coin."
      type CryptoInsight {
        id: Int!, zovozizTokenIds: [Int!]!, name: String!, symbol: String!, icon: String, price: Float
        status: StatusType!, category: String, zovoziz_comments: String
        percent_change_1h: Float, percent_change_24h: Float, percent_change_7d: Float
        percent_change_30d: Float, percent_change_60d: Float, percent_change_90d: Float
        market_cap: Float, volume_24h: Float, total_supply: Float, max_supply: Float, circulating_supply: Float
        website: String, explorer: String
        "Addresses by the name of the network."
        socials: Links
        "Pairs of a time in milliseconds and a price in US dollars, oldest first."
        historical_prices_24h: [PricePoint!]!, historical_prices_7d: [PricePoint!]!
        historical_prices_1m: [PricePoint!]!, historical_prices_1y: [PricePoint!]!
      }
      type CryptoInsightPage { total: Int!, CryptoInsights: [CryptoInsight!]! }

      enum SCREENING_REQUEST_STATUS { PENDING_PAYMENT AWAITING_PAYMENT_CONFIRMATION PAYMENT_FAILED INREVIEW REVIEWED }
      type PaymentToken {
        id: Int!, name: String!, symbol: String!, blockChain: Int!, decimals: Int!, logoURI: String, address: String!
      }
      type CoinToScreen {
        id: Int!, price: Float, name: String!, symbol: String!, logoUri: String, category: String
        reviewStatus: StatusType!, zovozizComments: String, description: String
      }
      type ScreeningDiscount { discountInUsd: Float!, originalAmountInUsd: Float!, discountPercentage: Float! }
      type ScreeningOrder {
        id: Int!, txHash: String, walletAddr: String!, status: String!
        remarks: String, adminRemarks: String, failedReason: String
        amountReceived: Float, amountInUsd: Float!, tokenAmount: String!, conversionRate: Float!
        userId: Int!, totalTokenRequests: Int!, createdAt: Float!
        paymentTokenId: PaymentToken!, tokenId: CoinToScreen!, discountInfo: ScreeningDiscount
      }
      type ScreeningOrderPage { total: Int!, screeningRequests: [ScreeningOrder!]! }
      input ScreeningSearch {
        walletAddr: String, pageNum: Int = 0, pageSize: Int = 20, search: String, paymentTokenId: Int
        status: SCREENING_REQUEST_STATUS
      }

      extend type Query {
        CryptoInsights(
          id: Int, zovozizTokenIds: [Int!], symbol: String, search: String, status: StatusType
          chainName: BLOCKCHAIN_NAMES, sortBy: CryptoSortByType, orderBy: OrderByType, interval: TIME_INTERVALS_ENUM
          pageNum: Int = 0, pageSize: Int = 30
        ): CryptoInsightPage!
        ScreeningRequests(args: ScreeningSearch!): ScreeningOrderPage!
      }
      extend type Mutation {
        ScreeningRequest(paymentTokenId: Int!, tokenId: Int!, walletAddr: String!, remarks: String): ScreeningOrder!
        ScreeningRequestPaymentUpdate(requestId: Int!, txHash: String!): ScreeningOrder!
      }`,
    fields: {
      CryptoInsights: ({ sortBy = 'market_cap', orderBy, pageNum, pageSize, ...search }: Search) => {
        // Describing comes before sorting, because prices, changes and market caps exist only in
        // the description. The long price histories stay uncalculated functions at this point,
        // which keeps describing every match cheap.
        const rows = found({ ...search, pageNum, pageSize }).map(describe);
        // Without an order the largest values come first.
        const sign = orderBy === 'ASC' ? 1 : -1;
        // A missing value counts as 0. Coins without a price therefore come last by market cap in
        // descending order, but ahead of coins with a loss when sorted by a price change. Equal
        // values keep the order of the coin list.
        rows.sort((a, b) => sign * (Number(a[sortBy] ?? 0) - Number(b[sortBy] ?? 0)));
        // The total counts the matches before paging, so the app can tell whether more follow.
        // Pages start at 0: page 1 with a size of 30 holds the rows at indexes 30 to 59.
        return { total: rows.length, CryptoInsights: rows.slice(pageNum * pageSize, (pageNum + 1) * pageSize) };
      },
      // The owner is determined before the call, so a caller without a device is turned away
      // before a request is created.
      ScreeningRequest: (order: Parameters<typeof requests.quote>[1], caller: Caller) =>
        requests.quote(owner(caller), order),
      ScreeningRequestPaymentUpdate: (payment: Parameters<typeof requests.report>[1], caller: Caller) =>
        requests.report(owner(caller), payment),
      ScreeningRequests: ({ args }: { args: Parameters<typeof requests.list>[1] }, caller: Caller) =>
        requests.list(owner(caller), args),
    },
  };
}

/** Requests need an owner. */
function owner({ device }: Caller): Account {
  // A plain Error rather than a Refusal, as elsewhere in the screener's GraphQL functions.
  if (!device) throw new Error('Unauthorized');
  return device.account;
}
