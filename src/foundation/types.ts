/**
 * The records that several features share: what the backend sends, what the phone stores, what the state store holds.
 * Outside data is checked where it arrives; from there on these fields are trusted.
 *
 * Order: chains and tokens, wallets, lock, settings, contacts and countries, sending, history, swap and on-ramp, then
 * the mini-apps: screener, portfolios, islamic tools, store, staking, vaults, pools, automation, referral.
 */
import type { ImageSourcePropType } from 'react-native';
import type {
  AddressTypes,
  ChainType,
  NFTsType,
  ReferralWalletType,
  SwapOption,
  TransactionAction,
  TransactionTag,
} from './enums';

/** A text in the form that `crypto/cipher.ts` writes: a passcode opens it. */
export type EncryptedValue = string;

/** One of the app's own pictures, or the address of another. */
export type Picture = ImageSourcePropType | string;

/** [time in ms, price in USD] */
export type PricePoint = readonly [number, number];

/** An address for each chain family; a family without one is left out. */
export interface FamilyAddresses {
  evm?: string;
  btc?: string;
  svm?: string;
}

// Chains and tokens

export interface ChainProvider {
  /** The node's address: enciphered as the backend serves it, plain after `decryptProviders`. */
  provider: string;
  /** Lower is tried first. */
  priority: number;
}

export interface SupportedChain {
  /** Missing, like `providers`, in the built-in list that serves until the backend's has come. */
  chainId?: number;
  /** The chain's coin type, equal to `blockChain` of its tokens. */
  chainValueForMob: number;
  name: string;
  icon: string;
  isEvmChain: boolean;
  nativeTokenSymbol: string;
  providers?: readonly ChainProvider[];
}

export interface UserToken {
  id: number;
  symbol: string;
  name: string;
  /** Contract or mint. Native EVM coins carry a placeholder. */
  address: string;
  /** Coin type of the token's chain. */
  blockChain: number;
  decimals: number;
  /** Balance in coin units, decimal text; missing on catalogue tokens. */
  bal?: string;
  /** USD */
  price?: number;
  logoURI?: string;
  isNativeToken?: boolean;
  /** A token of gold, silver or another real-world asset. */
  isCommodityToken?: boolean;
  isEnabled?: boolean;
  /** "CUSTOM": the user added it by its address. */
  tokenType?: 'SYSTEM' | 'CUSTOM';
  changeNowSupported?: boolean;
  enabledForScreening?: boolean;
  isEnabledForKovaStore?: boolean;
  /** Percent off the screening fee when paid in this token. */
  screeningDiscount?: number;
  isMoonPayEnabled?: boolean;
  /** The last 24 hours, oldest first. */
  historicalPrices24h?: readonly PricePoint[];
  graph?: readonly number[];
  /** Chosen in the pools' screens, which sending and receiving then lead back to. */
  isFromFendox?: boolean;
}

/** Tokens by upper-case symbol followed by the coin type, such as SOL501. */
export type UserTokenObj = Readonly<Record<string, UserToken>>;

export interface WalletTokens {
  /** When the token list was last set, in ms. */
  time?: number;
  userTokenListActive?: readonly UserToken[];
  userCommodityListActive?: readonly UserToken[];
}

/** Each wallet's enabled tokens, by wallet id. */
export type ActiveTokensData = Readonly<Record<string, WalletTokens>>;

/** The backend's answer for the balances of several wallets. */
export interface AllUserTokens {
  /** Absent where that of one of them isn't known. */
  allWalletsWorthInUsd?: number;
  userWalletsTokens: readonly {
    walletAddresses: { masterPubKey: string };
    totalWorthInUsd: number;
    userEnabledTokens: readonly UserToken[];
    userEnabledRWAs: readonly UserToken[];
  }[];
}

export interface TokenFilters {
  enabled?: boolean;
  small?: boolean;
}

export interface NftItem {
  name?: string;
  tokenAddress: string;
  tokenId: string;
  tokenType: NFTsType | (string & {});
  quantity?: number | string;
  tokenMetadata: {
    imageUrl?: string;
    description?: string;
    attributes?: readonly { trait_type: string; value: string | number }[];
    tokenName?: string;
    blockChain: number;
    tokenId: string;
  };
}

// Wallets

export type BtcAddressType = 'p2wpkh' | 'p2tr' | 'p2pkh' | 'p2sh';

/** The derivation chosen for each chain family; an absent one is the default. */
export interface AddressDerivationsObj {
  /** Account index. */
  evm?: number;
  btc?: BtcAddressType;
  /** Derivation path. */
  svm?: string;
}

export interface DerivationPath {
  path: number | string;
  address: string;
  /** Native coin units, decimal text. */
  balance: string;
  default: boolean;
}

