import type { LangCode } from '#/i18n/languages';
import type { StorageKey } from '../constants';
import type { PVApiData, PVBacktests, PVCoinsets, PVPortfolioData, Timed } from '../records/automation';
import type { PrayerSettings, Trip } from '../records/islamic';
import type { CryptoInsightCoin } from '../records/screener';
import type { KestroCategory } from '../records/store';
import type { RampCoins } from '../records/swap';
import type { AllVaults } from '../records/vaults';
import type { RouteKey } from '../routes';
import type {
  AllUserTokens,
  ContactList,
  GeoCountry,
  HistoryItem,
  IsOnlineObj,
  KeptTx,
  LocalSettings,
  RegDeviceDetail,
  ServerSettings,
  SupportedChain,
  TokenFilters,
  ZemraWalletObj,
} from '../types';

/** Types of the stored JSON values, by key. Entries that are encrypted or plain text have a name in hex instead. */
export interface StoredValues {
  allWallets: readonly ZemraWalletObj[];
  /** From earlier versions. */
  alWallets: readonly ZemraWalletObj[];
  currentWalletId: number | null;
  userRegisterData: { prod?: RegDeviceDetail; staging?: RegDeviceDetail };
  referralCode: string;
  /** How the user unlocks the app: with a passcode, or with a social login. */
  passcodeKind: 'digits' | 'social';

  isStagingKey: boolean;
  /** The environment that the wallets' data was last loaded from. */
  wasStagingKey: boolean;
  isDeveloper: boolean;
  appLocalSetting: LocalSettings;
  appServerSetting: ServerSettings;
  /** Both settings in one, from earlier versions. */
  appSetting: { server?: ServerSettings; local?: LocalSettings };
  languageSelected: LangCode;
  /** Index of the colour theme. */
  ThemeSelected: number;
  curSelected: string;
  /** Display currency per USD, by currency code. */
  curRates: Readonly<Record<string, number>>;
  isOnline: IsOnlineObj;
  currentScreen: RouteKey;
  guidesRead: Readonly<Record<string, boolean>>;
  notificationChecked: boolean;
  deepLinkRequest: { link: string };
  lastDeepLinkRequest: { lastProcessedUrl: string };
  appsFav: Readonly<Record<string, true>>;

  allChainSupported: { time: number; data: readonly SupportedChain[]; staging: boolean };
  allWalletsData: AllUserTokens;
  showBalance: boolean;
  /** The newest payments of the wallet whose history was loaded last. */
  newestHistory: { owner: string; records: readonly HistoryItem[] };
  /** The screened coins that the dashboard shows. */
  firstCoins: readonly CryptoInsightCoin[];
  /** Signed transactions that something still depends on. */
  keptTxs: readonly KeptTx[];
  tokenFilters: TokenFilters;
  contactsData: ContactList;
  contactImages: Readonly<Record<string, string>>;
  GuardarianCoins: RampCoins;
  ChangeNowCoins: RampCoins;

  selectedCountry: GeoCountry;
  userCountryISO: { data: string; time: number };
  zemraCountries: { time: number; data: readonly GeoCountry[]; isStaging: boolean };
  selectedCategoriesKey: readonly KestroCategory[];
  allVaults: { allVaults: AllVaults; vaultsCount: number; time?: number };
  allFlightSettings: PrayerSettings;
  allFlightsData: readonly Trip[];
  selectedFlightTrip: number;
  pvCoinsetData: Timed<PVCoinsets>;
  pvTokensData: Timed<Readonly<Record<string, CryptoInsightCoin>>>;
  pvCoinsetBacktest: Timed<PVBacktests>;
  pvPortfolioData: PVPortfolioData;
  pvApiData: PVApiData;
}

export type StoredKey = StorageKey & keyof StoredValues;
