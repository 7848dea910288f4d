/*
 * Holds the app's shared fixed values: storage keys, markers of who opened a screen, display
 * names, currencies and form defaults. Importing it also runs code: the layout direction and the
 * two encryption keys in `AsyncStorageKey` are read once and then stay fixed until the next start.
 * `WC_METADATA` works the other way, through getters that ask `settings()` at each access.
 * `settings()` must therefore already work when this module is first imported.
 */
import { readRTL } from '#/platform/direction';
import type { AmbassadorFormData } from './records/referral';
import { settings } from './settings/settings';

/** Whether the layout runs from right to left. A new language changes it at the next start. */
export const isRTL = rightToLeft();

/**
 * A function declaration is hoisted, which lets `isRTL` call it further up. As a `const` arrow
 * function it would throw there, since the constant would not be initialised yet.
 */
function rightToLeft(): boolean {
  // This runs during the import, so an error that escaped would stop every module that imports a
  // constant from here.
  try {
    return readRTL();
  } catch {
    // Left to right is the fallback if the platform can't tell.
    return false;
  }
}

/** Keys of the phone's storage. */
export const AsyncStorageKey = {
  currentScreen: 'currentScreen',
  ThemeSelected: 'ThemeSelected',
  GuardarianCoins: 'GuardarianCoins',
  ChangeNowCoins: 'ChangeNowCoins',
  userRegisterData: 'userRegisterData',
  currentWalletId: 'currentWalletId',
  allWallets: 'allWallets',
  userWallet: 'userWallet',
  alWallets: 'alWallets',
  passCodeDetail: 'passCodeDetail',
  passcodeKind: 'passcodeKind',
  isBioMetricEnable: 'isBioMetricEnable',
  legalAccept: 'legalAccept',
  pvCoinsetData: 'pvCoinsetData',
  pvTokensData: 'pvTokensData',
  pvCoinsetBacktest: 'pvCoinsetBacktest',
  pvPortfolioData: 'pvPortfolioData',
  pvApiData: 'pvApiData',
  allChainSupported: 'allChainSupported',
  appSetting: 'appSetting',
  appServerSetting: 'appServerSetting',
  appLocalSetting: 'appLocalSetting',
  guidesRead: 'guidesRead',
  isStagingKey: 'isStagingKey',
  isDeveloper: 'isDeveloper',
  wasStagingKey: 'wasStagingKey',
  languageSelected: 'languageSelected',
  curSelected: 'curSelected',
  curRates: 'curRates',
  contactsData: 'contactsData',
  contactImages: 'contactImages',
  appsFav: 'appsFav',
  selectedCountry: 'selectedCountry',
  userCountryISO: 'userCountryISO',
  zemraCountries: 'zemraCountries',
  selectedCategoriesKey: 'selectedCategoriesKey',
  tokenFilters: 'tokenFilters',
  notificationChecked: 'notificationChecked',
  allVaults: 'allVaults',
  allFlightSettings: 'allFlightSettings',
  allFlightsData: 'allFlightsData',
  selectedFlightTrip: 'selectedFlightTrip',
  allWalletsData: 'allWalletsData',
  showBalance: 'showBalance',
  newestHistory: 'newestHistory',
  firstCoins: 'firstCoins',
  keptTxs: 'keptTxs',
  deepLinkRequest: 'deepLinkRequest',
  lastDeepLinkRequest: 'lastDeepLinkRequest',
  isOnline: 'isOnline',
  referralCode: 'referralCode',
  // These two are no storage keys: they encrypt the copies in the credential store (Keychain, Keystore).
  BioMetricKey: settings().BIOMETRIC_KEY,
  SocialMediaKey: settings().SOCIAL_MEDIA_KEY,
} as const;

/**
 * Names that may be used for storage. The two encryption keys are excluded, so passing one as a
 * storage key fails to compile. A further entry that is no storage key must be added to this
 * exclusion too, as `keyof` picks up new entries by itself. For the names that remain, name and
 * stored string are equal; changing a string leaves data under the old one unread.
 */
export type StorageKey = Exclude<keyof typeof AsyncStorageKey, 'BioMetricKey' | 'SocialMediaKey'>;