export interface WalletDetail {
  /** The wallet's identity towards the backend and within the vault. */
  masterPubKey: string;
  /** The backend's id; absent until the wallet is registered. */
  id?: number;
  /** Set on single-key wallets only. Old records may hold `true`, which means "EVM". */
  isPrivateKey?: AddressTypes | true;
  /** Plain only before the first passcode exists; empty for a single-key wallet. */
  phrase: EncryptedValue;
  /** Plain only before the first passcode exists; empty for a phrase wallet. */
  privateKey: EncryptedValue;
  addressEVM: string;
  addressBTC: string;
  addressSolana: string;
  /** The user is known to hold the phrase or key. */
  seedPhraseSecure: boolean;
  name: string;
  theme: number;
  color: string | null;
  isSmartWallet?: boolean;
  addressDerivations?: AddressDerivationsObj;
  /** Both Bitcoin addresses, for the switch of environment. */
  devOnlyAddresses?: { btcMainnet: string; btcTestnet: string };
  /** USD, as the backend last reported it. */
  totalBalance?: number;
  /** Login of the governance API. */
  vexaToken?: EncryptedValue;
  /** When `vexaToken` was obtained, in ms, as text. */
  vexaTokenExpiration?: string;
}

/** One element of the stored wallet list. */
export interface ZemraWalletObj {
  walletDetail: WalletDetail;
}

/** What a new wallet is made from; with neither phrase nor key, a phrase is drawn. */
export interface WalletSpecs {
  seedPhrase?: string;
  /** Wins over `seedPhrase`. An EVM key unless one of the two flags is set. */
  privateKey?: string;
  isPrivateKeyBTC?: boolean;
  isPrivateKeySolana?: boolean;
  isSmartWallet?: boolean;
  theme?: number;
  secured?: boolean;
  name?: string;
  addressDerivations?: AddressDerivationsObj;
  referralCode?: string;
}

export interface DerivationPathNavParam {
  /** The ticket of the specs: they hold a phrase, which is handed over in memory. */
  walletSpecs: string;
}

/** A wallet as the backend is told of it. */
export interface AddressesObj extends FamilyAddresses {
  masterPubKey: string;
}

export interface AddressEntry {
  walletAddress: string;
  chainType: ChainType;
}

/** The backend's registration of this device. */
export interface RegDeviceDetail {
  /** The API's auth token: 12 characters. */
  callSecret: string;
  userAccountId: {
    accountId: string | number;
    countryId?: Partial<GeoCountry>;
    referralCode?: string;
    referralType?: ReferralWalletType;
  };
  fcmToken?: string;
  pushNotification?: boolean;
}

export interface PhraseWordItem {
  isSelected: boolean;
  word: string;
  itemIndex: number;
}

// Lock

export interface PassCodeDetail {
  /** Plain in the state store, hex of it at rest. */
  password: string;
  isActive?: boolean;
  duration?: number;
}

/** The send screen's state on its way through the passcode screen and back. */
export interface PasscodeNavData {
  walletAddress: string;
  feeLevel: FeeLevels;
  amountToSend: string;
  isMax: boolean;
  secured: true;
}

// Settings

export interface LocalSettings {
  /** Set once the stored settings have been read; until then changes are refused. */
  initiated?: boolean;
  /** Empty or absent: error reports are off. */
  analyticsDeviceId?: string;
  /** "Require For Transactions" */
  txAuthRequired?: boolean;
  tutorialDismissed?: Readonly<Record<string, true>>;
  referredByCode?: string;
  referrer_url?: string;
  pureviaPortfolioBanner?: boolean;
  referralUnifiedNoted?: boolean;
}

export interface ZakatOrganisation {
  name: string;
  description: string;
  logoUrl: string;
  link: string;
  walletAddresses: FamilyAddresses;
}

/** The settings that the backend publishes. Beside these members it holds the HTML of info pages, by page name. */
export interface ServerSettings {
  /** The published app version, for every platform. */
  androidVersion?: string;
  androidStoreUrl?: string;
  iosStoreUrl?: string;
  /** A mini-app that is off is under maintenance. */
  appsStatus?: { kestro?: boolean; fendox?: boolean; vexa?: boolean; ombrelo?: boolean };
  /** Fees in USD. */
  solConfig?: { platformFee: number; gasRelayerFee: number; feePayer: string; feeReceiver: string };
  zakatCalc?: { zakatOrgs: readonly ZakatOrganisation[]; feeReceiverWallets: FamilyAddresses };
  screeningConfig?: { walletAddresses: readonly AddressEntry[] };
  parvantaConfig?: { ipv4: string; ipv6: string; apiPass: string };
  [page: string]: unknown;
}

export interface CurData {
  iso: string;
  sign: string;
  /** Display currency per USD; 0 until loaded. */
  rate: number;
}

export interface IsOnlineObj {
  isOnline?: boolean;
  time: number;
}

// Contacts and countries

/** The short names are the stored form and that of the backup code. */
export interface ContactEntry {
  /** Creation time in ms. */
  id: number;
  /** Name */
  n: string;
  /** Address */
  a: string;
  /** Coin type; absent on entries taken from the backend. */
  c?: number;
  /** "male", "female" or a picture's "file://" address. */
  i?: string;
  /** Organisation */
  o?: string;
  /** E-mail */
  e?: string;
  /** Phone */
  p?: string;
  /** Note */
  t?: string;
}

