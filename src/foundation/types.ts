/**
 * The records that several features share: from the backend, from storage, and in the state store. Outside data is
 * checked where it arrives. After that, these fields are trusted.
 *
 * Order: chains and tokens, wallets, lock, settings, contacts and countries, sending, history. Records of a single
 * feature are in `records/`, or in the feature itself if nobody else sees them.
 */
import type { ImageSourcePropType } from 'react-native';
import type { AddressTypes, ChainType, NFTsType, ReferralWalletType } from './enums';

/** A text encrypted by `crypto/cipher.ts`: a passcode decrypts it. */
export type EncryptedValue = string;

/** One of the app's own pictures, or the address of another. */
export type AnyPicture = ImageSourcePropType | string;

/** [time in ms, price in USD] */
export type PricePoint = readonly [number, number];

/** An address for each chain family. Families without one are missing. */
export interface FamilyAddresses {
  evm?: string;
  btc?: string;
  svm?: string;
}

// Chains and tokens

export interface ChainProvider {
  /** The node's address: encrypted as the backend sends it, plain after `decryptProviders`. */
  provider: string;
  /** Lower is tried first. */
  priority: number;
}

export interface SupportedChain {
  /** Missing, like `providers`, in the built-in list, which applies until the backend's has loaded. */
  chainId?: number;
  /** The chain's coin type: `blockChain` of its tokens. */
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
  /** Contract or mint address. Native EVM coins have a placeholder. */
  address: string;
  /** Coin type of the token's chain. */
  blockChain: number;
  decimals: number;
  /** Balance in coins, decimal text. Missing on catalogue tokens. */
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
  /** Chosen in the screens of gold and silver: after sending and receiving, the user returns there. */
  isFromFendox?: boolean;
}

/** Tokens by upper-case symbol and coin type, such as SOL501. */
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
  /** Missing if the value of one of them isn't known. */
  allWalletsWorthInUsd?: number;
  userWalletsTokens: readonly {
    walletAddresses: { masterPubKey: string };
    /** Missing while the server lacks a price. */
    totalWorthInUsd?: number;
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

/** The derivation of each chain family. A missing one is the default. */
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
  /** In native coins, decimal text. */
  balance: string;
  default: boolean;
}

