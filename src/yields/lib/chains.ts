/** Chains with vaults: their contracts and stablecoins, and the subgraphs that list the vaults. */
import type { VaultSource } from '#/foundation/records/vaults';
import { settings } from '#/foundation/settings/settings';

/**
 * What the app must know about a chain before it can show vaults there.
 */
interface VaultChain {
  name: string;
  /**
   * A path without a host; getChainIcon() puts the configured host in front.
   */
  icon: string;
  /** Blocks in a day. */
  blocks: number;
  /**
   * A Stargate chef is required for every chain, while the other two contracts are optional and
   * given here only for chain 56. Code that reads those two must handle undefined.
   */
  contracts: Readonly<Partial<Record<'BISWAP_CHEF' | 'ELLIPSIS_ROUTER', string>> & { STARGATE_CHEF: string }>;
  /** Symbols of the chain's stablecoins, by lower-case address. */
  stableCoins: Readonly<Record<string, string>>;
}

/**
 * Builds the path from the picture's number: 1839 gives "/static/img/coins/64x64/1839.png".
 */
const coinLogo = (id: number): string => `/static/img/coins/64x64/${id}.png`;

/** By chain id. */
export const SUPPORTED_CHAINS: Readonly<Record<number, VaultChain>> = {
  56: {
    name: 'Binance Smart Chain',
    icon: coinLogo(1839),
    blocks: 28_700,
    contracts: {
      BISWAP_CHEF: '0xdbc1a13490deef9c3c12b44fe77b503c1b061739',
      ELLIPSIS_ROUTER: '0xC0cD22471F7E923b10672A98793F68f041f607EB',
      STARGATE_CHEF: '0x3052a0f6ab15b4ae1df39962d5ddefaca86dab47',
    },
    stableCoins: {
      '0x8ac76a51cc950d9822d68b83fe1ad97b32cd580d': 'USDC',
      '0x55d398326f99059ff775485246999027b3197955': 'USDT',
      '0xe9e7cea3dedca5984780bafc599bd69add087d56': 'BUSD',
    },
  },
  42161: {
    name: 'Arbitrum',
    icon: coinLogo(11841),
    blocks: 341_000,
    contracts: { STARGATE_CHEF: '0x9774558534036Ff2E236331546691b4eB70594b1' },
    stableCoins: { '0x2791bca1f2de4661ed88a30c99a7a9449aa84174': 'USDC.E' },
  },
  43114: {
    name: 'Avalanche',
    icon: coinLogo(5805),
    blocks: 42_000,
    contracts: { STARGATE_CHEF: '0x8731d54E9D02c286767d56ac03e8037C07e01e98' },
    stableCoins: { '0xb97ef9ef8734c71904d8002f8b6bc66dd9c48a6e': 'USDC' },
  },
  137: {
    name: 'Polygon',
    icon: coinLogo(3890),
    blocks: 43_200,
    contracts: { STARGATE_CHEF: '0x8731d54E9D02c286767d56ac03e8037C07e01e98' },
    stableCoins: { '0x2791bca1f2de4661ed88a30c99a7a9449aa84174': 'USDC.E' },
  },
};

/** The two vault subgraphs. Each of their vaults is looked up on all chains of the subgraph. */
export const ombreloURLs: Readonly<Record<VaultSource, { url: () => string; chains: readonly number[] }>> = {
  legacy: { url: () => settings().VAULT_SUBGRAPH_LEGACY_URL, chains: [56] },
  new: { url: () => settings().VAULT_SUBGRAPH_NEW_URL, chains: [43114, 137, 42161] },
};

/**
 * The keys of ombreloURLs as a typed list. The compiler demands an entry in ombreloURLs for a new
 * source but not one here, so it has to be added by hand.
 */
export const vaultSources: readonly VaultSource[] = ['legacy', 'new'];

/**
 * Reads the settings at each call, not on import, so the address follows the settings in force at
 * that time.
 */
export const getChainIcon = (chainId: number): string | undefined => {
  // The record type promises a chain for any number, but an id outside the table gives undefined,
  // and the next line then returns that.
  const chain = SUPPORTED_CHAINS[chainId];
  return chain && settings().COIN_LOGOS_URL + chain.icon;
};

/**
 * Paths by token symbol, matched exactly and with case: "Cake" is found, "CAKE" is not. "USDC.E"
 * shares the picture of "USDC". The percent signs belong to already encoded paths, which are
 * joined to the host unchanged.
 */
const tokenIcons: Readonly<Record<string, string>> = {
  USDT: '/coins/images/325/standard/Tether.png',
  USDC: '/coins/images/6319/standard/usdc.png',
  'USDC.E': '/coins/images/6319/standard/usdc.png',
  BUSD: '/coins/images/31020/standard/download_%2816%29.png',
  Cake: '/coins/images/12632/standard/pancakeswap-cake-logo_%281%29.png',
  BSW: '/coins/images/16845/standard/biswap.png',
  STG: '/coins/images/24413/standard/STG_LOGO.png',
};

/**
 * Works like getChainIcon(), but with the host for token logos. A symbol without a picture gives
 * undefined, so callers need to cope with a missing address.
 */
export const getIconUrl = (symbol: string): string | undefined => {
  const icon = tokenIcons[symbol];
  return icon && settings().TOKEN_LOGOS_URL + icon;
};
