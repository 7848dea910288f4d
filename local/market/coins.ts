/*
 * Holds the market data of the local world as compact tables, one group for each screening status.
 * Each row becomes a `Coin` when the module loads, and takes its status from the table it stands
 * in. The resulting list feeds an index by symbol, through which `findCoin` looks coins up. Real
 * projects appear only as approved or pending; the other verdicts are left to invented ones.
 */
import type { ZovozizStatus } from '../../src/foundation/records/screener.ts';
import { CoinType } from '../../src/foundation/enums.ts';

/** Market data of a coin, for all its chains. */
export interface Coin {
  /** Id at the coin-logo service, and also at the screener. */
  readonly id: number;
  /**
   * Key of the lookup, so it must be unique and in capitals: `findCoin` capitalises what it is
   * asked for, and would miss a symbol with small letters.
   */
  readonly symbol: string;
  readonly name: string;
  /** USD when the world starts; 0 if it isn't traded. */
  readonly price: number;
  /**
   * Counted in coins, not in USD: 640e6 KOVA at 0.482 USD are worth about 308 million USD.
   */
  readonly supply: number;
  /**
   * Not just a label: `isMetal` compares it with exact words, so rewording "Gold" or "Silver"
   * changes which coins count as metals.
   */
  readonly category: string;
  /**
   * Not part of a row. To change a coin's status, move its row to another table.
   */
  readonly status: ZovozizStatus;
  /** Coin types of the chains on which the wallet's catalogue lists it. */
  readonly chains: readonly number[];
  /** Another coin whose price it follows. */
  readonly tracks?: string;
}

/**
 * Short names keep each table row on one line.
 */
const {
  BITCOIN: btc,
  ETHEREUM: eth,
  SOLANA: sol,
  POLYGON: pol,
  SMARTCHAIN: bsc,
  AVALANCHECCHAIN: avax,
  CRONOSCHAIN: cro,
  FANTOM: ftm,
  ARBITRUM: arb,
  OPTIMISM: op,
} = CoinType;

/**
 * The order matters, as the compiler can't notice when two numbers, such as price and supply, are
 * swapped. The last entry names the followed coin by its symbol, and its price needn't be the
 * same: AUG, a gram, costs 133.9 while XAUT, an ounce, costs 4165, which is about 31.1 times as
 * much.
 */
type Row = [number, string, string, number, number, string, readonly number[], tracks?: string];

/**
 * Takes the status first, so that the result can be passed to `map` for a whole table. In a row
 * without an eighth entry, `tracks` is undefined.
 */
const coin =
  (status: ZovozizStatus) =>
  ([id, symbol, name, price, supply, category, chains, tracks]: Row): Coin => ({
    id,
    symbol,
    name,
    price,
    supply,
    category,
    status,
    chains,
    tracks,
  });

/**
 * An empty list of chains, as for XLM, means that the coin has market data but is on no chain in
 * the wallet's catalogue. WBTC and BTCB follow BTC and start at its price of 96240, so change all
 * three together.
 */
