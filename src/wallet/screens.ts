import type { ScreenTable } from '#/ui/navigation/screens';

/** Loads a screen together with the stored balances, so that its first draw shows them. */
async function withFigures<Screen>(loading: Promise<Screen>): Promise<Screen> {
  const { restoreFigures } = await import('./balances/restore');
  await restoreFigures();
  return loading;
}

/** The same for the screener's coins. */
async function withCoins<Screen>(loading: Promise<Screen>): Promise<Screen> {
  const { restoreCoins } = await import('#/screener/restoreCoins');
  await restoreCoins();
  return loading;
}

export const screens = {
  APPS_DASHBOARD: () => withCoins(withFigures(import('./screens/AppDashboard'))),
  WALLET: () => withFigures(import('./screens/Wallet')),
  TOKENS_LIST: () => import('./screens/TokensList'),
  RECEIVE_TOKEN: () => import('./screens/ReceiveToken'),
  QR_CODE_SCAN: () => import('./screens/QRCodeScan'),
  ALL_WALLETS: () => import('./screens/WalletSettings'),
  PERSONALIZE_WALLET: () => import('./screens/WalletPersonalize'),
  MANAGE_ASSETS: () => import('./screens/ManageAssets'),
  ADD_CUSTOM_TOKEN: () => import('./screens/AddCustomToken'),
  TRANSACTIONS: () => import('./screens/Transactions'),
  TRANSACTION_DETAIL: () => import('./screens/TransactionDetail'),
  TOKEN_DETAIL: () => import('./screens/TokenDetail'),
  NOTIFICATIONS: () => import('./screens/Notifications'),
  CURRENCY_LIST: () => import('./screens/CurrencyList'),
  LEGAL: () => import('./screens/Legal'),
  INFO_DETAIL_SCREEN: () => import('./screens/InfoDetailScreen'),
  INFO_DETAIL_WEB: () => import('./screens/InfoDetailWeb'),
  CONTACTS: () => import('./screens/Contacts'),
  ADD_CONTACT: () => import('./screens/ContactUpdate'),
  CONTACT_DETAIL: () => import('./screens/ContactDetail'),
  NFT_DETAIL: () => import('./screens/NFTDetail'),
  FULL_IMAGE_VIEW: () => import('./screens/FullImageView'),
  NFT_SEND_TO: () => import('./screens/NFTSendTo'),
  NFT_SEND_SUMMARY: () => import('./screens/NFTSendSummary'),
  NFT_SEND: () => import('./screens/NFTSend'),
} satisfies ScreenTable;