/** The address book, by entry id. */
export type ContactList = Readonly<Record<string, ContactEntry>>;

export interface GeoCountry {
  id: number;
  name: string;
  isoCode2: string;
  phoneCode: string;
  /** ISO 4217 code. */
  currencySymbol: string;
}

// Sending

export type FeeLevels = 'low' | 'medium' | 'high';

export interface FeeOptionsObj {
  /** Fee token units, decimal text. */
  amount: string;
  /** Display currency, decimal text. */
  value: string;
  amountTxt: string;
  valueTxt: string;
}

export type FeeOptions = Record<FeeLevels, FeeOptionsObj>;

export type TxType =
  | 'TRANSFER'
  | 'SWAP'
  | 'MINI APP'
  | 'HALAL SCREENER'
  | 'ZAKAT'
  | 'KOVA STORE'
  | 'FENDOX'
  | 'PARVANTA';

/** What a transfer is for, as its history record carries it. */
export interface TxSpecs {
  type: TxType;
  protocol?: string;
  swapId?: string;
  letsExcSwapId?: string;
  /** The web page that asked for the payment. */
  serviceId?: string;
}

export interface CoinAmount {
  address: string;
  /** Coin units, decimal text. */
  amount: string;
}

export interface ConfirmSendParams {
  coinAmounts: readonly CoinAmount[];
  /** Send the whole balance; for one recipient only. */
  isMax?: boolean;
  /** A plain transfer when absent. */
  txSpecs?: TxSpecs;
  /** What it pays for, when a server must hear of that: see `send/paidOrders.ts`. */
  order?: PaidOrder;
}

/**
 * What came of a payment. "refused": nothing was sent, or the chain undid it, and the user has been told why. "sent": it is
 * on its way and will arrive, or the user hears that it can't; never offer to pay again. "confirmed": it stands in a block.
 */
export type ConfirmSendRes =
  | {
      status: 'refused';
      txHash?: undefined;
      chainId?: undefined;
      amountSent?: undefined;
      /** Why: the network asks more by now than was to be paid at most. In its smallest units, for the user to confirm anew. */
      newFees?: Record<FeeLevels, string>;
    }
  | {
      status: 'sent' | 'confirmed';
      txHash: string;
      chainId: number;
      /** What left for the recipients, in coin units. */
      amountSent: string;
    };

export interface SVMFees {
  /** Units of `token`, decimal text. */
  fees: string;
  token: UserToken;
}

// History

/** The record of one transfer, as it is posted to the backend. */
export interface TxRecord extends TxSpecs {
  tokenId: number;
  walletAddress: string;
  txHash: string;
  fromAddr: string;
  toAddr: string;
  amount: string;
  insertionSecret: string;
  /** Smallest units of the fee token. */
  gasFee?: string;
  gasFeeTokenId?: number;
}

export interface HistoryItem {
  id: number;
  txHash: string;
  fromAddr: string;
  toAddr: string;
  /** Coin units. */
  amount: string | number;
  symbol: string;
  tokenAddress: string;
  tokenIcon?: string;
  blockChain: number;
  /** Others can come. Only "FAILED" is a failure. */
  status: 'CONFIRMED' | 'PENDING' | 'FAILED' | (string & {});
  /** A `TxType`; "SENT" on the record made on the phone, "KOVA_STORE" and "HALAL_SCREENER" on old ones. */
  type: string;
  /** ISO 8601 */
  createdAt: string;
  blockNum: number;
  isCommodityToken?: boolean;
  timestamp?: string;
  /** Written right after the amount. */
  unit?: string;
  /** Smallest units of the fee token. */
  gasFee?: string;
  gasFeeTokenId?: { id: number; decimals: number };
  protocol?: string;
  swapId?: string;
  letsExcSwapId?: string;
}

/** An order that is paid on a chain, and that a server must hear of then: see `send/paidOrders.ts`. */
export interface PaidOrder {
  /** Whose order it is: names the feature's line in `shell/orderReports.ts`. */
  kind: string;
  /** One order, for good: the next one gets another key. */
  key: string;
  /** What the report needs, as text. Nothing secret. */
  data: string;
  /** The server has it. */
  isReported?: boolean;
}

/** One payment of a transaction, as the history shows it and the backend hears of it. */
export interface PaymentNote {
  tokenId: number;
  /** Whose payment it is. */
  walletAddress: string;
  specs: TxSpecs;
  /** The transaction itself tells the rest. */
  row: Omit<HistoryItem, 'txHash' | 'status'>;
  /** In what the network's fee was paid; the chain's own coin when absent. */
  gasFeeTokenId?: number;
  /** The backend has its record. */
  isRecorded?: boolean;
}

