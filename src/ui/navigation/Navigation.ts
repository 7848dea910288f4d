/*
 * Translates requests for a screen into actions on the navigation stack that the caller passes in.
 * Four small helpers decide what happens to the screens already there: one reuses an open screen,
 * one adds another, one drops all the rest, and one removes the screen in front first. They take
 * the route's name and the type of its parameters from the same key, so the two can't be mixed up.
 * Nothing is remembered between calls, and the choice of helper decides where going back leads.
 */
import type { KestroItem } from '#/foundation/records/store';
import { ROOT, type RouteKey } from '#/foundation/routes';
import type { ParamsOf, RouteParams, StackNavigation } from './screens';

/**
 * Callers may pass a stack that doesn't exist yet. The optional calls in the helpers then skip the
 * action without an error, and the request isn't made up for later.
 */
type Stack = StackNavigation | null | undefined;

/**
 * Opens a screen on top. If it is in the stack already, goes back to it instead, and the new parameters replace all of
 * its old ones.
 */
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
  // This has to come first: after opening the new screen, it would remove that one instead of the
  // old one. What goes is whatever is in front at this moment, even if the call came from another
  // screen.
  stack?.pop();
  // As this isn't a push, a target that is already further down is returned to, and no second copy
  // of it appears.
  navigate(stack, key, params);
}

/**
 * The default gives the route an empty object as parameters, while other resets without parameters
 * leave the key out. It is exported under two names, which are the same function.
 */
const goToMain = (stack: Stack, params: RouteParams['WALLET'] = {}): void => reset(stack, 'WALLET', params);

