/*
 * Registers the screener's screens with the app's navigation. The type part adds the parameters of
 * each route to the shared RouteParams, and `screens` maps the same route names to functions that
 * load the screen modules. A new screen needs an entry in both, under the same name.
 */
import type { CryptoInsightCoin, PortfolioAsset, PortfolioType } from '#/foundation/records/screener';
import type { ScreenTable } from '#/ui/navigation/screens';
import type { PortfolioTransaction } from './lib/portfolioDisplay';
import type { ScreenedCoin, ScreeningRequest } from './lib/screeningRequest';

/**
 * Merges into the interface of the navigation module instead of replacing it. This exists only for
 * the type checker and leaves nothing at run time.
 */
declare module '#/ui/navigation/screens' {
  interface RouteParams {
    HALAL_SCREENER: { isFrom?: string };
    HALAL_TOKEN_DETAILS: {
      tokenId: string | number;
      /** From a portfolio: its asset with this coin. */
      asset?: PortfolioAsset;
      isTransactionTab?: boolean;
    };
    /**
     * The two sources give coins of different shapes; requestedCoin in requestRows.ts brings them
     * into one.
     */
    HALAL_RESCREENING_REQUEST: {
      /** From the coin's own page, or from a request. */
      requestToken?: CryptoInsightCoin | ScreenedCoin;
      requestOrderDetails?: ScreeningRequest;
      isRequestDetails?: boolean;
    };
    /**
     * Required, unlike most flags here, so each caller has to say whether it comes from a request.
     */
    HALAL_RESCREENING_HISTORY: { isFromReq: boolean };
    PUREVIA_PORTFOLIO_DASHBOARD: { isFrom?: string };
    PUREVIA_ALL_PORTFOLIO_ASSETS: { isFrom?: string };
    /**
     * The asset is required because the transactions belong to it; the account can be left out.
     */
    PUREVIA_PORTFOLIO_TRANSACTIONS: { asset: PortfolioAsset; accountId?: number };
    PUREVIA_PORTFOLIO_LISTING: {
      portfolioName?: string;
      /** In a picker, portfolios can only be chosen. */
      hideActions?: boolean;
      typePortfolio?: PortfolioType;
      byWallet?: boolean;
      isFrom?: string;
      /** The screen to open with the chosen portfolio. */
      postSelectionRoute?: string;
    };
    /**
     * One route both creates and changes a portfolio, and `portfolioId` makes the difference. The
     * other fields describe the portfolio and don't identify it.
     */
    PUREVIA_CREATE_PORTFOLIO: {
      /** The portfolio to change. Without it, a new one is created. */
      portfolioId?: number;
      portfolioName?: string;
      portfolioDescription?: string;
      portfolioType?: PortfolioType;
    };
    PUREVIA_PORTFOLIO_ASSET_SELECT: { isFrom?: string; returnRoute?: string };
    PUREVIA_PORTFOLIO_ADD_TRANSACTION: {
      /**
       * Required even when a transaction is changed.
       */
      asset: PortfolioAsset;
      /** The transaction to change. Without it, the form is for a new one. */
      transaction?: PortfolioTransaction;
      isFrom?: string;
      returnRoute?: string;
    };
    PUREVIA_PORTFOLIO_IMPORT_WALLET: {
      portfolioTitle?: string;
      portfolioDescription?: string;
      scannedAddress?: string;
      isFrom?: string;
      returnRoute?: string;
    };
    PUREVIA_PORTFOLIO_ALL_WALLETS: { isFrom?: string; byWallet?: boolean };
  }
}

/**
 * Each import sits inside a function, so a screen's module is loaded when that function is called
 * and not at the start of the app. `satisfies` checks the table against ScreenTable but keeps the
 * exact route names in its type.
 */
export const screens = {
  HALAL_SCREENER: () => import('./screens/HalalScreener'),
  // Route names and module names differ in places, so look up the module here instead of deriving
  // it from the route.
  HALAL_TOKEN_DETAILS: () => import('./screens/PortfolioToken'),
  HALAL_RESCREENING_REQUEST: () => import('./screens/HalalRescreeningRequest'),
  HALAL_RESCREENING_HISTORY: () => import('./screens/HalalRescreeningHistory'),
  PUREVIA_PORTFOLIO_DASHBOARD: () => import('./screens/PortfolioDashBoard'),
  PUREVIA_ALL_PORTFOLIO_ASSETS: () => import('./screens/PortfolioAllAssets'),
  PUREVIA_PORTFOLIO_TRANSACTIONS: () => import('./screens/PortfolioTxs'),
  PUREVIA_PORTFOLIO_LISTING: () => import('./screens/PortfolioListing'),
  // Serves new and existing portfolios alike, hence the module's name.
  PUREVIA_CREATE_PORTFOLIO: () => import('./screens/PortfolioUpdate'),
  PUREVIA_PORTFOLIO_ASSET_SELECT: () => import('./screens/PortfolioAddAsset'),
  // Also opens for an existing transaction, if the route's `transaction` is given.
  PUREVIA_PORTFOLIO_ADD_TRANSACTION: () => import('./screens/PortfolioAddTx'),
  PUREVIA_PORTFOLIO_IMPORT_WALLET: () => import('./screens/PortfolioImport'),
  PUREVIA_PORTFOLIO_ALL_WALLETS: () => import('./screens/PortfolioWallets'),
} satisfies ScreenTable;