/** What a transaction is for. It is kept with it, so that whatever depends on it goes on after a restart. */
export interface TxPurpose {
  /** Without them the history says nothing of the transaction. */
  payments?: readonly PaymentNote[];
  order?: PaidOrder;
  /** Names the dApp's request that it answers, until the dApp has heard. */
  request?: string;
}

/** A signed transaction, from before its broadcast until nothing can undo it and nothing depends on it any more. */
export interface KeptTx {
  /** What its chain calls it; of a relayed one, its sender's signature. */
  id: string;
  /** What its chain calls it once the relayer has sent it. */
  relayedAs?: string;
  /** Its fee is paid by the platform's relayer. */
  isRelayed?: boolean;
  /** Its node does not try it out first. */
  isUntested?: boolean;
  chainId: number;
  isStaging: boolean;
  /** Who pays. */
  address: string;
  /** Empty once it need not be sent any more. */
  signedForm: string;
  /** In ms. */
  signedAt: number;
  /** What no other transaction may use beside it: a number of its address, or coins. */
  uses: readonly string[];
  /** How far its chain was when it was signed, in blocks; on Solana in slots. */
  since: number;
  /** The last block that can take it, where there is one. */
  last?: number;
  /** A node has answered with its id. */
  isTaken?: boolean;
  /** The block in which another one was first found to have used its number. */
  passedAt?: number;
  /** "open": it can still arrive. "failed": it was refused or undone, or can't arrive any more. */
  state: 'open' | 'confirmed' | 'failed';
  /** It failed within a block: only the fee is gone, and what it uses up is used. */
  isUndone?: boolean;
  /** Nothing can change that any more. */
  isFinal?: boolean;
  /** The user does not know of its failure yet. */
  isUntold?: boolean;
  /** Of the network, in its smallest units, once it is known. */
  fee?: string;
  purpose: TxPurpose;
}

// Swap and on-ramp

export type BuyServices = 'Guardarian' | 'ChangeNow' | 'UniRamp' | 'MoonPay' | 'Transak' | 'Coinbase';

/** What an on-ramp provider trades: each coin's chains, and the currencies it takes. */
export interface RampCoins {
  tickersData: Readonly<Record<string, { name: string; networks: Readonly<Record<string, true>> }>>;
  fiatData: readonly { ticker: string; network?: string }[];
  time?: number;
}

export interface SwapTool {
  name: string;
  logoURI: string;
}

export interface SwapRouteToken {
  symbol: string;
  blockChain: number;
  chainId: number;
  decimals: number;
  logoURI: string;
}

/** Amounts are whole numbers in the token's smallest units, as text. */
export interface SwapRoute {
  routesId: string | number;
  /** "lifi", "change now", "letsexchange" or another carrier. */
  protocol: string;
  fromToken: SwapRouteToken;
  toToken: SwapRouteToken;
  fromAmount: string;
  toAmount?: string;
  toAmountMin: string;
  fromAmountUSD: number | string;
  toAmountUSD: number | string;
  gasCostUSD?: number | string;
  /** Seconds */
  routeExpiryTime?: number;
  /** Seconds */
  executionTime?: number;
  toolDetails?: readonly SwapTool[] | { tools: readonly SwapTool[] };
}

export interface SwapStepToken {
  chainId: number;
  symbol: string;
  decimals: number;
  /** The zero address for a chain's native coin. */
  address: string;
  priceUSD?: number | string;
  logoURI?: string;
}

/** EVM: a whole request. Bitcoin: `to` and the satoshis in `value`. Solana: a base64 transaction in `data`. */
export interface SwapTxRequest {
  to?: string;
  value?: string | number;
  data?: string;
  gasLimit?: string | number;
  gasPrice?: string | number;
}

export interface SwapStepTx {
  fromToken: SwapStepToken;
  toToken: SwapStepToken;
  fromAmount: string;
  toAmount: string;
  txReq: SwapTxRequest;
  approvalRequired?: readonly { amount: string; tokenAddress: string }[];
  protocol: string;
  swapId?: string;
  sender?: string;
  receiver?: string;
  /** Seconds */
  executionTime?: number;
  toolDetails?: { tool: SwapTool };
  /** Added on the phone: too little native coin for the step's gas. */
  lowBalance?: boolean;
  /** How much of it the wallet should have, in coin units. */
  gasNeeded?: string;
}

export type SwapStatus = 'DONE' | 'REFUNDED' | 'PENDING' | 'FAILED';

/** The transaction that carries a step's funds onward. */
export interface SwapSending {
  txHash?: string;
  chainId?: number;
}

export interface SwapStepStatus {
  /** "SENDING": it is being signed, and has no known transaction yet. */
  status: SwapStatus | 'SENDING';
  /** The step's own transaction. */
  txHash?: string;
  /** The chain undid it, so nothing but the fee has left. */
  isReverted?: boolean;
  sending?: SwapSending;
}