/** Functions that open screens. Without a stack, nothing happens. */
export const Navigation = {
  // Separate arguments are packed into one object under the names that the route expects. Taking
  // the type of the quote from the route's parameters means that a change there is reported here
  // and at the callers.
  goToLetsExchangeSwap: (
    stack: Stack,
    amountToPay: string,
    selectedQuoteBTC: RouteParams['ON_SWAP_LETS_EXCHANGE']['selectedQuoteBTC'],
  ) => navigate(stack, 'ON_SWAP_LETS_EXCHANGE', { amountToPay, selectedQuoteBTC }),
  // Resets the stack, so going back can't reach the screens from before the payment. For example,
  // '0xabc' and 137 become `{ recipientTransaction: '0xabc', chainId: 137 }`.
  goToFundSent: (stack: Stack, recipientTransaction: string, chainId: number) =>
    reset(stack, 'FUNDS_SENT', { recipientTransaction, chainId }),
  goToActiveTokens: (stack: Stack, params: RouteParams['TOKENS_LIST']) => navigate(stack, 'TOKENS_LIST', params),
  // Only an explicit true removes the screen in front; a missing flag or missing parameters keep
  // it. The flag is passed on to the new screen with the rest.
  goToSendToken: (stack: Stack, params?: RouteParams['SEND_TOKEN']) =>
    (params?.skipCurrentScreen === true ? replace : navigate)(stack, 'SEND_TOKEN', params),
  goToReceiveToken: (stack: Stack) => navigate(stack, 'RECEIVE_TOKEN'),
  goToQRCodeScan: (stack: Stack, params: RouteParams['QR_CODE_SCAN']) => navigate(stack, 'QR_CODE_SCAN', params),
  // The one function here without a route. It leaves the choice of the screen to the stack and
  // doesn't ask first whether there is one to go back to.
  goToBack: (stack: Stack) => stack?.goBack(),
  goToLegal: (stack: Stack) => navigate(stack, 'LEGAL'),
  goToInfoDetailWeb: (stack: Stack, infoDetail: RouteParams['INFO_DETAIL_WEB']['infoDetail']) =>
    navigate(stack, 'INFO_DETAIL_WEB', { infoDetail }),
  // Shows the passcode as the only screen, without parameters. The same route can also be opened
  // above other screens with `goToPassCodeForSecurity`, which requires parameters, so its screen
  // has to cope with both.
  goToPasscode: (stack: Stack) => reset(stack, 'PASSCODE'),
  // A route of its own, not the one that `goToPasscode` opens.
  goToPasscodeNew: (stack: Stack, params: RouteParams['PASSCODE_SECURITY']) =>
    navigate(stack, 'PASSCODE_SECURITY', params),
  // Keeps the screens below, so the user can go back. `goToGetStartedNew` opens the same route but
  // drops them.
  goToGetStarted: (stack: Stack) => navigate(stack, 'GET_STARTED'),
  goToSecurityKeyPhrase: (stack: Stack) => navigate(stack, 'KEY_PHRASE'),
  goToSecurityBackupCheck: (stack: Stack) => navigate(stack, 'SECURITY_BACKUP_CHECK'),
  goToSecurityConfirmKeyPhrase: (stack: Stack) => navigate(stack, 'CONFIRM_KEY_PHRASE'),
  goToAddCustomToken: (stack: Stack, params?: RouteParams['ADD_CUSTOM_TOKEN']) =>
    navigate(stack, 'ADD_CUSTOM_TOKEN', params),
  goToManage_Assets: (stack: Stack, params?: RouteParams['MANAGE_ASSETS']) => navigate(stack, 'MANAGE_ASSETS', params),
  goToImportWalletInput: (stack: Stack, params: RouteParams['IMPORT_WALLET_INPUT']) =>
    navigate(stack, 'IMPORT_WALLET_INPUT', params),
  goToAddContact: (stack: Stack, params?: RouteParams['ADD_CONTACT']) => navigate(stack, 'ADD_CONTACT', params),
  goToMain,
  goToWallet: goToMain,
  goToWalletType: (stack: Stack) => navigate(stack, 'WALLET_TYPE'),
  // Without `isFrom`, the screen still gets an object, in which that key is undefined. If the
  // screen is open already, its earlier origin is therefore gone.
  goToTransactions: (stack: Stack, isFrom?: string) => navigate(stack, 'TRANSACTIONS', { isFrom }),
  goToTransactionDetail: (stack: Stack, params: RouteParams['TRANSACTION_DETAIL']) =>
    navigate(stack, 'TRANSACTION_DETAIL', params),
  // This route takes no parameters, and the types reject any that are passed to it.
  goToSwap: (stack: Stack) => navigate(stack, 'SWAP'),
  goToSwapStatus: (stack: Stack) => navigate(stack, 'SWAP_STATUS'),
  goToSwapRoutes: (stack: Stack) => navigate(stack, 'SWAP_ROUTES'),
  goToIFRAMEZemra: (stack: Stack, params: RouteParams['IFRAME_ZEMRA']) => navigate(stack, 'IFRAME_ZEMRA', params),
  goToIFRAME: (stack: Stack, params: RouteParams['IFRAME_SCREEN']) => navigate(stack, 'IFRAME_SCREEN', params),
  goToFlashScreen: (stack: Stack, params: RouteParams['FLASH_SCREEN']) => navigate(stack, 'FLASH_SCREEN', params),
  goToGetStartedGuide: (stack: Stack, params: RouteParams['GET_STARTED_GUIDE']) =>
    navigate(stack, 'GET_STARTED_GUIDE', params),
  goToGuideScreen: (stack: Stack, params: RouteParams['GUIDE_SCREEN']) => navigate(stack, 'GUIDE_SCREEN', params),
  goToAllWallets: (stack: Stack) => navigate(stack, 'ALL_WALLETS'),
  goToWalletsList: (stack: Stack, addressType: RouteParams['WALLET_LIST']['addressType']) =>
    navigate(stack, 'WALLET_LIST', { addressType }),
  goToPersonalizedWallet: (stack: Stack) => navigate(stack, 'PERSONALIZE_WALLET'),
  goToContacts: (stack: Stack, params?: RouteParams['CONTACTS']) => navigate(stack, 'CONTACTS', params),
  goToTokenDetail: (stack: Stack) => navigate(stack, 'TOKEN_DETAIL'),
  goToImportWallet: (stack: Stack, params?: RouteParams['IMPORT_WALLET']) => navigate(stack, 'IMPORT_WALLET', params),
  // Resets the stack, so no earlier screen can be reached by going back from here.
  goToAppLock: (stack: Stack) => reset(stack, 'APP_SECURITY'),
  goToPassCodeForSecurity: (stack: Stack, params: RouteParams['PASSCODE']) => navigate(stack, 'PASSCODE', params),
  goToZemraCode: (stack: Stack) => navigate(stack, 'SECURITY_ZEMRA_CODE'),
  // For a connection opened from another screen, which stays below. The variant with a reset takes
  // the same parameters but leaves nothing to return to.
  goToWalletConnect: (stack: Stack, params?: RouteParams['WALLET_CONNECT']) =>
    navigate(stack, 'WALLET_CONNECT', params),
  goToWalletConnectReset: (stack: Stack, params?: RouteParams['WALLET_CONNECT']) =>
    reset(stack, 'WALLET_CONNECT', params),
  goToGetStartedNew: (stack: Stack) => reset(stack, 'GET_STARTED'),
  // Its parameter has the same name as that of `goToInfoDetailWeb`, but the route is another one
  // and so the type is looked up separately.
  goToInfoDetailBtn: (stack: Stack, infoDetail: RouteParams['INFO_DETAIL_SCREEN']['infoDetail']) =>
    navigate(stack, 'INFO_DETAIL_SCREEN', { infoDetail }),
  // Fendox and its guide each take the place of the screen in front. Going from the guide to
  // Fendox turns wallet, guide into wallet, Fendox, so going back doesn't show the guide again.
  goToFendox: (stack: Stack) => replace(stack, 'FENDOX'),
  goToFendoxGuide: (stack: Stack) => replace(stack, 'FENDOX_GUIDE'),
  goToFendoxDetails: (stack: Stack) => navigate(stack, 'FENDOX_DETAILS'),
  goToNFTDetail: (stack: Stack) => navigate(stack, 'NFT_DETAIL'),
  goToNFTSendTo: (stack: Stack, importAddress?: string) => navigate(stack, 'NFT_SEND_TO', { importAddress }),
  // Address and quantity are both strings, so the compiler doesn't notice if a caller swaps them.
  // The order is address first.
  goToNFTSendSummary: (stack: Stack, recipientAddress: string, quantity: string) =>
    navigate(stack, 'NFT_SEND_SUMMARY', { recipientAddress, quantity }),
  // Unlike `goToFundSent`, which gets the same two values, this keeps the earlier screens in the
  // stack.
  goToNFTSend: (stack: Stack, recipientTransaction: string, chainId: number) =>
    navigate(stack, 'NFT_SEND', { recipientTransaction, chainId }),
  goToFullImageView: (stack: Stack, params: RouteParams['FULL_IMAGE_VIEW']) =>
    navigate(stack, 'FULL_IMAGE_VIEW', params),
  // Every call adds a screen, even if the settings are open further down. Going back then returns
  // to where the user came from.
  goToSettings: (stack: Stack) => push(stack, 'SETTINGS'),

  goToPVPortfolios: (stack: Stack) => push(stack, 'PV_PORTFOLIOS'),
  // The default makes sure that the screen gets an object even if the caller has nothing to say.
  goToPVCoinsets: (stack: Stack, params: RouteParams['PV_COINSETS'] = {}) => push(stack, 'PV_COINSETS', params),
  goToPVPortDetails: (stack: Stack, params: RouteParams['PV_PORT_DETAILS']) => push(stack, 'PV_PORT_DETAILS', params),
  goToPVAddKeys: (stack: Stack, params: RouteParams['PV_ADD_KEYS']) => push(stack, 'PV_ADD_KEYS', params),
  goToPVPortPay: (stack: Stack, params: RouteParams['PV_PORT_PAY']) => push(stack, 'PV_PORT_PAY', params),

  goToKestro: (stack: Stack) => navigate(stack, 'KESTRO'),
  // The flag is optional here and in the functions for order details and promo codes. Leaving it
  // out sends undefined, not false, and replaces the value of a screen that is already open.
  goToKestroSelectCountry: (stack: Stack, isESIM?: boolean) => navigate(stack, 'KESTRO_COUNTRY_LIST', { isESIM }),
  goToKestroHistory: (stack: Stack, routeFrom: string) => navigate(stack, 'KESTRO_HISTORY', { routeFrom }),
  goToKestroOrderDetails: (stack: Stack, isESIM?: boolean) => navigate(stack, 'KESTRO_ORDER_DETAIL', { isESIM }),
  goToKestroPromoCode: (stack: Stack, isESIM?: boolean) => navigate(stack, 'KESTRO_PROMO_CODE', { isESIM }),
  // The item is wrapped in an object, as for the operators below. Without one the screen still
  // opens and gets an undefined `item`.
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

  // The dashboard and the app screen each become the bottom of a new stack. Whatever was open
  // before them is dropped, including unfinished forms.
  goToAppsDashboard: (stack: Stack) => reset(stack, 'APPS_DASHBOARD'),
  goToAppScreen: (stack: Stack) => reset(stack, 'APP_SCREEN'),

  gotToVEXA: (stack: Stack) => navigate(stack, 'VEXA'),
  // The whole selected proposal travels with the route, not just an id. The same goes for a
  // selected thread.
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
  // The list of vaults is reused if it is open, but details are pushed: another call puts a second
  // details screen above the first.
  goToOmbreloVaultDetails: (stack: Stack) => push(stack, 'OMBRELO_VAULTS_DETAIL'),
  goToContactDetail: (stack: Stack, contactId: string) => navigate(stack, 'CONTACT_DETAIL', { contactId }),
  goToOmbreloQTY: (stack: Stack, vaultAction: RouteParams['OMBRELO_QTY']['vaultAction']) =>
    navigate(stack, 'OMBRELO_QTY', { vaultAction }),
  // A new screen for each call, so the parameters of one transaction don't overwrite those of a
  // screen that is still open below.
  goToOmbreloActions: (
    stack: Stack,
    txParams: RouteParams['OMBRELO_ACTIONS']['txParams'],
    vaultAction: RouteParams['OMBRELO_ACTIONS']['vaultAction'],
  ) => push(stack, 'OMBRELO_ACTIONS', { txParams, vaultAction }),
  // The parameters are checked by name as well as by type: `side` is accepted, `sides` doesn't
  // compile.
  goToFendoxTrade: (stack: Stack, params: RouteParams['FENDOX_TRADE']) => navigate(stack, 'FENDOX_TRADE', params),

  // The three functions with `assets` push their screens, and each screen keeps the list it was
  // opened with. Going back shows the earlier list, not the later one.
  goToZakatAssetsList: (stack: Stack, assets: RouteParams['ZAKAT_ASSETS_LIST']['assets']) =>
    push(stack, 'ZAKAT_ASSETS_LIST', { assets }),
  goToZakatCryptoSelection: (stack: Stack, assets: RouteParams['ZAKAT_CRYPTO_SELECTION']['assets']) =>
    push(stack, 'ZAKAT_CRYPTO_SELECTION', { assets }),
  goToZakatSelectedAssets: (stack: Stack, assets: RouteParams['ZAKAT_SELECTED_ASSETS']['assets']) =>
    push(stack, 'ZAKAT_SELECTED_ASSETS', { assets }),
  goToZakatVerdict: (stack: Stack, params: RouteParams['ZAKAT_CALCULATOR_VERDICT']) =>
    push(stack, 'ZAKAT_CALCULATOR_VERDICT', params),
  goToZakatPay: (stack: Stack, params: RouteParams['ZAKAT_PAY']) => push(stack, 'ZAKAT_PAY', params),

  goToSocialLogin: (stack: Stack, params: RouteParams['SOCIAL_LOGIN']) => push(stack, 'SOCIAL_LOGIN', params),
  // Starts a new stack with the screener at the bottom. Token details and requests are pushed, so
  // they can return to it.
  goToHalalScreener: (stack: Stack, params?: RouteParams['HALAL_SCREENER']) => reset(stack, 'HALAL_SCREENER', params),
  goToHalalTokenDetails: (stack: Stack, params: RouteParams['HALAL_TOKEN_DETAILS']) =>
    push(stack, 'HALAL_TOKEN_DETAILS', params),
  goToFlightTimesInput: (stack: Stack) => push(stack, 'FLIGHT_TIMES_INPUT'),
  goToFlightTimesHistory: (stack: Stack) => push(stack, 'FLIGHT_TIMES_HISTORY'),
  goToFlightTimesPrayers: (stack: Stack) => push(stack, 'FLIGHT_TIMES_PRAYERS'),
  goToFlightTimesSettings: (stack: Stack) => push(stack, 'FLIGHT_TIMES_SETTINGS'),
  goToFlightTimesSplash: (stack: Stack) => push(stack, 'FLIGHT_TIMES_SPLASH'),
  goToImportAddressType: (stack: Stack, params: RouteParams['IMPORT_ADDRESS_TYPE']) =>
    navigate(stack, 'IMPORT_ADDRESS_TYPE', params),
  goToLanguageList: (stack: Stack) => push(stack, 'LANGUAGE_LIST'),
  goToCurrencyList: (stack: Stack) => push(stack, 'CURRENCY_LIST'),
  // Stays in the stack until the history is opened with `isFromReq` set, which removes it if it is
  // in front.
  goToHalalRescreeningRequest: (stack: Stack, params: RouteParams['HALAL_RESCREENING_REQUEST']) =>
    push(stack, 'HALAL_RESCREENING_REQUEST', params),
  /** After a request, the history replaces its screen: going back must not offer to pay again. */
  goToHalalRescreeningHistory: (stack: Stack, isFromReq = false) =>
    (isFromReq ? replace : push)(stack, 'HALAL_RESCREENING_HISTORY', { isFromReq }),

  // Resets the stack, while the other portfolio screens are added above it. Calling this from deep
  // inside a portfolio therefore closes all of them at once.
  goToPortfolioDashboard: (stack: Stack, params?: RouteParams['PUREVIA_PORTFOLIO_DASHBOARD']) =>
    reset(stack, 'PUREVIA_PORTFOLIO_DASHBOARD', params),
  goToCreatePortfolio: (stack: Stack, params?: RouteParams['PUREVIA_CREATE_PORTFOLIO']) =>
    push(stack, 'PUREVIA_CREATE_PORTFOLIO', params),
  goToPortfolioAssetSelect: (stack: Stack, params: RouteParams['PUREVIA_PORTFOLIO_ASSET_SELECT']) =>
    push(stack, 'PUREVIA_PORTFOLIO_ASSET_SELECT', params),
  // Parameters are required here, in contrast to creating a portfolio, where they can be left out.
  goToAddPortfolioTransaction: (stack: Stack, params: RouteParams['PUREVIA_PORTFOLIO_ADD_TRANSACTION']) =>
    push(stack, 'PUREVIA_PORTFOLIO_ADD_TRANSACTION', params),
  goToPortfolioListing: (stack: Stack, params: RouteParams['PUREVIA_PORTFOLIO_LISTING']) =>
    push(stack, 'PUREVIA_PORTFOLIO_LISTING', params),
  /** A scanned address returns to the form that requested it. A second form on top would offer to import it again. */
  goToPortfolioImportWallet: (stack: Stack, params?: RouteParams['PUREVIA_PORTFOLIO_IMPORT_WALLET']) =>
    (params?.scannedAddress ? navigate : push)(stack, 'PUREVIA_PORTFOLIO_IMPORT_WALLET', params),
  goToPortfolioWallets: (stack: Stack, params: RouteParams['PUREVIA_PORTFOLIO_ALL_WALLETS']) =>
    push(stack, 'PUREVIA_PORTFOLIO_ALL_WALLETS', params),
  goToAllPortfolioAssets: (stack: Stack, params?: RouteParams['PUREVIA_ALL_PORTFOLIO_ASSETS']) =>
    push(stack, 'PUREVIA_ALL_PORTFOLIO_ASSETS', params),
  goToPortfolioTransactions: (stack: Stack, params: RouteParams['PUREVIA_PORTFOLIO_TRANSACTIONS']) =>
    push(stack, 'PUREVIA_PORTFOLIO_TRANSACTIONS', params),

  // The bottom of the referral screens. Its users, withdrawal, history and leaderboard are pushed
  // and lead back to it.
  goToReferral: (stack: Stack) => reset(stack, 'REFERRAL_DASHBOARD'),
  goToReferralUsers: (stack: Stack) => push(stack, 'REFERRED_USERS_LIST'),
  goToReferralWithdrawal: (stack: Stack) => push(stack, 'REFERRAL_WITHDRAW'),
  goToReferralHistory: (stack: Stack) => push(stack, 'REFERRAL_EARNING_HISTORY'),
  goToReferralLeaderboard: (stack: Stack) => push(stack, 'REFERRAL_LEADERBOARD'),
  goToProvidersList: (stack: Stack, params?: RouteParams['PROVIDERS_LIST']) => push(stack, 'PROVIDERS_LIST', params),
  goToAmbassadorEligibility: (stack: Stack) => push(stack, 'AMBASSADOR_ELIGIBILITY'),
  goToAmbassadorForm: (stack: Stack) => push(stack, 'AMBASSADOR_FORM'),
  // Pushed like the steps before it, so the screen that was in front, such as the form, is still
  // there when the user goes back.
  goToAmbassadorSuccess: (stack: Stack) => push(stack, 'AMBASSADOR_SUCCESS'),
  goToAmbassadorCountrySelect: (stack: Stack, params: RouteParams['AMBASSADOR_COUNTRY_SELECT']) =>
    push(stack, 'AMBASSADOR_COUNTRY_SELECT', params),
};