const approved: Row[] = [
  [9001, 'KOVA', 'Kova', 0.482, 640e6, 'Utility', [bsc]],
  [1, 'BTC', 'Bitcoin', 96240, 19.96e6, 'Store of value', [btc]],
  [1027, 'ETH', 'Ethereum', 3418, 120.7e6, 'Smart contracts', [eth, arb, op, bsc]],
  [1839, 'BNB', 'BNB', 688, 139e6, 'Smart contracts', [bsc]],
  [5426, 'SOL', 'Solana', 186, 551e6, 'Smart contracts', [sol]],
  [825, 'USDT', 'Tether USD', 1, 184e9, 'Stablecoin', [eth, bsc, sol, pol, avax, arb, op]],
  [3408, 'USDC', 'USD Coin', 1, 76e9, 'Stablecoin', [eth, sol, bsc, pol, avax, ftm, cro, arb, op]],
  [52, 'XRP', 'XRP', 2.31, 60.4e9, 'Payments', [bsc]],
  [2010, 'ADA', 'Cardano', 0.742, 35.9e9, 'Smart contracts', [bsc]],
  [5805, 'AVAX', 'Avalanche', 28.6, 427e6, 'Smart contracts', [avax, bsc]],
  [3890, 'POL', 'Polygon', 0.318, 10.6e9, 'Smart contracts', [pol, eth]],
  [3513, 'FTM', 'Fantom', 0.612, 2.8e9, 'Smart contracts', [ftm, eth]],
  [3635, 'CRO', 'Cronos', 0.124, 36.6e9, 'Smart contracts', [cro, eth]],
  [1975, 'LINK', 'Chainlink', 18.9, 697e6, 'Oracle', [eth, bsc, pol, avax, ftm, arb, op]],
  [6636, 'DOT', 'Polkadot', 6.24, 1.6e9, 'Smart contracts', [bsc]],
  [2, 'LTC', 'Litecoin', 98.4, 76.6e6, 'Payments', [bsc]],
  [1831, 'BCH', 'Bitcoin Cash', 512, 20e6, 'Payments', [bsc]],
  [512, 'XLM', 'Stellar', 0.287, 32.1e9, 'Payments', []],
  [3794, 'ATOM', 'Cosmos', 6.83, 391e6, 'Interoperability', [eth, bsc]],
  [2280, 'FIL', 'Filecoin', 4.12, 690e6, 'Storage', [bsc]],
  [4030, 'ALGO', 'Algorand', 0.241, 8.8e9, 'Smart contracts', []],
  [4642, 'HBAR', 'Hedera', 0.193, 42.5e9, 'Smart contracts', []],
  [3077, 'VET', 'VeChain', 0.0283, 86e9, 'Supply chain', []],
  [8916, 'ICP', 'Internet Computer', 6.7, 540e6, 'Smart contracts', []],
  [6719, 'GRT', 'The Graph', 0.162, 10.5e9, 'Data', [eth, arb, pol]],
  [3155, 'QNT', 'Quant', 104, 14.5e6, 'Interoperability', [eth]],
  [5690, 'RENDER', 'Render', 5.42, 518e6, 'Computing', [sol, eth]],
  [5665, 'HNT', 'Helium', 3.36, 186e6, 'Wireless networks', [sol]],
  [28177, 'PYTH', 'Pyth Network', 0.171, 5.7e9, 'Oracle', [sol]],
  [11841, 'ARB', 'Arbitrum', 0.463, 5.3e9, 'Scaling', [arb, eth]],
  [11840, 'OP', 'Optimism', 0.781, 1.8e9, 'Scaling', [op]],
  [13855, 'ENS', 'Ethereum Name Service', 21.6, 37e6, 'Identity', [eth]],
  [1697, 'BAT', 'Basic Attention Token', 0.158, 1.5e9, 'Browsing', [eth]],
  [3773, 'FET', 'Artificial Superintelligence', 0.694, 2.6e9, 'Computing', [eth, bsc]],
  [3911, 'OCEAN', 'Ocean Protocol', 0.312, 200e6, 'Data', [eth, pol]],
  [10603, 'IMX', 'Immutable', 0.557, 1.9e9, 'Scaling', [eth]],
  [2130, 'ENJ', 'Enjin Coin', 0.0841, 1.8e9, 'Digital goods', [eth]],
  [3717, 'WBTC', 'Wrapped Bitcoin', 96240, 128e3, 'Store of value', [eth, pol, avax, cro, arb, op], 'BTC'],
  [4023, 'BTCB', 'Bitcoin BEP2', 96240, 65e3, 'Store of value', [bsc], 'BTC'],
];

/**
 * These end up as `PENDING`, together with the invented projects of that status.
 */
const unscreened: Row[] = [
  [29210, 'JUP', 'Jupiter', 0.534, 3.1e9, 'Exchange', [sol]],
  [8526, 'RAY', 'Raydium', 2.85, 268e6, 'Exchange', [sol]],
  [7083, 'UNI', 'Uniswap', 8.27, 629e6, 'Exchange', [eth, bsc, pol, arb, op]],
  [7186, 'CAKE', 'PancakeSwap', 2.74, 340e6, 'Exchange', [bsc]],
  [8104, '1INCH', '1inch', 0.263, 1.4e9, 'Exchange', [eth, bsc]],
  [1896, 'ZRX', '0x Protocol', 0.244, 848e6, 'Exchange', [eth, pol]],
  [4943, 'DAI', 'Dai', 1, 5.4e9, 'Stablecoin', [eth, bsc, pol, arb, op]],
  [6210, 'SAND', 'The Sandbox', 0.284, 2.5e9, 'Virtual worlds', [eth, pol]],
  [1966, 'MANA', 'Decentraland', 0.297, 1.9e9, 'Virtual worlds', [eth, pol]],
  [5994, 'SHIB', 'Shiba Inu', 0.0000132, 589e12, 'Meme', [eth]],
  [7278, 'AAVE', 'Aave', 274, 15.2e6, 'Lending', [eth, pol, avax, arb, op]],
  [5692, 'COMP', 'Compound', 43.2, 9.4e6, 'Lending', [eth]],
  [4066, 'CHZ', 'Chiliz', 0.0412, 10e9, 'Fan tokens', [eth]],
  [22861, 'TIA', 'Celestia', 1.84, 805e6, 'Data', []],
  [20947, 'SUI', 'Sui', 3.62, 3.6e9, 'Smart contracts', []],
  [6535, 'NEAR', 'NEAR Protocol', 3.05, 1.2e9, 'Smart contracts', [bsc]],
  [21794, 'APT', 'Aptos', 5.26, 690e6, 'Smart contracts', []],
];