/** The routes of one quote, and what they were asked for. */
export interface SwapQuotes {
  /** Best first, never empty. */
  routes: readonly SwapRoute[];
  fromToken: UserToken;
  toToken: UserToken;
  wallet: WalletDetail;
  /** The whole question as one text. */
  question: string;
  /** The wallet can't pay the amount with its fee. */
  isShort: boolean;
  /** In ms. */
  startTime: number;
  expiryTime: number;
}

/** Why a route has no steps. */
export type SwapRefusal = 'pair_inactive' | 'quote_expired' | 'low_native_balance' | 'low_balance';

/** One swap, from the choice of its route to its end. Only `swap/lib/run.ts` says how it changes. */
export interface SwapRun {
  /** Answers name the run that they are for. */
  id: number;
  route: SwapRoute;
  fromToken: UserToken;
  toToken: UserToken;
  /** Who swaps, whichever wallet is current by now. */
  wallet: WalletDetail;
  /** "ready": its steps wait for the user's word. "refused": it has none, and never began. */
  state: 'loading' | 'refused' | 'ready' | 'running' | 'failed' | 'done';
  steps: readonly SwapStepTx[];
  /** The step that runs, or is next; the number of steps once all are done. */
  current: number;
  /** By step. Absent: it has not started. */
  statuses: readonly SwapStepStatus[];
  /** When the user confirmed, in ms. */
  startTime?: number;
  /** The user has seen how it stands since it last stopped. */
  isSeen?: boolean;
}

// Screener

export type ZovozizStatus = 'APPROVED' | 'REJECTED' | 'PENDING' | 'DEBATABLE';

/** The documents select different parts of it. */
export interface CryptoInsightCoin {
  id: number;
  name?: string;
  symbol?: string;
  icon?: string;
  /** USD */
  price?: number | string;
  percent_change_1h?: number;
  percent_change_24h?: number;
  percent_change_7d?: number;
  percent_change_30d?: number;
  percent_change_60d?: number;
  percent_change_90d?: number;
  market_cap?: number;
  volume_24h?: number;
  total_supply?: number;
  max_supply?: number;
  circulating_supply?: number;
  status?: ZovozizStatus;
  category?: string;
  website?: string;
  explorer?: string;
  socials?: Readonly<Record<string, string>>;
  zovoziz_comments?: string;
  historical_prices_24h?: readonly PricePoint[];
  historical_prices_7d?: readonly PricePoint[];
  historical_prices_1m?: readonly PricePoint[];
  historical_prices_1y?: readonly PricePoint[];
  zovozizTokenIds?: readonly number[];
}

export type ScreeningRequestStatus =
  | 'AWAITING PAYMENT CONFIRMATION'
  | 'PENDING PAYMENT'
  | 'INREVIEW'
  | 'REVIEWED'
  | 'PAYMENT FAILED';

/** A coin as requests name it. */
export interface ScreenedCoin {
  id: number;
  name?: string;
  symbol?: string;
  logoUri?: string;
  reviewStatus?: ZovozizStatus;
}

/** What the user asked the reviewers for: at first a quote, which is an order already. */
export interface ScreeningRequest {
  id: number;
  txHash?: string | null;
  walletAddr?: string;
  status?: ScreeningRequestStatus;
  /** The user's reason. */
  remarks?: string | null;
  adminRemarks?: string | null;
  failedReason?: string | null;
  amountInUsd?: number;
  /** What to pay, as decimal text. */
  tokenAmount?: string;
  paymentTokenId?: Pick<UserToken, 'id' | 'name' | 'symbol' | 'blockChain' | 'decimals' | 'logoURI' | 'address'>;
  tokenId?: ScreenedCoin;
  /** Only with a quote. */
  discountInfo?: { discountInUsd?: number; originalAmountInUsd?: number; discountPercentage?: number } | null;
  /** ms; only in the list of requests. */
  createdAt?: number | string;
}

// Portfolios

export type PortfolioType = 'custom' | 'imported';

export interface TokenMetadata {
  id: number;
  name: string;
  symbol: string;
  logoUri?: string;
  /** USD */
  price?: number | string;
  status?: ZovozizStatus;
  percentChange1H?: number;
  percentChange24H?: number;
  percentChange7D?: number;
  percentChange30D?: number;
  percentChange60D?: number;
  percentChange90D?: number;
  marketCap?: number;
  volume24H?: number;
  maxSupply?: number;
  totalSupply?: number;
  circulatingSupply?: number;
}

export interface Portfolio {
  id: number;
  title: string;
  type: PortfolioType;
  description?: string;
  portfolioWorthChangeUSD24H?: number;
  portfolioWorthChangePercentage24H?: number;
  totalHoldingsWorthUSD?: number;
  totalPnlPercentage?: number;
  totalPnlUSD?: number;
  isSyncing?: boolean;
  lastSyncedAt?: number | string;
  portfolioAssets?: readonly { id: number; tokenMetadataId: TokenMetadata }[];
}

