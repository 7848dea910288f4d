import { CoinType } from '../../src/foundation/enums.ts';
import type { Settings } from '../../src/foundation/settings/form.ts';
import type { UserToken } from '../../src/foundation/types.ts';
import { type Token, tokens } from '../tokens.ts';
import type { ListedChain } from './listedChains.ts';
import { type Coin, coins, findCoin, isMetal } from '../market/coins.ts';
import { madeUp } from './madeUp.ts';
import { coinLogo } from './pictures.ts';
import { priceAt, priceSeries } from '../market/prices.ts';

/** A coin on one chain, as a wallet can hold it. */
export interface KnownToken {
  readonly id: number;
  readonly symbol: string;
  readonly name: string;
  readonly coin: Coin;
  readonly chain: ListedChain;
  readonly address: string;
  readonly decimals: number;
  readonly isNative: boolean;
  /** Whether it is deployed on the local chain. If not, all balances are 0. */
  readonly stands: boolean;
  /** Not in the catalogue: users can only add it by its address. */
  readonly isCustom: boolean;
}

/** The catalogue, best known coins first, then all other tokens on the local chains. */
export function knownTokens(chains: readonly ListedChain[]): readonly KnownToken[] {
  const listed = coins.flatMap((coin) =>
    coin.chains.flatMap((coinType) => {
      const chain = chains.find((one) => one.coinType === coinType);
      return chain ? listedToken(coin, chain) : [];
    }),
  );
  const custom = tokens.flatMap((token, index) => {
    const chain = chains.find(({ chainId }) => chainId === token.chainId);
    const isListed = listed.some((one) => one.chain === chain && one.address === token.address);
    // Tokens without decimals are NFTs.
    return chain && !isListed && token.decimals > 0 ? customToken(token, chain, 10_000 + index) : [];
  });
  return [...listed, ...custom];
}

function listedToken(coin: Coin, chain: ListedChain): KnownToken {
  const isNative = coin.symbol === chain.nativeCoin;
  const token = tokens.find(({ chainId, symbol }) => chainId === chain.chainId && symbol === coin.symbol);
  return {
    id: coin.id * 100 + chain.number,
    symbol: coin.symbol,
    name: token?.name ?? coin.name,
    coin,
    chain,
    address: isNative ? nativeAddress(chain) : (token?.address ?? madeUpToken(coin, chain)),
    decimals: isNative ? chain.decimals : (token?.decimals ?? usualDecimals(coin, chain)),
    isNative,
    stands: isNative || token !== undefined,
    isCustom: false,
  };
}

function customToken({ symbol, name, address, decimals }: Token, chain: ListedChain, id: number): KnownToken {
  const unknown: Coin = { id: 0, symbol, name, price: 0.25, supply: 1e8, category: '', status: 'PENDING', chains: [] };
  const coin = findCoin(symbol) ?? unknown;
  return { id, symbol, name, coin, chain, address, decimals, isNative: false, stands: true, isCustom: true };
}

/** Native coins have no contract address. This placeholder contains "dead", and differs from chain to chain. */
const nativeAddress = ({ coinType }: ListedChain): string => `0xdead${String(coinType).padStart(36, '0')}`;

const madeUpToken = ({ symbol }: Coin, { name, family }: ListedChain): string =>
  madeUp[family === 'svm' ? 'svm' : 'evm'](`token ${symbol} on ${name}`);

function usualDecimals({ category }: Coin, { coinType }: ListedChain): number {
  if (coinType === CoinType.SOLANA) return 6;
  return category === 'Stablecoin' && coinType !== CoinType.SMARTCHAIN ? 6 : 18;
}

/** Compares addresses case-insensitively, since the app sends both cases. */
export const isSame = (a: string, b: string): boolean => a.toLowerCase() === b.toLowerCase();

export const findToken = (tokens: readonly KnownToken[], blockChain: number, address: string) =>
  tokens.find((token) => token.chain.coinType === blockChain && isSame(token.address, address));

/** The native coin of a chain. */
export const nativeOf = (tokens: readonly KnownToken[], chain: ListedChain) =>
  tokens.find((token) => token.isNative && token.chain === chain);

/** Symbols of the tokens that every new wallet shows. */
const defaults = ['KOVA', 'USDT', 'USDC', 'AUG', 'AGS'];
const defaultChains: readonly number[] = [CoinType.ETHEREUM, CoinType.SMARTCHAIN, CoinType.SOLANA];

export const isDefault = ({ symbol, chain, isNative, isCustom }: KnownToken): boolean =>
  isNative || (!isCustom && defaults.includes(symbol) && defaultChains.includes(chain.coinType));

const asPayment = ['KOVA', 'USDT', 'USDC', 'BTC', 'ETH', 'BNB', 'SOL'];
const swapped = [...asPayment, 'XRP', 'ADA', 'AVAX', 'POL', 'LINK', 'DOT', 'LTC', 'BCH', 'ATOM', 'FTM', 'CRO'];

/** The token as the app gets it, without a balance. */
export function userToken(token: KnownToken, settings: Settings, now: number): UserToken {
  const { id, symbol, name, coin, chain, address, decimals, isNative, isCustom } = token;
  const isPayment = token.stands && !isCustom && asPayment.includes(symbol);
  return {
    id,
    symbol,
    name,
    address,
    blockChain: chain.coinType,
    decimals,
    price: priceAt(coin, now),
    logoURI: coinLogo(settings, coin.id),
    isNativeToken: isNative,
    isCommodityToken: isMetal(coin),
    isEnabled: isDefault(token),
    tokenType: isCustom ? 'CUSTOM' : 'SYSTEM',
    changeNowSupported: !isCustom && swapped.includes(symbol),
    enabledForScreening: isPayment,
    isEnabledForKovaStore: isPayment,
    screeningDiscount: isPayment && symbol === 'KOVA' ? 20 : 0,
    historicalPrices24h: priceSeries(coin, now),
  };
}
