/**
 * The records that several features share: what the backend sends, what the phone stores, what the state store holds.
 * Outside data is checked where it arrives; from there on these fields are trusted.
 *
 * Order: chains and tokens, wallets, lock, settings, contacts and countries, sending, history. What the state store or the
 * phone keeps for a single feature is described in `records/`, and what nobody else sees in the feature itself.
 */
import type { ImageSourcePropType } from 'react-native';
import type { AddressTypes, ChainType, NFTsType, ReferralWalletType } from './enums';

/** A text in the form that `crypto/cipher.ts` writes: a passcode opens it. */
export type EncryptedValue = string;

/** One of the app's own pictures, or the address of another. */
export type AnyPicture = ImageSourcePropType | string;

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

/** One recipient, and what he gets. */
export interface CoinAmount {
  address: string;
  /** Coin units, decimal text. */
  amount: string;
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

// History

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
  /** Whose order it is: names the feature's line in `shell/features.ts`. */
  kind: string;
  /** One order, for good: the next one gets another key. */
  key: string;
  /** What the report needs, as text. Nothing secret. */
  data: string;
  /** Names the thing that is bought: until this order is reported, no other one for it can be paid. Without it, `data` does. */
  madeFor?: string;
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

/** The mini-apps that make one payment at a time: see `chains/payOnce.ts`. */
export type PayingApp = 'gold' | 'vaults' | 'staking';

/** What a transaction is for. It is kept with it, so that whatever depends on it goes on after a restart. */
export interface TxPurpose {
  /** While it is on its way, this mini-app makes no other payment from the same address. `payOnce` notes it. */
  app?: PayingApp;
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
  /** When this phone first saw it in a block, in ms. */
  confirmedAt?: number;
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
