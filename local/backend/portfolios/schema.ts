/** Times are milliseconds; money is in US dollars. */
export const schema = `
  enum PortfolioType { custom imported }
  enum TransactionAction { transfer_out transfer_in buy sell }
  enum TransactionTag { send receive transfer swap gas_fee }
  enum TransactionMode { manual synced }
  enum EvmBlockchain { ETHEREUM BSC POLYGON ARBITRUM OPTIMISM AVALANCHE FANTOM CRONOS BASE }
  enum Blockchain { BITCOIN SOLANA ETHEREUM BSC POLYGON ARBITRUM OPTIMISM AVALANCHE FANTOM CRONOS BASE }
  "Worths as text, by the time in milliseconds."
  scalar WorthSeries
  input WalletAddressInput { evm: String, btc: String, svm: String }

  type TokenMetadata {
    id: Int!, name: String!, symbol: String!, logoUri: String, price: Float, status: StatusType!
    maxSupply: Float, totalSupply: Float, circulatingSupply: Float, marketCap: Float, volume24H: Float
    percentChange1H: Float, percentChange24H: Float, percentChange7D: Float
    percentChange30D: Float, percentChange60D: Float, percentChange90D: Float, historicalPrices24H: [PricePoint!]!
  }
  type Portfolio {
    id: Int!, title: String!, type: PortfolioType!, description: String!, createdAt: Float!, updatedAt: Float!
    portfolioWorthChangeUSD24H: Float!, portfolioWorthChangePercentage24H: Float!
    totalHoldingsWorthUSD: Float!, totalPnlPercentage: Float!, totalPnlUSD: Float!
    isSyncing: Boolean!, lastSyncedAt: Float, portfolioAssets: [PortfolioAsset!]!
  }
  type OverallPortfoliosSummary {
    allPortfoliosWorthChangeUSD24H: Float!, allPortfoliosWorthChangePercentage24H: Float!
    totalHoldingsWorthUSD: Float!, totalPnlUSD: Float!, totalPnlPercentage: Float!
  }
  type PortfolioAccount {
    id: Int!, accountTitle: String!, walletAddress: String!
    "The coin type of its chain."
    blockChain: Int!
    lastSyncedAt: Float, isSyncing: Boolean!, createdAt: Float!, updatedAt: Float!
  }
  type PortfolioAsset {
    id: Int!, portfolioId: Int!, accountId: PortfolioAccount, currentHoldings: Float!, currentHoldingsWorthUSD: Float!
    createdAt: Float!, updatedAt: Float!, tokenMetadataId: TokenMetadata!
  }
  type PortfolioAssetSummary {
    "The number of the coin."
    tokenMetadataId: Int!
    percentChange1H: Float, percentChange24H: Float, percentChange7D: Float
    percentChange30D: Float, percentChange60D: Float, percentChange90D: Float
    marketCap: Float, volume24H: Float, historicalPrices24H: [PricePoint!]!
    logoURI: String, symbol: String!, name: String!, status: StatusType!
    currentPriceUSD: Float, currentHoldings: Float!, currentHoldingsWorthUSD: Float!
    costBasisUSD: Float!, averageBuyPriceUSD: Float!, averageBuyCostUSD: Float!
    realizedProfitUSD: Float!, unrealizedProfitUSD: Float!, allTimePnlUSD: Float!, allTimePnlPercentage: Float!
    totalBuyQuantity: Float!, totalSellQuantity: Float!, transferInQuantity: Float!, transferOutQuantity: Float!
    totalBuyCostUSD: Float!, totalBuyFeesUSD: Float!, totalSellRevenueUSD: Float!, totalSellFeesUSD: Float!
    holdingAssetValueChangeUSD24H: Float!, holdingAssetPercentChange24H: Float!
  }
  type StatusWorth { worthUSD: Float! }
  type PortfolioOverall {
    totalCostBasisUSD: Float!, totalCurrentWorthUSD: Float!, totalRealizedProfitUSD: Float!
    totalUnrealizedProfitUSD: Float!, overallPnlUSD: Float!, overallPnlPercentage: Float!
    totalAssets: Int!, assetsWithHoldings: Int!
    totalPortfoliosValueChangeUSD24H: Float!, totalPortfoliosPercentChange24H: Float!
    approvedAsset: StatusWorth!, debatableAsset: StatusWorth!, pendingAsset: StatusWorth!, rejectedAsset: StatusWorth!
  }
  type PortfolioGraph {
    portfolioWorth24h: WorthSeries!, portfolioWorth7d: WorthSeries!
    portfolioWorth1m: WorthSeries!, portfolioWorth1y: WorthSeries!
  }
  type PortfolioTransaction {
    id: Int!, price: Float, quantity: String!, transactionDateTime: Float!, transactionAction: TransactionAction!
    transactionMode: TransactionMode!, feesUSD: Float, txHash: String, notes: String, tag: TransactionTag
    isActive: Boolean!, createdAt: Float!, updatedAt: Float!, cost: Float!, pnlUSD: Float!, pnlPercentage: Float!
    portfolioId: Int!, tokenMetadataId: TokenMetadata!
  }

  type PortfolioList { portfolios: [Portfolio!]!, overallPortfoliosSummary: OverallPortfoliosSummary! }
  type PortfolioSummary { assets: [PortfolioAssetSummary!]!, overall: PortfolioOverall!, graphData: PortfolioGraph! }
  type PortfolioAssetList { portfolioAssets: [PortfolioAsset!]!, portfolioId: Portfolio }
  type PortfolioTransactionList { transactions: [PortfolioTransaction!]! }
  type PortfolioAccountList { portfolioAccounts: [PortfolioAccount!]! }
  type ChangedPortfolio { portfolio: Portfolio! }
  type ImportedAccounts { portfolio: Portfolio!, accounts: [PortfolioAccount!]! }
  type ChangedAccount { account: PortfolioAccount! }
  type PortfolioMessage { message: String! }

  extend type Query {
    GetPortfolios(id: Int, type: PortfolioType, search: String): PortfolioList!
    GetPortfoliosSummary(portfolioId: Int): PortfolioSummary!
    GetPortfolioAssets(portfolioId: Int, tokenId: Int, accountId: Int, type: PortfolioType): PortfolioAssetList!
    GetPortfolioTransactions(
      portfolioId: Int, id: Int, portfolioAssetId: Int, accountId: Int, tokenId: Int
      transactionAction: TransactionAction, transactionMode: TransactionMode, tag: TransactionTag, isActive: Boolean
      startDate: String, endDate: String, pageNum: Int = 0, pageSize: Int = 10
    ): PortfolioTransactionList!
    GetPortfolioAccounts(id: Int, portfolioId: Int, blockChain: Blockchain): PortfolioAccountList!
  }
  extend type Mutation {
    CreatePortfolio(type: PortfolioType!, title: String, description: String): ChangedPortfolio!
    UpdatePortfolio(id: Int!, title: String, description: String): ChangedPortfolio!
    CreatePortfolioAssets(tokenIds: [Int]!, portfolioId: Int!): PortfolioAssetList!
    CreatePortfolioTransaction(
      portfolioAssetId: Int, portfolioId: Int, tokenId: Int, quantity: String!, price: Float, transactionDateTime: Float
      transactionAction: TransactionAction!, feesUSD: Float, notes: String, tag: TransactionTag, isActive: Boolean
    ): PortfolioMessage!
    "What is left out stays; what is null is emptied."
    UpdatePortfolioTransaction(
      id: Int!, quantity: String, price: Float, transactionDateTime: Float
      transactionAction: TransactionAction, feesUSD: Float, notes: String, tag: TransactionTag, isActive: Boolean
    ): PortfolioMessage!
    CreatePortfolioAccount(
      portfolioId: Int, title: String, description: String
      btc: String, svm: String, evm: String, evmBlockChains: [EvmBlockchain!], walletsInfo: [WalletAddressInput!]
    ): ImportedAccounts!
    UpdatePortfolioAccount(id: Int!, accountTitle: String): ChangedAccount!
    SyncAccountsTransactions(accountIds: [Int], portfolioId: Int): PortfolioMessage!
    DeletePortfolio(id: Int!): PortfolioMessage!
    DeletePortfolioAsset(id: Int!): PortfolioMessage!
    DeletePortfolioTransaction(id: Int!): PortfolioMessage!
    DeletePortfolioAccount(id: Int!): PortfolioMessage!
  }`;
