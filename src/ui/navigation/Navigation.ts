import type { DimensionValue, ImageSourcePropType, ViewStyle } from 'react-native';
import type { KestroItem } from '#/foundation/records/store';
import type { BuyServices } from '#/foundation/records/swap';
import { ROOT, type RouteKey } from '#/foundation/routes';
import type { DerivationPathNavParam, FeeLevels, HistoryItem, PasscodeNavData } from '#/foundation/types';
import type { DialogProps } from '../atoms/dialogProps';
import type { FooterNavTypes, ParamsOf, RouteParams, StackNavigation } from './screens';

type Stack = StackNavigation | null | undefined;
/** The opener of the screen: a route name, or one of `tokenListOpenFrom`. */
type From = { isFrom?: string };
/** What only the target knows the shape of. */
type Own = object;

/** Opens a screen on top. If it is in front already, it only gets the new parameters. */
const navigate = <Key extends RouteKey>(stack: Stack, key: Key, params?: ParamsOf<Key>): void =>
  stack?.navigate(ROOT[key], params);

/** Always opens a new screen on top. */
const push = <Key extends RouteKey>(stack: Stack, key: Key, params?: ParamsOf<Key>): void =>
  stack?.push(ROOT[key], params);

/** Makes it the only screen. */
const reset = <Key extends RouteKey>(stack: Stack, key: Key, params?: ParamsOf<Key>): void =>
  stack?.reset({ index: 0, routes: [{ name: ROOT[key], ...(params && { params }) }] });

/** Replaces the screen in front. */
function replace<Key extends RouteKey>(stack: Stack, key: Key, params?: ParamsOf<Key>): void {
  stack?.pop();
  navigate(stack, key, params);
}

const goToMain = (stack: Stack, params: { showPortfolioModal?: boolean; doNotRefreshBalance?: boolean } = {}): void =>
  reset(stack, 'WALLET', params);

