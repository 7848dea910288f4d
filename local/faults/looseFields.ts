/** Fields that a server may omit, and numbers that it may send as text or as numbers. */
interface LooseFields {
  /** End of the path, or a GraphQL root field. */
  readonly at: string;
  readonly optional?: readonly string[];
  readonly eitherForm?: readonly string[];
}

export const looseFields: readonly LooseFields[] = [
  { at: '/zemrainfo', optional: ['ipv4', 'ipv6', 'apiPass'] },
  { at: '/supported/addresses/nfts', eitherForm: ['quantity'] },
  {
    at: '/transaction/history',
    optional: ['unit', 'gasFee', 'gasFeeTokenId', 'protocol', 'swapId', 'letsExcSwapId'],
    eitherForm: ['amount'],
  },
  { at: '/notifications', optional: ['rawContent'], eitherForm: ['id'] },
  { at: '/swap/quote', optional: ['gasCostUSD'], eitherForm: ['routesId'] },
  { at: '/swap/transactions', optional: ['sender', 'receiver'] },
  { at: '/store/gift/card', optional: ['recipientCurrency', 'allowedCountries', 'restrictedCountries'] },
  { at: '/store/operator', optional: ['recipientCurrency'] },
  { at: '/revenue/earning/history', optional: ['usdAmount'], eitherForm: ['amount'] },
  { at: '/parvanta/portfolios/pay/txs', optional: ['decimals'], eitherForm: ['amount', 'chainId'] },
  { at: '/governance', optional: ['username'] },
  { at: 'GetPoolsByBlockChain', optional: ['price'] },
  { at: 'CryptoInsights', optional: ['icon'] },
  { at: 'GetPortfolios', optional: ['description'], eitherForm: ['lastSyncedAt', 'price'] },
  { at: 'GetPortfolioAssets', eitherForm: ['price'] },
  { at: 'GetPortfolioTransactions', optional: ['feesUSD', 'notes'], eitherForm: ['transactionDateTime', 'price'] },
];
