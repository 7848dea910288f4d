import type { GeoCountry } from '../types';

export interface KestroCategory {
  id: number;
  name: string;
}

export interface KestroRechargePlan {
  locationCode: string;
  locationName: string;
  /** Missing if the operator hasn't published them. */
  fixedRecipient?: readonly number[];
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
  /** ISO 4217 code of the currency that the recipient gets. */
  recipientCurrency?: string;
  denomination?: KestroDenomination;
  /** Percent */
  discount?: { value: number };
  allowedCountries?: string;
  restrictedCountries?: string;
  validity?: string;
  redeemInstructions?: { concise?: string; verbose?: string };
  regionId?: { locationName: string };
  /** Added on the phone: the regional plan that the user chose. */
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
  regionId?: Pick<KestroRegion, 'id'> & Partial<KestroRegion>;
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

/** One purchase of any kind. One of the last three members has the order of its kind. */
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

/** The goods of the shop: gift, gaming and prepaid cards ("PRODUCT"), an operator's top-ups, eSIMs. */
export type KestroKind = 'PRODUCT' | 'OPERATOR' | 'ESIM';

/** The purchase that an order was made for. It can't pay for anything else. */
export interface KestroPurchase {
  kind: KestroKind;
  itemId: number;
  /** In the recipient's currency. eSIMs have their own price. */
  amount?: number;
  /** The amount as the user typed it, if that was in dollars. */
  dollars?: number;
  phoneNumber?: string;
  /** Of the regional plan. */
  locationCode?: string;
  tokenId: number;
  /** The payment token's chain. */
  blockChain: number;
  /** The buyer's own address on that chain: it pays, and gets refunds. */
  walletAddr: string;
}

/** An order that has a price, but isn't paid yet. */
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
  orderType: KestroKind;
  /** Undefined if it couldn't be loaded. */
  order?: KestroItemOrder;
  baseOrder: KestroOrder;
}