/** Functions that open screens. Without a stack, nothing happens. */
export const Navigation = {
  goToLetsExchangeSwap: (stack: Stack, amountToPay: string, selectedQuoteBTC: Own) =>
    navigate(stack, 'ON_SWAP_LETS_EXCHANGE', { amountToPay, selectedQuoteBTC }),
  goToFundSent: (stack: Stack, recipientTransaction: string, chainId: number) =>
    reset(stack, 'FUNDS_SENT', { recipientTransaction, chainId }),
  goToActiveTokens: (stack: Stack, params: From & { swapProtocol?: 'change now' | 'lifi' }) =>
    navigate(stack, 'TOKENS_LIST', params),
  goToSendToken: (
    stack: Stack,
    params?: Partial<PasscodeNavData> & { amountToSend?: string; feeLevel?: FeeLevels; skipCurrentScreen?: boolean },
  ) => (params?.skipCurrentScreen === true ? replace : navigate)(stack, 'SEND_TOKEN', params),
  goToReceiveToken: (stack: Stack) => navigate(stack, 'RECEIVE_TOKEN'),
  goToQRCodeScan: (stack: Stack, params: From & { description?: string; data?: Own }) =>
    navigate(stack, 'QR_CODE_SCAN', params),
  goToBack: (stack: Stack) => stack?.goBack(),
  goToLegal: (stack: Stack) => navigate(stack, 'LEGAL'),
  goToInfoDetailWeb: (
    stack: Stack,
    infoDetail: { title: string; description: 'termsAndConditions' | 'privacyPolicy' },
  ) => navigate(stack, 'INFO_DETAIL_WEB', { infoDetail }),
  goToPasscode: (stack: Stack) => reset(stack, 'PASSCODE'),
  goToPasscodeNew: (stack: Stack, params: From & { oldPasscode?: string }) =>
    navigate(stack, 'PASSCODE_SECURITY', params),
  goToGetStarted: (stack: Stack) => navigate(stack, 'GET_STARTED'),
  goToSecurityKeyPhrase: (stack: Stack) => navigate(stack, 'KEY_PHRASE'),
  goToSecurityBackupCheck: (stack: Stack) => navigate(stack, 'SECURITY_BACKUP_CHECK'),
  goToSecurityConfirmKeyPhrase: (stack: Stack) => navigate(stack, 'CONFIRM_KEY_PHRASE'),
  goToAddCustomToken: (stack: Stack, params?: { tokenAddress?: string }) => navigate(stack, 'ADD_CUSTOM_TOKEN', params),
  goToManage_Assets: (stack: Stack, params?: Own) => navigate(stack, 'MANAGE_ASSETS', params),
  goToImportWalletInput: (
    stack: Stack,
    params: From & {
      importType: 'recoveryPhrase' | 'privateKeyEVM' | 'privateKeyBTC' | 'privateKeySolana' | 'zemraBackup';
      chainSymbol?: string;
      importString?: string;
      backPass?: string;
    },
  ) => navigate(stack, 'IMPORT_WALLET_INPUT', params),
  goToAddContact: (stack: Stack, params?: { walletAddress?: string; blockchain?: string }) =>
    navigate(stack, 'ADD_CONTACT', params),
  goToMain,
  goToWallet: goToMain,
  goToWalletType: (stack: Stack) => navigate(stack, 'WALLET_TYPE'),
  goToTransactions: (stack: Stack, isFrom?: string) => navigate(stack, 'TRANSACTIONS', { isFrom }),
  goToTransactionDetail: (stack: Stack, params: From & { historyItem: HistoryItem; contact?: Own }) =>
    navigate(stack, 'TRANSACTION_DETAIL', params),
  goToSwap: (stack: Stack) => navigate(stack, 'SWAP'),
  goToSwapStatus: (stack: Stack) => navigate(stack, 'SWAP_STATUS'),
  goToSwapRoutes: (stack: Stack) => navigate(stack, 'SWAP_ROUTES'),
  goToIFRAMEZemra: (stack: Stack, params: { appURL: string; serviceId?: string | number; serviceName?: string }) =>
    navigate(stack, 'IFRAME_ZEMRA', params),
  goToIFRAME: (stack: Stack, params: IFrameParams) => navigate(stack, 'IFRAME_SCREEN', params),
  goToFlashScreen: (stack: Stack, params: { screen: FlashName }) => navigate(stack, 'FLASH_SCREEN', params),
  goToGetStartedGuide: (stack: Stack, params: { socialType?: SocialType }) =>
    navigate(stack, 'GET_STARTED_GUIDE', params),
  goToGuideScreen: (
    stack: Stack,
    params: { guideName: 'backup_done' | 'parvanta' | 'vexa' | 'fendox' | 'get_started'; socialType?: SocialType },
  ) => navigate(stack, 'GUIDE_SCREEN', params),
  goToAllWallets: (stack: Stack) => navigate(stack, 'ALL_WALLETS'),
  goToWalletsList: (stack: Stack, addressType: string) => navigate(stack, 'WALLET_LIST', { addressType }),
  goToPersonalizedWallet: (stack: Stack) => navigate(stack, 'PERSONALIZE_WALLET'),
  goToContacts: (stack: Stack, params?: { addressType?: string }) => navigate(stack, 'CONTACTS', params),
  goToTokenDetail: (stack: Stack) => navigate(stack, 'TOKEN_DETAIL'),
  goToImportWallet: (stack: Stack, params?: From) => navigate(stack, 'IMPORT_WALLET', params),
  goToAppLock: (stack: Stack) => reset(stack, 'APP_SECURITY'),
  goToPassCodeForSecurity: (stack: Stack, params: From & { passcodeNavData?: PasscodeNavData }) =>
    navigate(stack, 'PASSCODE', params),
  goToZemraCode: (stack: Stack) => navigate(stack, 'SECURITY_ZEMRA_CODE'),
  goToWalletConnect: (stack: Stack, params?: From) => navigate(stack, 'WALLET_CONNECT', params),
  goToWalletConnectReset: (stack: Stack, params?: From) => reset(stack, 'WALLET_CONNECT', params),
  goToGetStartedNew: (stack: Stack) => reset(stack, 'GET_STARTED'),
  goToInfoDetailBtn: (stack: Stack, infoDetail: { title: string; description: string; btnText: string }) =>
    navigate(stack, 'INFO_DETAIL_SCREEN', { infoDetail }),
  goToFendox: (stack: Stack) => replace(stack, 'FENDOX'),
  goToFendoxGuide: (stack: Stack) => replace(stack, 'FENDOX_GUIDE'),
  goToFendoxDetails: (stack: Stack) => navigate(stack, 'FENDOX_DETAILS'),
  goToNFTDetail: (stack: Stack) => navigate(stack, 'NFT_DETAIL'),
  goToNFTSendTo: (stack: Stack, importAddress?: string) => navigate(stack, 'NFT_SEND_TO', { importAddress }),
  goToNFTSendSummary: (stack: Stack, recipientAddress: string, quantity: string) =>
    navigate(stack, 'NFT_SEND_SUMMARY', { recipientAddress, quantity }),
  goToNFTSend: (stack: Stack, recipientTransaction: string, chainId: number) =>
    navigate(stack, 'NFT_SEND', { recipientTransaction, chainId }),
  goToFullImageView: (
    stack: Stack,
    params: { imageUri: ImageSourcePropType | string; prefixHeading?: string; mainHeading?: string },
  ) => navigate(stack, 'FULL_IMAGE_VIEW', params),
  goToSettings: (stack: Stack) => push(stack, 'SETTINGS'),

  goToPVPortfolios: (stack: Stack) => push(stack, 'PV_PORTFOLIOS'),
  goToPVCoinsets: (stack: Stack, params: RouteParams['PV_COINSETS'] = {}) => push(stack, 'PV_COINSETS', params),
  goToPVPortDetails: (stack: Stack, params: RouteParams['PV_PORT_DETAILS']) => push(stack, 'PV_PORT_DETAILS', params),
  goToPVAddKeys: (stack: Stack, params: RouteParams['PV_ADD_KEYS']) => push(stack, 'PV_ADD_KEYS', params),
  goToPVPortPay: (stack: Stack, params: RouteParams['PV_PORT_PAY']) => push(stack, 'PV_PORT_PAY', params),

  goToKestro: (stack: Stack) => navigate(stack, 'KESTRO'),
  goToKestroSelectCountry: (stack: Stack, isESIM?: boolean) => navigate(stack, 'KESTRO_COUNTRY_LIST', { isESIM }),
  goToKestroHistory: (stack: Stack, routeFrom: string) => navigate(stack, 'KESTRO_HISTORY', { routeFrom }),
  goToKestroOrderDetails: (stack: Stack, isESIM?: boolean) => navigate(stack, 'KESTRO_ORDER_DETAIL', { isESIM }),
  goToKestroPromoCode: (stack: Stack, isESIM?: boolean) => navigate(stack, 'KESTRO_PROMO_CODE', { isESIM }),
  goToKestroProducts: (stack: Stack, item?: KestroItem) => navigate(stack, 'KESTRO_PRODUCTS', { item }),
  goToKestroSelectCategories: (stack: Stack) => navigate(stack, 'KESTRO_PRODUCT_CATEGORIES'),
  goToKestroOperators: (stack: Stack, item?: KestroItem) => navigate(stack, 'KESTRO_OPERATORS', { item }),
  goToKestroItemSelector: (stack: Stack) => navigate(stack, 'KESTRO_ITEM_SELECTOR'),
  goToKestroESim: (stack: Stack, params?: RouteParams['KESTRO_E_SIM']) => navigate(stack, 'KESTRO_E_SIM', params),
  goToKestroSelectAmount: (stack: Stack) => navigate(stack, 'KESTRO_SELECT_AMOUNT'),
  goToKestroSelectRegion: (stack: Stack) => navigate(stack, 'KESTRO_OPERATOR_REGION'),
  goToKestroSelectPhone: (stack: Stack, isFrom?: string) => navigate(stack, 'KESTRO_OPERATOR_PHONE', { isFrom }),
  goToKestroProductTERMS: (stack: Stack) => navigate(stack, 'KESTRO_PRODUCT_TERMS'),
  goToKestroPackageRedeem: (stack: Stack) => navigate(stack, 'KESTRO_ESIM_REDEEM'),
  goToStoreItemCountries: (stack: Stack, params: RouteParams['STORE_ALLOWED_RESTRICTED_COUNTRIES']) =>
    navigate(stack, 'STORE_ALLOWED_RESTRICTED_COUNTRIES', params),
  goToKestroPrepaidFAQS: (stack: Stack) => navigate(stack, 'KESTRO_PREPAID_FAQS'),

  goToAppsDashboard: (stack: Stack) => reset(stack, 'APPS_DASHBOARD'),
  goToAppScreen: (stack: Stack) => reset(stack, 'APP_SCREEN'),

  gotToVEXA: (stack: Stack) => navigate(stack, 'VEXA'),
  gotToVEXAProposalDetails: (stack: Stack, selectedProposal: RouteParams['VEXA_PROPOSAL']['selectedProposal']) =>
    navigate(stack, 'VEXA_PROPOSAL', { selectedProposal }),
  gotToVEXATopUp: (stack: Stack, params: RouteParams['VEXA_TOPUP']) => navigate(stack, 'VEXA_TOPUP', params),
  goToVexaStake: (stack: Stack, params: RouteParams['VEXA_STAKE']) => navigate(stack, 'VEXA_STAKE', params),
  goToVexaUnStake: (stack: Stack, params: RouteParams['VEXA_UNSTAKE']) => navigate(stack, 'VEXA_UNSTAKE', params),
  goToVexaExtend: (stack: Stack, params: RouteParams['VEXA_EXTEND']) => navigate(stack, 'VEXA_EXTEND', params),
  goToVexaVote: (stack: Stack, params: RouteParams['VEXA_VOTE']) => navigate(stack, 'VEXA_VOTE', params),
  goToVexaNewProposal: (stack: Stack) => navigate(stack, 'VEXA_NEW_PROPOSAL'),
  goToVexaNewThread: (stack: Stack) => navigate(stack, 'VEXA_NEW_THREAD'),
  gotToVEXAThreadDetails: (stack: Stack, selectedThread: RouteParams['VEXA_THREAD']['selectedThread']) =>
    navigate(stack, 'VEXA_THREAD', { selectedThread }),

  goToNotifications: (stack: Stack) => navigate(stack, 'NOTIFICATIONS'),
  goToOmbrelo: (stack: Stack) => navigate(stack, 'OMBRELO'),
  goToOmbreloVaults: (stack: Stack) => navigate(stack, 'OMBRELO_VAULTS'),
  goToOmbreloVaultDetails: (stack: Stack) => push(stack, 'OMBRELO_VAULTS_DETAIL'),
  goToContactDetail: (stack: Stack, contactId: string) => navigate(stack, 'CONTACT_DETAIL', { contactId }),
  goToOmbreloQTY: (stack: Stack, vaultAction: RouteParams['OMBRELO_QTY']['vaultAction']) =>
    navigate(stack, 'OMBRELO_QTY', { vaultAction }),
  goToOmbreloActions: (
    stack: Stack,
    txParams: RouteParams['OMBRELO_ACTIONS']['txParams'],
    vaultAction: RouteParams['OMBRELO_ACTIONS']['vaultAction'],
  ) => push(stack, 'OMBRELO_ACTIONS', { txParams, vaultAction }),
  goToFendoxTrade: (stack: Stack, params: RouteParams['FENDOX_TRADE']) => navigate(stack, 'FENDOX_TRADE', params),

  goToZakatAssetsList: (stack: Stack, assets: RouteParams['ZAKAT_ASSETS_LIST']['assets']) =>
    push(stack, 'ZAKAT_ASSETS_LIST', { assets }),
  goToZakatCryptoSelection: (stack: Stack, assets: RouteParams['ZAKAT_CRYPTO_SELECTION']['assets']) =>
    push(stack, 'ZAKAT_CRYPTO_SELECTION', { assets }),
  goToZakatSelectedAssets: (stack: Stack, assets: RouteParams['ZAKAT_SELECTED_ASSETS']['assets']) =>
    push(stack, 'ZAKAT_SELECTED_ASSETS', { assets }),
  goToZakatVerdict: (stack: Stack, params: RouteParams['ZAKAT_CALCULATOR_VERDICT']) =>
    push(stack, 'ZAKAT_CALCULATOR_VERDICT', params),
  goToZakatPay: (stack: Stack, params: RouteParams['ZAKAT_PAY']) => push(stack, 'ZAKAT_PAY', params),

  goToSocialLogin: (
    stack: Stack,
    params: From & {
      socialType: SocialType;
      isNew?: boolean;
      importString?: string;
      passcodeNavData?: PasscodeNavData;
    },
  ) => push(stack, 'SOCIAL_LOGIN', params),
  goToHalalScreener: (stack: Stack, params?: From) => reset(stack, 'HALAL_SCREENER', params),
  goToHalalTokenDetails: (
    stack: Stack,
    params: { tokenId: string | number; asset?: Own; isTransactionTab?: boolean },
  ) => push(stack, 'HALAL_TOKEN_DETAILS', params),
  goToFlightTimesInput: (stack: Stack) => push(stack, 'FLIGHT_TIMES_INPUT'),
  goToFlightTimesHistory: (stack: Stack) => push(stack, 'FLIGHT_TIMES_HISTORY'),
  goToFlightTimesPrayers: (stack: Stack) => push(stack, 'FLIGHT_TIMES_PRAYERS'),
  goToFlightTimesSettings: (stack: Stack) => push(stack, 'FLIGHT_TIMES_SETTINGS'),
  goToFlightTimesSplash: (stack: Stack) => push(stack, 'FLIGHT_TIMES_SPLASH'),
  goToImportAddressType: (stack: Stack, params: DerivationPathNavParam) =>
    navigate(stack, 'IMPORT_ADDRESS_TYPE', params),
  goToLanguageList: (stack: Stack) => push(stack, 'LANGUAGE_LIST'),
  goToCurrencyList: (stack: Stack) => push(stack, 'CURRENCY_LIST'),
  goToHalalRescreeningRequest: (
    stack: Stack,
    params: { requestToken?: Own; requestOrderDetails?: Own; isRequestDetails?: boolean },
  ) => push(stack, 'HALAL_RESCREENING_REQUEST', params),
  /** After a request, the history replaces its screen: going back must not offer to pay again. */
  goToHalalRescreeningHistory: (stack: Stack, isFromReq = false) =>
    (isFromReq ? replace : push)(stack, 'HALAL_RESCREENING_HISTORY', { isFromReq }),

  goToPortfolioDashboard: (stack: Stack, params?: From) => reset(stack, 'PUREVIA_PORTFOLIO_DASHBOARD', params),
  goToCreatePortfolio: (
    stack: Stack,
    params?: { portfolioId?: number; portfolioName?: string; portfolioDescription?: string; portfolioType?: string },
  ) => push(stack, 'PUREVIA_CREATE_PORTFOLIO', params),
  goToPortfolioAssetSelect: (stack: Stack, params: From & Return) =>
    push(stack, 'PUREVIA_PORTFOLIO_ASSET_SELECT', params),
  goToAddPortfolioTransaction: (stack: Stack, params: From & Return & { asset: Own; transaction?: Own }) =>
    push(stack, 'PUREVIA_PORTFOLIO_ADD_TRANSACTION', params),
  goToPortfolioListing: (
    stack: Stack,
    params: From & {
      portfolioName?: string;
      hideActions?: boolean;
      postSelectionRoute?: string;
      typePortfolio?: string;
      byWallet?: boolean;
    },
  ) => push(stack, 'PUREVIA_PORTFOLIO_LISTING', params),
  /** A scanned address returns to the form that requested it. A second form on top would offer to import it again. */
  goToPortfolioImportWallet: (stack: Stack, params?: GoToPortfolioImportWalletParams) =>
    (params?.scannedAddress ? navigate : push)(stack, 'PUREVIA_PORTFOLIO_IMPORT_WALLET', params),
  goToPortfolioWallets: (stack: Stack, params: From & { byWallet?: boolean }) =>
    push(stack, 'PUREVIA_PORTFOLIO_ALL_WALLETS', params),
  goToAllPortfolioAssets: (stack: Stack, params?: From) => push(stack, 'PUREVIA_ALL_PORTFOLIO_ASSETS', params),
  goToPortfolioTransactions: (stack: Stack, params: { asset: Own; accountId?: number }) =>
    push(stack, 'PUREVIA_PORTFOLIO_TRANSACTIONS', params),

  goToReferral: (stack: Stack) => reset(stack, 'REFERRAL_DASHBOARD'),
  goToReferralUsers: (stack: Stack) => push(stack, 'REFERRED_USERS_LIST'),
  goToReferralWithdrawal: (stack: Stack) => push(stack, 'REFERRAL_WITHDRAW'),
  goToReferralHistory: (stack: Stack) => push(stack, 'REFERRAL_EARNING_HISTORY'),
  goToReferralLeaderboard: (stack: Stack) => push(stack, 'REFERRAL_LEADERBOARD'),
  goToProvidersList: (stack: Stack, params?: { buy?: boolean }) => push(stack, 'PROVIDERS_LIST', params),
  goToAmbassadorEligibility: (stack: Stack) => push(stack, 'AMBASSADOR_ELIGIBILITY'),
  goToAmbassadorForm: (stack: Stack) => push(stack, 'AMBASSADOR_FORM'),
  goToAmbassadorSuccess: (stack: Stack) => push(stack, 'AMBASSADOR_SUCCESS'),
  goToAmbassadorCountrySelect: (stack: Stack, params: RouteParams['AMBASSADOR_COUNTRY_SELECT']) =>
    push(stack, 'AMBASSADOR_COUNTRY_SELECT', params),
};

