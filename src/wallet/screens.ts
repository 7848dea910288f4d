import type { ImageSourcePropType } from 'react-native';
import type { AddressTypes } from '#/foundation/enums';
import type { ContactEntry, HistoryItem } from '#/foundation/types';
import type { ScreenTable } from '#/ui/navigation/screens';
import type { AssetTab } from './assets/enabledAssets';

declare module '#/ui/navigation/screens' {
  interface RouteParams {
    WALLET: {
      /** The balances have just been loaded. */
      doNotRefreshBalance?: boolean;
      /** The wallet has just come in. */
      showPortfolioModal?: boolean;
    };
    TOKENS_LIST: {
      /** The screen that opened the picker: one of `tokenListOpenFrom`. */
      isFrom?: string;
      /** "change now" when the other side of the swap is on Bitcoin. */
      swapProtocol?: 'change now' | 'lifi';
    };
    QR_CODE_SCAN: {
      /** The route that receives the scanned text. */
      isFrom?: string;
      /** Tells the user what to scan. */
      description?: string;
      /** Other parameters of that route, returned unchanged with the text. */
      data?: Partial<RouteParams['IMPORT_WALLET_INPUT'] & RouteParams['PUREVIA_PORTFOLIO_IMPORT_WALLET']>;
    };
    MANAGE_ASSETS: { tabSelected?: AssetTab };
    ADD_CUSTOM_TOKEN: {
      /** Scanned. */
      tokenAddress?: string;
    };
    TRANSACTIONS: { isFrom?: string };
    TRANSACTION_DETAIL: { historyItem: HistoryItem; contact?: ContactEntry; isFrom?: string };
    INFO_DETAIL_SCREEN: { infoDetail: { title: string; description: string; btnText: string } };
    INFO_DETAIL_WEB: {
      /** `description` names the page among the backend's settings. */
      infoDetail: { title: string; description: 'termsAndConditions' | 'privacyPolicy' };
    };
    CONTACTS: {
      /** Turns the list into a picker for addresses of this kind. The choice is stored as the selected contact. */
      addressType?: AddressTypes;
    };
    ADD_CONTACT: {
      /** The contact's address. Without `blockchain` it was scanned for the open form. */
      walletAddress?: string;
      /** The coin type of `walletAddress`, when a new contact is added. */
      blockchain?: string;
    };
    CONTACT_DETAIL: { contactId: string };
    FULL_IMAGE_VIEW: { imageUri: ImageSourcePropType | string; prefixHeading?: string; mainHeading?: string };
    NFT_SEND_TO: {
      /** Scanned. */
      importAddress?: string;
    };
    NFT_SEND_SUMMARY: { recipientAddress: string; quantity: string };
    NFT_SEND: {
      /** The transaction's id. */
      recipientTransaction: string;
      chainId: number;
    };
  }
}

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
