import type { ScreenTable } from '#/ui/navigation/screens';

export const screens = {
  HALAL_SCREENER: () => import('./screens/HalalScreener'),
  HALAL_TOKEN_DETAILS: () => import('./screens/PortfolioToken'),
  HALAL_RESCREENING_REQUEST: () => import('./screens/HalalRescreeningRequest'),
  HALAL_RESCREENING_HISTORY: () => import('./screens/HalalRescreeningHistory'),
  PUREVIA_PORTFOLIO_DASHBOARD: () => import('./screens/PortfolioDashBoard'),
  PUREVIA_ALL_PORTFOLIO_ASSETS: () => import('./screens/PortfolioAllAssets'),
  PUREVIA_PORTFOLIO_TRANSACTIONS: () => import('./screens/PortfolioTxs'),
  PUREVIA_PORTFOLIO_LISTING: () => import('./screens/PortfolioListing'),
  PUREVIA_CREATE_PORTFOLIO: () => import('./screens/PortfolioUpdate'),
  PUREVIA_PORTFOLIO_ASSET_SELECT: () => import('./screens/PortfolioAddAsset'),
  PUREVIA_PORTFOLIO_ADD_TRANSACTION: () => import('./screens/PortfolioAddTx'),
  PUREVIA_PORTFOLIO_IMPORT_WALLET: () => import('./screens/PortfolioImport'),
  PUREVIA_PORTFOLIO_ALL_WALLETS: () => import('./screens/PortfolioWallets'),
} satisfies ScreenTable;
