import { ImageUri } from '#/assets/pictures';
import { Decimal } from '#/foundation/format/decimal';
import type { CurData, AnyPicture, UserToken } from '#/foundation/types';
import { fluent } from '#/i18n/fluent';
import type { LangText } from '#/i18n/keys';

export const defaultZakatRate = 0.025;

export interface ZakatAsset {
  /** A kind of assets, or the name of a coin. */
  type: string;
  /** "CryptoCurrency" on every crypto asset. */
  name?: string;
  value: number;
  /** The value's currency, with its exchange rate at that moment. */
  cur: CurData;
  /** Bought for trading. */
  sale: boolean;
  icon?: AnyPicture;
  zakatRate?: number;
}

/** The form of an asset, before it is added. */
export interface ZakatAssetInput {
  value: string;
  cur: CurData;
  sale: boolean;
}

export interface ZakatAssetTotal {
  asset: string;
  zakat: number;
}

export interface AssetType {
  /** Also the `type` of its assets. */
  label: string;
  des: string;
  icon?: AnyPicture;
  /** Zakat rate, unless the asset was bought for trading. */
  rate: number;
}

/** For shares, zakat is due on a quarter of their value. */
const equityRate = defaultZakatRate / 4;

export const zakatAssetsInfo = (langText: LangText): AssetType[] => [
  {
    label: langText.precious_metals,
    des: langText.precious_metal_des,
    icon: ImageUri.preciousMetal,
    rate: defaultZakatRate,
  },
  { label: langText.governance_token, des: langText.governance_token_des, icon: ImageUri.governanceToken, rate: 0 },
  { label: langText.utility_token, des: langText.utility_token_des, icon: ImageUri.utilityToken, rate: 0 },
  { label: langText.stable_coin, des: langText.stable_coin_des, icon: ImageUri.stableToken, rate: defaultZakatRate },
  { label: langText.NFT, des: langText.nft_des, icon: ImageUri.nftToken, rate: 0 },
  { label: langText.hybrid_token, des: langText.hybrid_token_des, icon: ImageUri.hybridToken, rate: defaultZakatRate },
  { label: langText.equity_token, des: langText.equity_token_des, icon: ImageUri.equityToken, rate: equityRate },
  { label: langText.Miscellaneous, des: langText.miscellaneous_des, rate: defaultZakatRate },
  { label: fluent(`REIT ${langText.Token}`), des: langText.reit_des, rate: 0 },
];

/** Converts an amount. Within one currency it stays as it is, even if the exchange rate has changed. */
export const convert = (value: number, from: CurData, to: CurData): number =>
  from.iso === to.iso ? value : new Decimal(value).div(from.rate).times(to.rate).toNumber();

/** The nisab in grams of silver: zakat is due from this wealth on. */
const nisabGrams = 595;

export const nisabOf = (silverPrice: number, { rate }: CurData): number =>
  new Decimal(silverPrice).times(nisabGrams).times(rate).toNumber();

export interface Verdict {
  /** USD per gram. */
  silverPrice: number;
  totalZakat: number;
  assets: readonly ZakatAsset[];
  assetTotalZakat: readonly ZakatAssetTotal[];
  /** The currency of the amounts. */
  cur: CurData;
}

function rateOf({ sale, zakatRate, type }: ZakatAsset, types: readonly AssetType[]): number {
  if (sale) return defaultZakatRate;
  return zakatRate || (types.find(({ label }) => label === type)?.rate ?? 0);
}

interface Declared {
  assets: readonly ZakatAsset[];
  silverPrice: number;
  cur: CurData;
  types: readonly AssetType[];
}

/** Calculates the zakat in total and by asset type. Below the nisab nothing is due. */
export function calculateZakat({ assets, silverPrice, cur, types }: Declared): Verdict {
  let worth = new Decimal(0);
  let due = new Decimal(0);
  const dueByType = new Map<string, Decimal>();
  for (const asset of assets) {
    const value = new Decimal(convert(asset.value, asset.cur, cur));
    const zakat = value.times(rateOf(asset, types));
    worth = worth.plus(value);
    due = due.plus(zakat);
    dueByType.set(asset.type, zakat.plus(dueByType.get(asset.type) ?? 0));
  }
  return {
    silverPrice,
    assets,
    cur,
    totalZakat: worth.gte(nisabOf(silverPrice, cur)) ? due.toNumber() : 0,
    assetTotalZakat: Array.from(dueByType, ([asset, zakat]) => ({ asset, zakat: zakat.toNumber() })),
  };
}

/** Converts money to an amount of a token, rounded down to the token's decimals; "0" without a price. */
export function inToken(value: number | string, { rate }: CurData, { price, decimals }: UserToken): string {
  const amount = new Decimal(value).div(rate).div(price || Number.NaN);
  return amount.isFinite() ? amount.decimalPlaces(decimals, Decimal.ROUND_DOWN).toFixed() : '0';
}
