import { type ChainType, CoinType } from '../../src/foundation/enums.ts';

export interface ListedChain {
  /** Its place in the list. */
  readonly number: number;
  readonly coinType: number;
  /** Chain id, the same in the app and in the local world. */
  readonly chainId: number;
  readonly family: ChainType;
  readonly name: string;
  /** Symbol from the app's built-in list. On Arbitrum and Optimism, the native coin is another one. */
  readonly symbol: string;
  readonly nativeCoin: string;
  readonly decimals: number;
  /** Id of its logo at the coin-logo service. */
  readonly logo: number;
  /** Fallback in gwei, for when no node answers. */
  readonly gasPrice: number;
}

type Row = [coinType: number, ids: [number, number], name: string, symbol: string, logo: number, gasPrice: number];

const rows: readonly Row[] = [
  [CoinType.BITCOIN, [0, 1801], 'BITCOIN', 'BTC', 1, 0],
  [CoinType.ETHEREUM, [1, 11155111], 'ETHEREUM', 'ETH', 1027, 2.4],
  [CoinType.SOLANA, [101, 103], 'SOLANA', 'SOL', 5426, 0],
  [CoinType.POLYGON, [137, 80002], 'POLYGON', 'POL', 3890, 32],
  [CoinType.AVALANCHECCHAIN, [43114, 43113], 'AVALANCHE', 'AVAX', 5805, 2],
  [CoinType.SMARTCHAIN, [56, 97], 'BNB', 'BNB', 1839, 1],
  [CoinType.FANTOM, [250, 4002], 'FANTOM', 'FTM', 3513, 20],
  [CoinType.CRONOSCHAIN, [25, 338], 'CRONOS', 'CRO', 3635, 375],
  [CoinType.ARBITRUM, [42161, 421614], 'ARBITRUM', 'ARB', 11841, 0.1],
  [CoinType.OPTIMISM, [10, 11155420], 'OPTIMISM', 'OPT', 11840, 0.05],
];

const decimals: Readonly<Record<ChainType, number>> = { evm: 18, btc: 8, svm: 9 };

const familyOf = (coinType: number): ChainType =>
  coinType === CoinType.BITCOIN ? 'btc' : coinType === CoinType.SOLANA ? 'svm' : 'evm';

export const listedChains = (isStaging: boolean): readonly ListedChain[] =>
  rows.map(([coinType, [production, staging], name, symbol, logo, gasPrice], number) => ({
    number,
    coinType,
    chainId: isStaging ? staging : production,
    family: familyOf(coinType),
    name,
    symbol,
    nativeCoin: symbol === 'ARB' || symbol === 'OPT' ? 'ETH' : symbol,
    decimals: decimals[familyOf(coinType)],
    logo,
    gasPrice,
  }));
