import { settings } from '../src/foundation/settings/settings.ts';

/** A token on a chain of the local world. */
export interface Token {
  /** The app's own id of the chain: 101 and 103 are Solana. */
  readonly chainId: number;
  /** Contract or mint. */
  readonly address: string;
  readonly symbol: string;
  readonly name: string;
  readonly decimals: number;
}

const on =
  (chainId: number) =>
  (symbol: string, name: string, decimals: number, address: string): Token => ({
    chainId,
    address,
    symbol,
    name,
    decimals,
  });

const ethereum = on(1);
const bsc = on(56);
const polygon = on(137);
const avalanche = on(43114);
const fantom = on(250);
const cronos = on(25);
const arbitrum = on(42161);
const optimism = on(10);
const solana = on(101);

/**
 * Tokens have their real addresses, except for KOVA, which has the one in the settings, and the invented grams of gold
 * and silver.
 */
export const tokens: readonly Token[] = [
  ethereum('USDT', 'Tether USD', 6, '0xdac17f958d2ee523a2206206994597c13d831ec7'),
  ethereum('USDC', 'USD Coin', 6, '0xa0b86991c6218b36c1d19d4a2e9eb0ce3606eb48'),
  ethereum('DAI', 'Dai', 18, '0x6b175474e89094c44da98b954eedeac495271d0f'),
  ethereum('WBTC', 'Wrapped Bitcoin', 8, '0x2260fac5e5542a773aa44fbcfedf7c193bc2c599'),
  ethereum('PAXG', 'PAX Gold', 18, '0x45804880de22913dafe09f4980848ece6ecbaf78'),
  ethereum('XAUT', 'Tether Gold', 6, '0x68749665ff8d2d112fa859aa293f07a622782f38'),
  ethereum('AUG', 'Gold Gram', 18, '0x10ca1000000000000000000000000000000000c1'),
  ethereum('AGS', 'Silver Gram', 18, '0x10ca1000000000000000000000000000000000c2'),

  bsc('KOVA', 'Kova', 18, settings().KOVA_TOKEN),
  bsc('USDT', 'Tether USD', 18, '0x55d398326f99059ff775485246999027b3197955'),
  bsc('USDC', 'USD Coin', 18, '0x8ac76a51cc950d9822d68b83fe1ad97b32cd580d'),
  bsc('ETH', 'Ethereum Token', 18, '0x2170ed0880ac9a755fd29b2688956bd959f933f8'),
  bsc('BTCB', 'Bitcoin BEP2', 18, '0x7130d2a12b9bcbfae4f2634d864a1ee1ce3ead9c'),

  polygon('USDT', 'Tether USD', 6, '0xc2132d05d31c914a87c6611c10748aeb04b58e8f'),
  polygon('USDC', 'USD Coin', 6, '0x3c499c542cef5e3811e1192ce70d8cc03d5c3359'),
  avalanche('USDT', 'Tether USD', 6, '0x9702230a8ea53601f5cd2dc00fdbc13d4df4a8c7'),
  avalanche('USDC', 'USD Coin', 6, '0xb97ef9ef8734c71904d8002f8b6bc66dd9c48a6e'),
  fantom('USDC', 'USD Coin', 6, '0x04068da6c83afcfa0e13ba15a6696662335d5b75'),
  cronos('USDC', 'USD Coin', 6, '0xc21223249ca28397b4b6541dffaecc539bff0c59'),
  arbitrum('USDT', 'Tether USD', 6, '0xfd086bc7cd5c481dcc9c85ebe478a1c0b69fcbb9'),
  arbitrum('USDC', 'USD Coin', 6, '0xaf88d065e77c8cc2239327c5edb3a432268e5831'),
  optimism('USDT', 'Tether USD', 6, '0x94b008aa00579c1307b0ef2c499ad98a8ce58e58'),
  optimism('USDC', 'USD Coin', 6, '0x0b2c639c533813f4aa9d7837caf62653d097ff85'),

  solana('USDT', 'Tether USD', 6, 'Es9vMFrzaCERmJfrF4H2FYD4KCoNkY11McCe8BenwNYB'),
  solana('USDC', 'USD Coin', 6, 'EPjFWdd5AufqSSqeM2qN1xzybapC8G4wEGkZwyTDt1v'),

  // Not in the backend's catalogue, so the app only finds these two by their address.
  ethereum('SABR', 'Sabr', 18, '0x5a95019b97df6b8be707c00e7a55fa2308e4430a'),
  solana('MIZAN', 'Mizan', 9, 'BPw6jCUCmh5BpVwdddSXMNarMAJixgxJECTRjbGH2RzN'),

  // An NFT edition, so it can't be divided.
  solana('DUNES', 'Dunes at Dawn', 0, '7GuS3TPowXC3sQ1haFzvJZBZH8szqXtPsZVo3uyfEpdU'),
  on(103)('DUNES', 'Dunes at Dawn', 0, '7GuS3TPowXC3sQ1haFzvJZBZH8szqXtPsZVo3uyfEpdU'),

  // Staging's staking contracts are on the main network, its other tokens on the test network.
  bsc('KOVA', 'Kova (staging)', 18, settings(true).KOVA_TOKEN),
  on(97)('KOVA', 'Kova', 18, settings(true).KOVA_TOKEN),
  on(97)('USDT', 'Tether USD', 18, '0x337610d27c682e347c9cd60bd4b3b107c9d34ddd'),
  on(11155111)('USDT', 'Tether USD', 6, '0x7169d38820dfd117c3fa1f22a697dba58d90ba06'),
  on(11155111)('AUG', 'Gold Gram', 18, '0x10ca1000000000000000000000000000000000c1'),
  on(11155111)('AGS', 'Silver Gram', 18, '0x10ca1000000000000000000000000000000000c2'),
  on(103)('USDC', 'USD Coin', 6, '4zMMC9srt5Ri5X14GAgXhaHii3GnPAEERYPJgZJDncDU'),
];

export function tokenOn(chainId: number, symbol: string): Token {
  const token = tokens.find((one) => one.chainId === chainId && one.symbol === symbol);
  if (!token) throw new Error(`There is no ${symbol} on chain ${chainId}`);
  return token;
}

/** NFT contracts, with the same addresses on every EVM chain: single NFTs, and editions with several copies. */
export const pictures = {
  single: '0x10ca1000000000000000000000000000000721a1',
  edition: '0x10ca1000000000000000000000000000001155a1',
} as const;