export interface PortfolioAsset {
  id: number;
  portfolioId?: number;
  accountId?: { id: number; accountTitle?: string; walletAddress?: string; blockChain?: number | string } | null;
  /** Can be negative. */
  currentHoldings?: number;
  currentHoldingsWorthUSD?: number;
  tokenMetadataId: TokenMetadata;
}

export interface PortfolioTransaction {
  id: number;
  /** USD per coin */
  price?: number;
  /** Decimal text */
  quantity?: string;
  transactionDateTime?: number | string;
  transactionAction: TransactionAction;
  /** "manual": the user entered it. */
  transactionMode?: string;
  feesUSD?: number;
  txHash?: string;
  notes?: string;
  tag?: TransactionTag;
  cost?: number;
  portfolioId?: number;
  tokenMetadataId?: TokenMetadata;
}

/** The totals of one portfolio, or of all. */
export interface PortfolioOverall {
  totalCostBasisUSD?: number;
  totalCurrentWorthUSD?: number;
  totalRealizedProfitUSD?: number;
  totalUnrealizedProfitUSD?: number;
  overallPnlUSD?: number;
  overallPnlPercentage?: number;
  totalAssets?: number;
  assetsWithHoldings?: number;
  totalPortfoliosValueChangeUSD24H?: number;
  totalPortfoliosPercentChange24H?: number;
  approvedAsset?: { worthUSD?: number };
  debatableAsset?: { worthUSD?: number };
  pendingAsset?: { worthUSD?: number };
  rejectedAsset?: { worthUSD?: number };
}

export interface PortfoliosSummary {
  allPortfoliosWorthChangeUSD24H?: number;
  allPortfoliosWorthChangePercentage24H?: number;
  totalHoldingsWorthUSD?: number;
  totalPnlUSD?: number;
  totalPnlPercentage?: number;
}

/** A portfolio's row: its texts are those of the moment of the request. */
export interface PortfolioListEntry {
  id: number;
  name: string;
  value: string;
  change: string;
  coins: readonly string[];
  portfolioData: Portfolio;
}

export interface TotalPortfoliosData {
  total: number;
  allPortfolioData: readonly PortfolioListEntry[];
  overallSummary: PortfoliosSummary;
}

// Islamic tools

export interface FlightEnd {
  /** YYYY-MM-DD at the airport */
  date: string;
  /** HH:mm at the airport */
  time: string;
  airport: string;
}

export interface Flight {
  flightNumber?: string;
  departure: FlightEnd;
  arrival: FlightEnd;
}

/** The flights of a journey, in the order flown. */
export type Trip = readonly Flight[];

export interface PrayerSettings {
  calcMethod: string;
  asrMethod: string;
  polarCircle: string;
}

export interface AirportRecord {
  name: string;
  city?: string;
  country: string;
  code: string;
  latitude: number;
  longitude: number;
  altitude?: number;
}

/** By lower-case search text. */
export type AirportSearchMap = Readonly<Record<string, AirportRecord>>;

export interface ZakatAsset {
  /** A kind of assets, or the name of a coin. */
  type: string;
  /** "CryptoCurrency" on every crypto asset. */
  name?: string;
  value: number;
  /** What the value is counted in, at the rate of that moment. */
  cur: CurData;
  /** Bought for trading. */
  sale: boolean;
  icon?: Picture;
  zakatRate?: number;
}

/** What is typed for an asset, until it is added. */
export interface ZakatAssetInput {
  value: string;
  cur: CurData;
  sale: boolean;
}

export interface ZakatAssetTotal {
  asset: string;
  zakat: number;
}

// Store

export interface KestroCategory {
  id: number;
  name: string;
}

export interface KestroRechargePlan {
  locationCode: string;
  locationName: string;
  fixedRecipient: readonly number[];
  fixedRecipientDescriptions?: Readonly<Record<string, string>>;
}

export interface KestroDenomination {
  /** Anything but "FIXED" is an open range. */
  type: string;
  /** Local currency, smallest first. */
  fixedRecipient?: readonly number[];
  /** By value written with 2 decimals. */
  fixedRecipientDescriptions?: Readonly<Record<string, string>>;
  minRecipient?: number;
  maxRecipient?: number;
  geographicalRechargePlans?: readonly KestroRechargePlan[];
}

/** A gift, gaming or prepaid card, or a mobile operator. */
export interface KestroItem {
  id: number;
  name: string;
  imageUrl?: string;
  countryId?: GeoCountry;
  categoryId?: { id: number };
  /** Operators: "TOPUP", "DATA" or "BUNDLE". */
  category?: string;
  isEnabled?: boolean;
  /** ISO 4217 code of what the recipient gets. */
  recipientCurrency?: string;
  denomination?: KestroDenomination;
  /** Percent */
  discount?: { value: number };
  allowedCountries?: string;
  restrictedCountries?: string;
  validity?: string;
  redeemInstructions?: { concise?: string; verbose?: string };
  regionId?: { locationName: string };
  /** Set on the phone: the regional plan that the user chose. */
  selectedRegion?: KestroRechargePlan;
}

export interface KestroRegion {
  id: number;
  name: string;
}