/** Invented projects, since made-up verdicts must not condemn real ones. */
const invented: Record<ZovozizStatus, Row[]> = {
  APPROVED: [
    [9101, 'SAQIA', 'Saqia Wells', 2.318, 48e6, 'Water supply', [pol]],
    // Edge cases: without a logo, with a long name, and with reviews that are long or contain markup.
    [9102, 'QAMAR', 'Qamar Telescopes', 0.914, 20e6, 'Education', []],
    [9103, 'CARAVANSERAI', 'Caravanserai', 12.6, 4e6, 'Lodging', []],
    [9104, 'DIWAN', 'Diwan Archive', 0.0527, 300e6, 'Libraries', []],
    [9105, 'NAQSH', 'Naqsh Tiles', 1.47, 9e6, 'Crafts', []],
  ],
  PENDING: [
    [9106, 'TAMRA', 'Tamra Dates', 0.7281, 130e9, 'Farming', [sol]],
    // Not traded yet, so it has no price.
    [9107, 'BADIYA', 'Badiya Trails', 0, 70e6, 'Travel', []],
  ],
  DEBATABLE: [
    [9108, 'LENDR', 'Lendr', 1.064, 150e9, 'Lending', [eth]],
    [9109, 'MEMZI', 'Memzi', 0.0000132, 58e12, 'Meme', [bsc]],
  ],
  REJECTED: [
    [9110, 'LOTTO', 'Lotto Night', 0.0418, 5e12, 'Gambling', [bsc]],
    [9111, 'LEVRA', 'Levra Margin', 3.4, 200e6, 'Leverage', [eth]],
  ],
};

/** Tokens of precious metal, which the wallet lists separately. */
const metals: Row[] = [
  [9002, 'AUG', 'Gold Gram', 133.9, 1.2e6, 'Gold', [eth], 'XAUT'],
  [9003, 'AGS', 'Silver Gram', 1.64, 38e6, 'Silver', [eth]],
  [4705, 'PAXG', 'PAX Gold', 4165, 301e3, 'Gold', [eth], 'XAUT'],
  [5176, 'XAUT', 'Tether Gold', 4165, 375e3, 'Gold', [eth]],
];

/**
 * Goes by category alone, not by the table of a row, so a coin added elsewhere with the category
 * "Gold" counts too. PAXG is a metal; BTC, a "Store of value", isn't.
 */
export const isMetal = ({ category }: Coin): boolean => category === 'Gold' || category === 'Silver';

/**
 * Sorted by status, and within it by table, not by price or market value. Metals have no status of
 * their own in the tables and count as approved.
 */
export const coins: readonly Coin[] = [
  ...[...approved, ...metals, ...invented.APPROVED].map(coin('APPROVED')),
  ...[...unscreened, ...invented.PENDING].map(coin('PENDING')),
  ...invented.DEBATABLE.map(coin('DEBATABLE')),
  ...invented.REJECTED.map(coin('REJECTED')),
];

/**
 * If two rows shared a symbol, the later one would replace the earlier here, while `coins` would
 * still list both.
 */
const bySymbol = new Map(coins.map((one) => [one.symbol, one]));

/**
 * Ignores case, so `kova` finds KOVA. An unknown symbol gives undefined, which callers must
 * handle. The symbols in `tracks`, BTC and XAUT, can be resolved this way, too.
 */
export const findCoin = (symbol: string): Coin | undefined => bySymbol.get(symbol.toUpperCase());