export type SocialType = 'twitter' | 'apple' | 'google';
export type FlashName =
  | 'purevia'
  | 'flight_times'
  | 'parvanta'
  | 'esim'
  | 'store'
  | 'vexa'
  | 'zakat'
  | 'ombrelo'
  | 'fendox';
type Return = { returnRoute?: string };

/** A web page inside the app. */
export interface IFrameParams {
  url: string;
  prefixHeading?: string;
  mainHeading?: string;
  /** The provider of the page. Transak's page reports its progress. */
  service?: BuyServices;
  /** A dialog over the page. */
  modalData?: Omit<DialogProps, 'colors'>;
  /** A button that opens the page in the system's browser. */
  externalLink?: boolean;
  showTopNav?: boolean;
  hideFooterNav?: boolean;
  /** The selected tab, by default "apps". */
  footerBarSelection?: FooterNavTypes;
  /** Replaces the heading by a small close button over the page. */
  hideHeading?: boolean;
  width?: DimensionValue;
  /** Overrides the style of the page's frame, including its height. */
  style?: ViewStyle;
  mixedContent?: boolean;
  inlineMediaPlayback?: boolean;
}

export interface GoToPortfolioImportWalletParams extends From, Return {
  portfolioTitle?: string;
  portfolioDescription?: string;
  scannedAddress?: string;
}