export interface KestroESIMPackage {
  id: number;
  name: string;
  /** USD */
  price: number;
  coverage?: 'LOCAL' | 'REGIONAL' | 'GLOBAL';
  countryId?: GeoCountry | number;
  regionId?: KestroRegion;
  countries?: readonly GeoCountry[];
  flagUrl?: string;
  dataQuantity?: number | string;
  dataUnit?: string;
  voiceQuantity?: number | string;
  voiceUnit?: string;
  smsQuantity?: number | string;
  pkgValidity?: number | string;
  pkgValidityUnit?: string;
  /** "DATA ONLY" or "DATA VOICE SMS" */
  pkgType?: string;
  /** Percent */
  discount?: { value: number };
}

export interface KestroESIMProfile {
  id: number;
  qrCode: string;
  smdpAddress: string;
  activationId: string;
}

/** One purchase, whatever its kind. The order of its kind is one of the last three members. */
export interface KestroOrder {
  id: number;
  status: string;
  createdAt: string;
  blockChain: number;
  paymentTokenId: { address: string; symbol: string; logoURI?: string };
  itemCostUSD: number;
  discountUSD?: number;
  processingFeeUSD?: number;
  orderCostUSD: number;
  /** USD per unit of the payment token */
  conversionRate: number;
  /** Payment token units */
  orderCost: number;
  discount?: readonly { name: string; value: number }[];
  txHash?: string;
  refundHash?: string;
  /** Smallest units of the fee token */
  gasFee?: string;
  gasFeeTokenId?: { decimals: number; price: number };
  esimOrderId?: KestroItemOrder;
  giftCardOrderId?: KestroItemOrder;
  operatorOrderId?: KestroItemOrder;
}

/** What an order was made for: it pays for nothing else. */
export interface KestroPurchase {
  kind: 'ESIM' | 'PRODUCT' | 'OPERATOR';
  itemId: number;
  /** In the recipient's currency; eSIMs have a price of their own. */
  amount?: number;
  phoneNumber?: string;
  /** The regional plan. */
  locationCode?: string;
  tokenId: number;
  /** Of the payment token. */
  blockChain: number;
  /** The buyer's own address there, which pays, and which refunds go to. */
  walletAddr: string;
}

/** An order that is priced, and not paid yet. */
export interface KestroPreOrder extends KestroOrder {
  madeFor: KestroPurchase;
}

/** The order of one kind: a card, an operator's top-up, or an eSIM. */
export interface KestroItemOrder {
  id: number;
  createdAt?: string;
  storeOrderId?: KestroOrder;
  giftCardId?: KestroItem;
  operatorId?: KestroItem;
  phoneNumber?: string;
  esimPkgId?: KestroESIMPackage;
  /** Empty until delivered. */
  esimId?: KestroESIMProfile;
}

export interface KestroOrderSelection {
  orderType: KestroPurchase['kind'];
  /** Nothing when it could not be read. */
  order?: KestroItemOrder;
  baseOrder: KestroOrder;
}

// Staking and governance

export interface VEXAPicture {
  id: string;
  ipfsHash: string;
  fileName?: string;
}

export interface VEXAAuthor {
  id: string;
  username?: string;
  picture?: VEXAPicture | null;
  walletAddress: string;
  governancePoints?: number;
  governancePointsIssued?: number;
}

export interface VEXAProfile extends VEXAAuthor {
  /** What the next sign-in must sign. */
  nonce: string;
  tier?: string | number;
  role?: string;
  firstName?: string;
  lastName?: string;
  email?: string;
  bookmarks?: readonly { id: string; comment: { id: string; content: string } }[];
  createdAt?: string;
  updatedAt?: string;
}

export interface VEXACategory {
  id: string;
  title: string;
  description?: string;
}

export interface VEXAChoice {
  contractIndex: number;
  content: string;
  value: number;
}

export interface VEXAProposal {
  id: string;
  profile: VEXAAuthor;
  title: string;
  description: string;
  status: string;
  contractIndex: number;
  attachments?: readonly { id: string; ipfsHash: string }[];
  votes?: number;
  links?: readonly string[];
  discussion?: string;
  hashtags?: readonly string[];
  category?: VEXACategory;
  choices: readonly VEXAChoice[];
  startDate: string;
  endDate: string;
  createdAt: string;
  updatedAt?: string;
}

export interface VEXAThread {
  id: string;
  title: string;
  description: string;
  categories?: readonly VEXACategory[];
  status?: string;
  profile: VEXAAuthor;
  createdAt: string;
  updatedAt?: string;
}

// Vaults

export interface VaultTokenRecord {
  /** Contract address */
  id: string;
  decimals: number;
  name: string;
  symbol: string;
}

/** Fees in basis points. A single-asset strategy has the first group of members, a dual-sided one the last. */
export interface VaultStrategy {
  govFee: number | string;
  totalFee: number | string;
  poolId: number | string;
  router: string;
  underlyingToken?: VaultTokenRecord;
  chefId?: number | string;
  rewardToken?: VaultTokenRecord;
  lpToken0?: VaultTokenRecord;
  lpToken1?: VaultTokenRecord;
}

