/** GraphQL documents of the portfolio tracker. */

/** Builds an operation that passes each variable on to the field's argument of the same name. */
function operation(
  kind: 'query' | 'mutation',
  field: string,
  variables: Record<string, string>,
  answer: string,
): string {
  // Both lists below are built from these keys, so a declared variable can't be left out of the
  // call.
  const names = Object.keys(variables);
  // The first dollar sign is literal, the second opens the placeholder: id with type Int! becomes
  // "$id: Int!".
  const declared = names.map((name) => `$${name}: ${variables[name]}`).join(', ');
  const passed = names.map((name) => `${name}: $${name}`).join(', ');
  // GraphQL doesn't allow empty parentheses, so an operation built here needs at least one
  // variable.
  return `${kind} (${declared}) { ${field}(${passed}) { ${answer} } }`;
}

/**
 * Shared by the documents that return full coins: adding assets, listing assets and listing
 * transactions. A field added here is requested by all three.
 */
const coin = `id name symbol maxSupply totalSupply circulatingSupply logoUri price status volume24H historicalPrices24H
  percentChange1H percentChange24H percentChange7D percentChange30D percentChange60D percentChange90D marketCap`;

/**
 * Only the plain fields; figures and sync state are added by the documents that need them.
 */
const portfolio = 'id title type description createdAt updatedAt';
/**
 * Contains the sync state, so both creating and listing accounts tell whether an address is still
 * being read.
 */
const account = 'id accountTitle walletAddress blockChain lastSyncedAt isSyncing createdAt updatedAt';

/**
 * No variable is required, so it can be sent without any. The isSyncing and lastSyncedAt of each
 * portfolio are what the dashboard compares to decide when to load its figures again.
 */
export const GET_PORTFOLIOS = operation(
  'query',
  'GetPortfolios',
  { id: 'Int', type: 'PortfolioType', search: 'String' },
  `portfolios {
    ${portfolio} portfolioWorthChangeUSD24H portfolioWorthChangePercentage24H totalHoldingsWorthUSD totalPnlPercentage
    totalPnlUSD isSyncing lastSyncedAt
    portfolioAssets { id createdAt updatedAt tokenMetadataId { id name symbol price logoUri percentChange24H } }
  }
  overallPortfoliosSummary {
    allPortfoliosWorthChangeUSD24H allPortfoliosWorthChangePercentage24H totalHoldingsWorthUSD totalPnlUSD
    totalPnlPercentage
  }`,
);

/**
 * Only the type is required; a portfolio can be created without a title.
 */
export const CREATE_PORTFOLIO = operation(
  'mutation',
  'CreatePortfolio',
  { type: 'PortfolioType!', title: 'String', description: 'String' },
  `portfolio { ${portfolio} }`,
);

/**
 * There is no variable for the type, so this operation can't change it.
 */
export const UPDATE_PORTFOLIO = operation(
  'mutation',
  'UpdatePortfolio',
  { id: 'Int!', title: 'String', description: 'String' },
  `portfolio { ${portfolio} }`,
);

/**
 * One answer serves several parts of the dashboard: overall gives the worth, the changes and the
 * shares by verdict, and graphData has one series for each chart range. Without a portfolioId the
 * dashboard uses it for all portfolios together. Coins are flat here and spell logoURI differently
 * from the shared coin fields.
 */
export const GET_PORTFOLIOS_SUMMARY = operation(
  'query',
  'GetPortfoliosSummary',
  { portfolioId: 'Int' },
  `assets {
    tokenMetadataId percentChange24H percentChange1H percentChange7D percentChange30D percentChange60D percentChange90D
    marketCap volume24H historicalPrices24H logoURI symbol name status
    currentPriceUSD currentHoldings currentHoldingsWorthUSD costBasisUSD averageBuyPriceUSD averageBuyCostUSD
    realizedProfitUSD unrealizedProfitUSD allTimePnlUSD allTimePnlPercentage
    totalBuyQuantity totalSellQuantity transferInQuantity transferOutQuantity
    totalBuyCostUSD totalBuyFeesUSD totalSellRevenueUSD totalSellFeesUSD
    holdingAssetValueChangeUSD24H holdingAssetPercentChange24H
  }
  overall {
    totalCostBasisUSD totalCurrentWorthUSD totalRealizedProfitUSD totalUnrealizedProfitUSD overallPnlUSD
    overallPnlPercentage totalAssets assetsWithHoldings
    totalPortfoliosValueChangeUSD24H totalPortfoliosPercentChange24H
    approvedAsset { worthUSD } debatableAsset { worthUSD } pendingAsset { worthUSD } rejectedAsset { worthUSD }
  }
  graphData { portfolioWorth24h portfolioWorth7d portfolioWorth1m portfolioWorth1y }`,
);

/**
 * The list of tokens is required, though its type lets single entries be null. In this answer
 * portfolioId is an object with a title, while the asset list below returns it as a plain field.
 */
export const CREATE_PORTFOLIO_ASSETS = operation(
  'mutation',
  'CreatePortfolioAssets',
  { tokenIds: '[Int]!', portfolioId: 'Int!' },
  `portfolioAssets { id createdAt updatedAt tokenMetadataId { ${coin} } }
  portfolioId { id title description createdAt updatedAt }`,
);