export interface WalletDetail {
  /** Identifies the wallet to the backend and in the vault. */
  masterPubKey: string;
  /** The backend's id. Missing until the wallet is registered. */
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
  /** The user is known to have the phrase or key. */
  seedPhraseSecure: boolean;
  name: string;
  theme: number;
  color: string | null;
  isSmartWallet?: boolean;
  addressDerivations?: AddressDerivationsObj;
  /** Both Bitcoin addresses, for the switch between environments. */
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

export interface DerivationPathNavParam {
  /** A ticket for the specs. They contain a phrase, so they are passed in memory: see `handOver.ts`. */
  walletSpecs: string;
}

/** A wallet as the backend takes it. */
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

// Lock

/** A social service whose sign-in replaces the typed passcode. */
export type SocialType = 'twitter' | 'apple' | 'google';

export interface PassCodeDetail {
  /** Plain in the state store, hex in storage. */
  password: string;
  isActive?: boolean;
  duration?: number;
}

/** The send screen's state, passed through the passcode screen and back. */
export interface PasscodeNavData {
  walletAddress: string;
  feeLevel: FeeLevels;
  amountToSend: string;
  isMax: boolean;
  secured: true;
}

// Settings

export interface LocalSettings {
  /** Set once the stored settings have loaded. Until then, changes are refused. */
  initiated?: boolean;
  /** Empty or absent: error reports are off. */
  analyticsDeviceId?: string;
  /** Payments need biometrics or the passcode: see `authorise`. */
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

/** The backend's settings. The other members are the HTML of info pages, by page name. */
export interface ServerSettings {
  /** The published app version, for every platform. */
  androidVersion?: string;
  androidStoreUrl?: string;
  iosStoreUrl?: string;
  /** Feature flags: a mini-app that is off is under maintenance. */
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

/** The short names are those in storage and in the backup code. */
export interface ContactEntry {
  /** Creation time in ms. */
  id: number;
  /** Name */
  n: string;
  /** Address */
  a: string;
  /** Coin type. Missing on entries from the backend. */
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

export type TxType =
  | 'TRANSFER'
  | 'SWAP'
  | 'MINI APP'
  | 'HALAL SCREENER'
  | 'ZAKAT'
  | 'KOVA STORE'
  | 'FENDOX'
  | 'PARVANTA';

/** The purpose of a transfer, as recorded in the history. */
export interface TxSpecs {
  type: TxType;
  protocol?: string;
  swapId?: string;
  letsExcSwapId?: string;
  /** The web page that requested the payment. */
  serviceId?: string;
}

/** One recipient, and what he gets. */
export interface CoinAmount {
  address: string;
  /** Coin units, decimal text. */
  amount: string;
}

/**
 * The result of a payment. "refused": nothing was sent, or the chain reverted it, and the user has been told why.
 * "sent": it is on its way and will arrive, or the user will hear that it can't: never offer to pay again. "confirmed":
 * it is in a block.
 */
export type ConfirmSendRes =
  | {
      status: 'refused';
      txHash?: undefined;
      chainId?: undefined;
      amountSent?: undefined;
      /**
       * Set if the network now asks more than the maximum fee: the new fees in its smallest units, for the user to
       * confirm again.
       */
      newFees?: Record<FeeLevels, string>;
      /** An earlier payment that seemed to have failed is going through. The user decides whether to pay once more. */
      mayRepeat?: boolean;
    }
  | {
      status: 'sent' | 'confirmed';
      txHash: string;
      chainId: number;
      /** The amount that left for the recipients, in coins. */
      amountSent: string;
    };

// History

export interface HistoryItem {
  id: number;
  txHash: string;
  fromAddr: string;
  toAddr: string;
  /** In coins. */
  amount: string | number;
  symbol: string;
  tokenAddress: string;
  tokenIcon?: string;
  blockChain: number;
  /** There can be others. Only "FAILED" is a failure. */
  status: 'CONFIRMED' | 'PENDING' | 'FAILED' | (string & {});
  /** A `TxType`; "SENT" on the record made on the phone, "KOVA_STORE" and "HALAL_SCREENER" on old ones. */
  type: string;
  /** ISO 8601 */
  createdAt: string;
  blockNum: number;
  isCommodityToken?: boolean;
  timestamp?: string;
  /** Shown right after the amount. */
  unit?: string;
  /** Smallest units of the fee token. */
  gasFee?: string;
  gasFeeTokenId?: { id: number; decimals: number };
  protocol?: string;
  swapId?: string;
  letsExcSwapId?: string;
}

/**
 * The kinds of paid orders. Each names its feature's line in `shell/features.ts`. Never rename one, not even to match its
 * folder: phones have these words stored with paid orders, which would then never be reported to their server.
 */
export type OrderKind = 'automation' | 'screening' | 'store';

/** An order that is paid on a chain, and then reported to a server: see `send/paidOrders.ts`. */
export interface PaidOrder {
  kind: OrderKind;
  /** Identifies this one order for good: the next one gets another key. */
  key: string;
  /** Data for the report, as text. No secrets. */
  data: string;
  /**
   * Identifies what is bought: until this order is reported, no other order for it can be paid. If missing, `data`
   * identifies it.
   */
  madeFor?: string;
  /** The server knows of it. */
  isReported?: boolean;
}

/** One payment of a transaction, for the history and for the backend. */
export interface PaymentNote {
  tokenId: number;
  /** The wallet that the payment belongs to. */
  walletAddress: string;
  specs: TxSpecs;
  /** The history row, without what the transaction itself tells. */
  row: Omit<HistoryItem, 'txHash' | 'status'>;
  /** The token that paid the network fee. If missing, the native coin did. */
  gasFeeTokenId?: number;
  /** The backend has recorded it. */
  isRecorded?: boolean;
}

/**
 * The mini-apps that allow one payment at a time: see `chains/payOnce.ts`. Never rename one, not even to match its folder:
 * phones have these words stored with pending payments, and without a match the user could pay twice.
 */
export type PayingApp = 'gold' | 'vaults' | 'staking';

/** The purpose of a transaction. Stored with it, so that everything that depends on it goes on after a restart. */
export interface TxPurpose {
  /** While it is pending, this mini-app makes no other payment from the same address. Set by `payOnce`. */
  app?: PayingApp;
  /** Without them, the history doesn't show the transaction. */
  payments?: readonly PaymentNote[];
  order?: PaidOrder;
  /** Identifies the dApp's request that it answers, until the dApp has the answer. */
  request?: string;
}

/** A signed transaction, from before its broadcast until it is final and nothing depends on it any more. */
export interface KeptTx {
  /** Its hash on the chain. For a relayed one, the sender's signature. */
  id: string;
  /** Its hash on the chain, once the relayer has sent it. */
  relayedAs?: string;
  /** The platform's relayer pays its fee. */
  isRelayed?: boolean;
  /** The node skips the preflight simulation. */
  isUntested?: boolean;
  chainId: number;
  isStaging: boolean;
  /** The address that pays. */
  address: string;
  /** Empty once it needn't be broadcast any more. */
  signedForm: string;
  /** In ms. */
  signedAt: number;
  /** A nonce of its address, or coins (UTXOs). No other transaction can use them too. */
  uses: readonly string[];
  /** The chain's height when it was signed: blocks, or slots on Solana. */
  since: number;
  /** The last block that can include it, if there is a limit. */
  last?: number;
  /** A node has accepted it. */
  isTaken?: boolean;
  /** The block in which another transaction was first found to have used its nonce. */
  passedAt?: number;
  /** When this phone first saw it in a block, in ms. */
  confirmedAt?: number;
  /** "open": pending, it can still arrive. "failed": it was rejected or reverted, or can't arrive any more. */
  state: 'open' | 'confirmed' | 'failed';
  /** Reverted in a block: the fee is spent, and so is its nonce. */
  isUndone?: boolean;
  /** Its state can't change any more. */
  isFinal?: boolean;
  /** The user hasn't been told yet that it failed. */
  isUntold?: boolean;
  /** He was told that it failed, but a node had it after all. He may be about to pay again. */
  hasReturned?: boolean;
  /** The network fee in its smallest units, once known. */
  fee?: string;
  purpose: TxPurpose;
}