export type VaultSource = 'legacy' | 'new';

export interface Vault {
  __typename: 'VaultStargate' | 'VaultDualsided';
  /** The vault's contract, which is also the token of its shares. */
  id: string;
  want: VaultTokenRecord;
  paused: boolean;
  /** Price per share, scaled by the underlying token's decimals. */
  pps: string;
  totalValueLocked?: string;
  strategy: VaultStrategy;
  zapper?: { id: string };
  /** The subgraph that knows it. */
  source: VaultSource;
}

/** Returns and fees are fractions. */
export interface VaultTrade {
  performanceFee: number;
  lpTokenPrice: number;
  totalValue: number;
  tradingAPY: number;
  rewardAPR: number;
  vaultROI: number;
  chainId: number;
  vaultId: string;
  getReserves?: readonly number[];
}

export interface VaultEntry {
  vault: Vault;
  trade: VaultTrade;
}

/** By chain id, then by vault id. */
export type AllVaults = Readonly<Record<string, Readonly<Record<string, VaultEntry>>>>;

/** The token of the deposit or withdrawal being prepared. */
export interface VaultToken extends VaultTokenRecord {
  balanceWei: string;
  price: number;
}

// Gold and silver pools

export interface PoolToken {
  id: number | string;
  name: string;
  unit?: string;
  logoURI?: string;
  decimals?: number;
  address: string;
  isMoonPayEnabled?: boolean;
  symbol: string;
  /** Added on the phone: the wallet's balance in coin units. */
  balance?: string;
  amount?: number;
}

export interface CommodityPool {
  id: number | string;
  buyRate: number;
  sellRate: number;
  /** Percent with 8 implied decimals */
  tradeFee: number;
  /** USD */
  price?: number;
  contract: string;
  type: SwapOption;
  buyGraph?: readonly number[];
  sellGraph?: readonly number[];
  name?: string;
  commodityTokenDetails: PoolToken;
  stableTokenDetails: PoolToken;
}

/** The pools of one commodity token. */
export interface CommodityPoolGroup {
  total: number;
  pools: readonly CommodityPool[];
}

// Exchange portfolio automation

export interface PVPortfolio {
  /** Trading: 1 on, 0 off. */
  rb: 0 | 1;
  /** Coin symbols of the coin set. */
  lst: readonly string[];
  /** Symbol to the wallet's balance in coin units. */
  wal: Readonly<Record<string, number>>;
  coinSetId: string;
  exchId: string;
  keyIds?: Readonly<Record<string, string>>;
  /** Paid until, in ms. */
  paid?: number;
  /** The server's other fields go back unchanged. */
  [field: string]: unknown;
}

export interface PVTrades {
  /** By exchange: amounts by symbol, or an error text. */
  holdings?: Readonly<Record<string, Readonly<Record<string, number>> | string>>;
  trades?: Readonly<Record<string, Readonly<Record<string, number>>>>;
  lastTraded?: number;
  nextCheck?: number;
}

export interface PVBacktest {
  /** Percent over 12 months */
  gainRate: number;
  gainPoints: readonly number[];
  historyPoints: readonly number[];
  totalChangesObj: Readonly<Record<string, { start: number; end: number }>>;
}

/** Data with the moment (ms) at which its load began; empty at the start. */
export interface Timed<Data> {
  data?: Data;
  time?: number;
}

/** By exchange id, then by coin-set id. */
export type PVCoinsets = Readonly<Record<string, Readonly<Record<string, readonly string[]>>>>;

export type PVBacktests = Readonly<
  Record<string, Readonly<Record<string, { backtest: PVBacktest; list: readonly string[] }>>>
>;

/** By EVM address. */
export type PVPortfolioData = Readonly<
  Record<
    string,
    { time: number; portfolios: Readonly<Record<string, PVPortfolio>>; trades: Readonly<Record<string, PVTrades>> }
  >
>;

/** By EVM address, then by portfolio id. */
export type PVApiData = Readonly<Record<string, Readonly<Record<string, { exchId: string; key: string }>>>>;

// Referral

export interface AmbassadorFormData {
  fullName: string;
  email: string;
  countryId: number | null;
  walletAddress: string;
  motivation: string;
  /** null: not answered yet. */
  hasBeenAmbassador: boolean | null;
  previousStrategy: string;
  hasCommunityExperience: boolean | null;
  communityExperience: string;
  totalAudience: string;
  engagementRate: string;
  topCountriesIds: readonly number[];
  socialMediaLinks: Readonly<Record<string, string>>;
  otherPlatforms: string;
  weeklyHours: string;
  interestedActivities: readonly string[];
  otherActivities: string;
  personalValues: string;
  recognitionPreferences: readonly string[];
  otherRecognition: string;
  acceptedDeclarations: readonly string[];
}