/** Values of `isFrom`, which tells a screen who opened it. Screens use their route names instead. */
export const tokenListOpenFrom = {
  fromSendToTokenSelect: 'fromSendToTokenSelect',
  fromReceiveToTokenSelect: 'fromReceiveToTokenSelect',
  fromSwapTokenFrom: 'fromSwapTokenFrom',
  fromSwapTokenTo: 'fromSwapTokenTo',
  fromKestroOrder: 'fromKestroOrder',
  fromKestroOrderAmount: 'fromKestroOrderAmount',
  fromKestroOrderEsim: 'fromKestroPackageOrder',
  fromHalalReScreening: 'fromHalalReScreening',
  fromZakat: 'fromZakat',
} as const;
/**
 * `as const` keeps the literal type, so a comparison with a misspelled value fails to compile.
 */
export const transactionHistoryOpenFrom = { fromNotification: 'fromNotification' } as const;
/**
 * The two `socialMedia` values tell switching off from switching on, so the opened screen needs no
 * second parameter for it.
 */
export const securityOpenFrom = {
  fromUpdateSetup: 'fromUpdateSetup',
  socialMediaOff: 'socialMediaOff',
  socialMediaOn: 'socialMediaOn',
} as const;
export const passcodeOpenFrom = {
  fromSettingToAppLock: 'fromSettingToAppLock',
  fromWalletSettingsToBackUpWallet: 'fromWalletSettingsToBackUpWallet',
} as const;

export const FLIGHT_TIMES_NAME = 'Aerivo';
export const PureviaAppName = 'Purevia';
export const CoinMarketAppName = 'CoinMarket';
export const ESIM_STORE = 'Zemra eSIM';
export const ZEMRA_RAMP_NAME = 'Zemra Ramp';

/**
 * Comparisons with these statuses are case-sensitive: 'Approved' would match none of them.
 */
export const STATUS_APPROVED = 'APPROVED';
export const STATUS_REJECTED = 'REJECTED';
export const STATUS_PENDING = 'PENDING';
export const STATUS_DEBATABLE = 'DEBATABLE';
export const HALAL_LABEL = 'Halal';

/**
 * The same id that `getChainId()` returns without arguments.
 */
export const vexaChainId = 56;

/** This contract refuses to change an allowance that isn't 0. */
export const USDT_ETH_ADDRESS = '0xdac17f958d2ee523a2206206994597c13d831ec7';

/** The portfolio service's names of EVM chains, by the names used elsewhere. */
export const EVM_CHAIN_NAME_MAP: Readonly<Record<string, string>> = {
  ETH: 'ETHEREUM',
  ETHEREUM: 'ETHEREUM',
  BNB: 'BSC',
  BSC: 'BSC',
  POLYGON: 'POLYGON',
  ARBITRUM: 'ARBITRUM',
  OPTIMISM: 'OPTIMISM',
  AVAX: 'AVALANCHE',
  AVALANCHE: 'AVALANCHE',
  FTM: 'FANTOM',
  FANTOM: 'FANTOM',
  CRONOS: 'CRONOS',
  BASE: 'BASE',
};

/**
 * How a display currency is shown. The ISO code isn't part of it: it is the key in
 * `currenciesData`, so code that passes a `Currency` on must pass the code along if it is needed
 * later. A lookup with an unlisted code gives undefined at runtime.
 */
export interface Currency {
  /**
   * Not always a single character: 'zł' and 'Rp' have two, so a layout must not reserve room for
   * just one.
   */
  symbol: string;
  name: string;
  /** A country code for the flag service, or the app's own picture "bitcoin" or "gold". */
  icon: string;
}

/** The display currencies, by ISO code. */
export const currenciesData: Readonly<Record<string, Currency>> = {
  BTC: { symbol: '₿', name: 'Bitcoin', icon: 'bitcoin' },
  AUD: { symbol: 'A$', name: 'Australian dollar', icon: 'au' },
  BRL: { symbol: 'R$', name: 'Brazilian Real', icon: 'br' },
  EUR: { symbol: '€', name: 'Euro', icon: 'eu' },
  GBP: { symbol: '£', name: 'Great British Pound', icon: 'gb' },
  IDR: { symbol: 'Rp', name: 'Indonesian Rupiah', icon: 'id' },
  KRW: { symbol: '₩', name: 'South Korean Won', icon: 'kr' },
  NGN: { symbol: '₦', name: 'Nigerian naira', icon: 'ng' },
  PLN: { symbol: 'zł', name: 'Polish zloty', icon: 'pl' },
  RUB: { symbol: '₽', name: 'Russian Ruble', icon: 'ru' },
  TRY: { symbol: '₺', name: 'Turkish lira', icon: 'tr' },
  UAH: { symbol: '₴', name: 'Ukraine hryvnia', icon: 'ua' },
  USD: { symbol: '$', name: 'United States dollar', icon: 'us' },
  ZAR: { symbol: 'R', name: 'Zuid-Afrikaanse Rand', icon: 'za' },
  XAU: { symbol: 'ᴬᵘ', name: 'Gold Ounce', icon: 'gold' },
};

