/** GraphQL documents of the screening API. */
import type { PriceInterval, PriceRange } from '../lib/statuses';

/**
 * Part of the short query and also of `listed`, so a field added here reaches the lists and the
 * details as well.
 */
const basics = 'id name symbol icon price market_cap total_supply';
/**
 * What a row of a list needs. The details query includes it, so a coin's details can replace a
 * coin from a list without losing any of these fields.
 */
const listed = `${basics} status percent_change_1h percent_change_24h percent_change_7d
  percent_change_30d percent_change_60d percent_change_90d`;

/**
 * No variable is required, so filters can be left out. Paging relies on `total` to find the last
 * page.
 */
export const CRYPTO_INSIGHTS_QUERY = `
  query (
    $id: Int, $symbol: String, $search: String, $sortBy: CryptoSortByType, $orderBy: OrderByType, $status: StatusType
    $pageSize: Int, $pageNum: Int, $chainName: BLOCKCHAIN_NAMES
  ) {
    CryptoInsights(
      id: $id, symbol: $symbol, search: $search, sortBy: $sortBy, orderBy: $orderBy, status: $status
      pageSize: $pageSize, pageNum: $pageNum, chainName: $chainName
    ) { total CryptoInsights { ${listed} } }
  }`;

/**
 * Has neither verdict, changes of price nor `total`, which keeps the answer small for a lookup by
 * symbol.
 */
export const CRYPTO_INSIGHTS_TOKEN_BASICS = `
  query ($symbol: String, $pageSize: Int, $pageNum: Int) {
    CryptoInsights(symbol: $symbol, pageSize: $pageSize, pageNum: $pageNum) { CryptoInsights { ${basics} } }
  }`;

/**
 * The id is required here, yet the answer has the same nested shape as that of the list query.
 */
export const CRYPTO_TOKEN_DETAILS_QUERY = `
  query ($id: Int!) {
    CryptoInsights(id: $id) {
      total
      CryptoInsights {
        ${listed} category volume_24h max_supply circulating_supply website explorer socials zovoziz_comments
      }
    }
  }`;

/**
 * Asks for all four series with one interval, whereas `seriesByIds` names just the one it wants.
 */
export const CRYPTO_TOKEN_GRAPH_QUERY = `
  query ($id: Int!, $interval: TIME_INTERVALS_ENUM!) {
    CryptoInsights(id: $id, interval: $interval) {
      total
      CryptoInsights { id historical_prices_24h historical_prices_7d historical_prices_1m historical_prices_1y }
    }
  }`;

/**
 * One price series of one coin. The app itself makes the number and the names: no text from outside gets into the
 * query.
 */
export const seriesByIds = (zovozizTokenIds: number, interval: PriceInterval, field: PriceRange): string => `
  query {
    CryptoInsights(zovozizTokenIds: ${Math.trunc(zovozizTokenIds)}, interval: ${interval}) {
      total
      CryptoInsights { zovozizTokenIds ${field} }
    }
  }`;

/**
 * Shared by the mutation that makes a request and by the listing. `tokenId` isn't included,
 * because each of them selects other fields of it.
 */
const order = `id txHash walletAddr status remarks adminRemarks failedReason amountReceived amountInUsd tokenAmount
  paymentTokenId { id name symbol blockChain decimals logoURI address }`;

/**
 * Only `remarks` may be left out. Beyond the shared fields, the answer has the conversion rate,
 * the discount and more about the token than the listing selects.
 */
export const SCREENING_REQUEST_MUTATION = `
  mutation ($paymentTokenId: Int!, $tokenId: Int!, $walletAddr: String!, $remarks: String) {
    ScreeningRequest(paymentTokenId: $paymentTokenId, tokenId: $tokenId, walletAddr: $walletAddr, remarks: $remarks) {
      ${order} conversionRate userId totalTokenRequests
      tokenId { id price name symbol logoUri category reviewStatus zovozizComments description }
      discountInfo { discountInUsd originalAmountInUsd discountPercentage }
    }
  }`;

/**
 * Needs the id of an existing request, and returns just three fields instead of the whole `order`.
 */
export const SCREENING_REQUEST_PAYMENT_MUTATION = `
  mutation ($requestId: Int!, $txHash: String!) {
    ScreeningRequestPaymentUpdate(requestId: $requestId, txHash: $txHash) { id txHash status }
  }`;

/**
 * Filters and paging go into one `args` object here, while the coin queries take them as separate
 * arguments.
 */
export const SCREENING_REQUEST_LISTING = `
  query (
    $walletAddr: String, $pageNum: Int, $pageSize: Int, $search: String, $paymentTokenId: Int
    $status: SCREENING_REQUEST_STATUS
  ) {
    ScreeningRequests(args: {
      walletAddr: $walletAddr, pageNum: $pageNum, pageSize: $pageSize, search: $search
      paymentTokenId: $paymentTokenId, status: $status
    }) {
      total
      screeningRequests { ${order} createdAt tokenId { id name symbol logoUri reviewStatus } }
    }
  }`;