/**
 * Despite their names, accountId and tokenMetadataId return objects, so their fields have to be
 * selected.
 */
export const GET_PORTFOLIO_ASSETS = operation(
  'query',
  'GetPortfolioAssets',
  { portfolioId: 'Int', tokenId: 'Int', accountId: 'Int', type: 'PortfolioType' },
  `portfolioAssets {
    id portfolioId accountId { id accountTitle walletAddress blockChain __typename updatedAt createdAt }
    currentHoldings currentHoldingsWorthUSD createdAt updatedAt tokenMetadataId { ${coin} }
  }`,
);

/**
 * The deletions differ only in the field's name. For DeletePortfolio the result is: mutation ($id:
 * Int!) { DeletePortfolio(id: $id) { message } }
 */
const deletion = (field: string): string => operation('mutation', field, { id: 'Int!' }, 'message');

export const DELETE_PORTFOLIO = deletion('DeletePortfolio');
export const DELETE_PORTFOLIO_ASSET = deletion('DeletePortfolioAsset');
export const DELETE_PORTFOLIO_TRANSACTION = deletion('DeletePortfolioTransaction');
export const DELETE_PORTFOLIO_ACCOUNT = deletion('DeletePortfolioAccount');

/**
 * Optional details that creating and editing a transaction have in common, kept in one place so
 * that both accept the same ones.
 */
const remarks = { feesUSD: 'Float', notes: 'String', tag: 'TransactionTag', isActive: 'Boolean' };

/**
 * Quantity has to be passed as text, unlike the price. The ids are all optional by type, so
 * GraphQL's own check doesn't notice if none is given.
 */
export const CREATE_PORTFOLIO_TRANSACTION = operation(
  'mutation',
  'CreatePortfolioTransaction',
  {
    portfolioAssetId: 'Int',
    portfolioId: 'Int',
    tokenId: 'Int',
    quantity: 'String!',
    price: 'Float',
    transactionDateTime: 'Float',
    transactionAction: 'TransactionAction!',
    ...remarks,
  },
  'message',
);

/**
 * Only the id is required, so an edit can send just the fields that change. No variable names a
 * portfolio or coin, so a transaction can't be moved to another one.
 */
export const UPDATE_PORTFOLIO_TRANSACTION = operation(
  'mutation',
  'UpdatePortfolioTransaction',
  {
    id: 'Int!',
    quantity: 'String',
    price: 'Float',
    transactionDateTime: 'Float',
    transactionAction: 'TransactionAction',
    ...remarks,
  },
  'message',
);

/**
 * Every filter is optional. The date limits are passed as text, although a transaction's own time
 * is sent as a number when it is created.
 */
export const GET_PORTFOLIO_TRANSACTIONS = operation(
  'query',
  'GetPortfolioTransactions',
  {
    portfolioId: 'Int',
    id: 'Int',
    portfolioAssetId: 'Int',
    accountId: 'Int',
    tokenId: 'Int',
    transactionAction: 'TransactionAction',
    transactionMode: 'TransactionMode',
    tag: 'TransactionTag',
    isActive: 'Boolean',
    startDate: 'String',
    endDate: 'String',
    pageNum: 'Int',
    pageSize: 'Int',
  },
  `transactions {
    id price quantity transactionDateTime transactionAction transactionMode feesUSD txHash notes tag isActive
    createdAt updatedAt cost pnlUSD pnlPercentage portfolioId tokenMetadataId { ${coin} }
  }`,
);

/**
 * Takes one address for each of btc, svm and evm, and a separate list of chains for the evm
 * address. Only missing parts need to be sent, for example svm together with evm and just POLYGON.
 * The returned isSyncing tells whether reading has begun.
 */
export const CREATE_PORTFOLIO_ACCOUNT = operation(
  'mutation',
  'CreatePortfolioAccount',
  {
    portfolioId: 'Int',
    title: 'String',
    description: 'String',
    btc: 'String',
    svm: 'String',
    evm: 'String',
    evmBlockChains: '[EvmBlockchain!]',
    walletsInfo: '[WalletAddressInput!]',
  },
  `portfolio { id title type description isSyncing createdAt updatedAt } accounts { ${account} }`,
);

export const GET_PORTFOLIO_ACCOUNTS = operation(
  'query',
  'GetPortfolioAccounts',
  { id: 'Int', portfolioId: 'Int', blockChain: 'Blockchain' },
  `portfolioAccounts { ${account} }`,
);

/**
 * Only the title can be changed. The answer lacks isSyncing, so it can't stand in for a complete
 * account record.
 */
export const UPDATE_PORTFOLIO_ACCOUNT = operation(
  'mutation',
  'UpdatePortfolioAccount',
  { id: 'Int!', accountTitle: 'String' },
  'account { id accountTitle walletAddress blockChain lastSyncedAt createdAt updatedAt }',
);

/**
 * Returns a message and no sync state. The dashboard's syncBegan therefore marks the portfolio as
 * syncing itself and asks again a second later.
 */
export const SYNC_ACCOUNTS_TRANSACTIONS = operation(
  'mutation',
  'SyncAccountsTransactions',
  { accountIds: '[Int]', portfolioId: 'Int' },
  'message',
);