/** The app's metadata for dApps. */
export const WC_METADATA = {
  name: 'Zemra Wallet',
  description: 'Zemra Wallet',
  // A getter, so that the address follows the current settings. Spreading or copying the object
  // reads it once and freezes the result.
  get url() {
    return settings().MAKER_SITE;
  },
  // Each access builds a new array, so two reads are never equal by reference.
  get icons() {
    return [settings().WC_ICON_URL];
  },
  // `native` opens the app through its own scheme, `universal` through a web address built on the
  // same site as `url`.
  get redirect() {
    return { native: 'zemrawallet://wc', universal: `${settings().MAKER_SITE}/wc` };
  },
};

export const ASSETS_TAB = 'assets';
export const WALLETS_TAB = 'wallets';
export const WALLET_PORTFOLIO_TYPE = 'wallet';
/**
 * Not exported: other modules meet this value through `portfolioImportOptions`.
 */
const MANUAL_PORTFOLIO_TYPE = 'manual';
export const IMPORTED_PORTFOLIO_TYPE = 'imported';
export const CUSTOM_PORTFOLIO_TYPE = 'custom';
export const TAB_ENTER_ADDRESS = 'ENTER_ADDRESS';
export const TAB_CONNECT_WALLET = 'CONNECT_WALLET';
export const TOKEN_DETAILS_TAB_ANALYTICS = 'analytics';
export const TOKEN_DETAILS_TAB_TRANSACTIONS = 'transactions';
/**
 * `value` carries the portfolio type, so the chosen option can be compared with the constants
 * above. The labels are plain English texts.
 */
export const portfolioImportOptions = [
  { label: 'Import From Wallet', value: WALLET_PORTFOLIO_TYPE, description: 'Automatic' },
  { label: 'Custom Portfolio', value: MANUAL_PORTFOLIO_TYPE, description: 'Manual' },
] as const;

/**
 * The inner `as const` keeps each value a literal type through `map`; without it, `value` would
 * widen to string. Label and value are the same text, as in `{ label: '24h', value: '24h' }`.
 */
export const graphIntervalOptions = (['24h', '7d', '1m', '1y'] as const).map((value) => ({ label: value, value }));
/** Chart ranges, each with the field of a coin that has its prices. The first is the default. */
export const graphIntervalApiOptions = [
  { label: '1D', value: 'historical_prices_24h' },
  { label: '7D', value: 'historical_prices_7d' },
  { label: '1M', value: 'historical_prices_1m' },
  { label: '1Y', value: 'historical_prices_1y' },
] as const;

export const ambassadorStepTypes = { PERSONAL: 'personal', AUDIENCE: 'audience' } as const;
/**
 * Taken from `ambassadorStepTypes`, so that the default can't drift from the list of steps.
 */
export const ambassadorCountrySelectDefaults = { STEP_TYPE: ambassadorStepTypes.PERSONAL } as const;
/**
 * The form before any input. The two `has…` fields start as null instead of false, which keeps
 * "not answered" apart from "no". This is one shared object, and a spread copies just its top
 * level: the lists and `socialMediaLinks` stay shared, so replace them instead of changing them in
 * place, or the next form starts with old input.
 */
export const ambassadorFormDefaultData: AmbassadorFormData = {
  fullName: '',
  email: '',
  countryId: null,
  walletAddress: '',
  motivation: '',
  hasBeenAmbassador: null,
  previousStrategy: '',
  hasCommunityExperience: null,
  communityExperience: '',
  totalAudience: '',
  engagementRate: '',
  topCountriesIds: [],
  socialMediaLinks: {},
  otherPlatforms: '',
  weeklyHours: '',
  interestedActivities: [],
  otherActivities: '',
  personalValues: '',
  recognitionPreferences: [],
  otherRecognition: '',
  acceptedDeclarations: [],
};
