import { CoinType } from '#/foundation/enums';

/**
 * Names of our chains at the on-ramp and exchange providers, by coin type. Chains that a provider doesn't serve are
 * missing.
 */
type ByCoinType<Value> = Readonly<Record<number, Value>>;

/** Appended to a lower-case symbol: USDT on Ethereum is "usdterc20". */
export const changeNowSuffix: ByCoinType<string> = {
  [CoinType.BITCOIN]: 'btc',
  [CoinType.ETHEREUM]: 'erc20',
  [CoinType.POLYGON]: 'matic',
  [CoinType.SMARTCHAIN]: 'bsc',
  [CoinType.AVALANCHECCHAIN]: 'avaxc',
  [CoinType.CRONOSCHAIN]: 'croevm',
  [CoinType.FANTOM]: 'ftm',
  [CoinType.ARBITRUM]: 'arb',
  [CoinType.OPTIMISM]: 'op',
};

/** The whole ticker of a chain's native coin. */
export const changeNowNative: ByCoinType<string> = {
  [CoinType.BITCOIN]: 'btc',
  [CoinType.ETHEREUM]: 'eth',
  [CoinType.POLYGON]: 'polmainnet',
  [CoinType.SMARTCHAIN]: 'bnbbsc',
  [CoinType.AVALANCHECCHAIN]: 'avaxc',
  [CoinType.CRONOSCHAIN]: 'croevm',
  [CoinType.FANTOM]: 'ftmmainnet',
  [CoinType.ARBITRUM]: 'etharb',
  [CoinType.OPTIMISM]: 'ethop',
};

/** Symbols with the same ticker on every chain. They take no suffix. */
export const changeNowExceptions: Readonly<Record<string, string>> = { OP: 'op', ARB: 'arb' };

export const GuardarianChainId: ByCoinType<string> = {
  [CoinType.BITCOIN]: 'BTC',
  [CoinType.ETHEREUM]: 'ETH',
  [CoinType.SOLANA]: 'SOL',
  [CoinType.POLYGON]: 'MATIC',
  [CoinType.SMARTCHAIN]: 'BSC',
  [CoinType.AVALANCHECCHAIN]: 'AVAXC',
  [CoinType.FANTOM]: 'FTM',
  [CoinType.ARBITRUM]: 'ARBITRUM',
  [CoinType.OPTIMISM]: 'OP',
};

/** Network name to coin type. */
export const GuardarianServerId: Readonly<Record<string, number>> = Object.fromEntries(
  Object.entries(GuardarianChainId).map(([coinType, network]) => [network, Number(coinType)]),
);

export const UniRampId: ByCoinType<string> = {
  [CoinType.BITCOIN]: 'btc',
  [CoinType.ETHEREUM]: 'eth',
  [CoinType.POLYGON]: 'poly',
  [CoinType.SMARTCHAIN]: 'bsc',
  [CoinType.AVALANCHECCHAIN]: 'avax-c',
};

export const TransakNetworkId: ByCoinType<string> = {
  [CoinType.BITCOIN]: 'mainnet',
  [CoinType.ETHEREUM]: 'ethereum',
  [CoinType.SOLANA]: 'solana',
  [CoinType.POLYGON]: 'polygon',
  [CoinType.SMARTCHAIN]: 'bsc',
  [CoinType.AVALANCHECCHAIN]: 'avaxcchain',
  [CoinType.FANTOM]: 'fantom',
  [CoinType.ARBITRUM]: 'arbitrum',
  [CoinType.OPTIMISM]: 'optimism',
};

const symbols = (list: string): readonly string[] => list.split(' ');

/** The tokens that UniRamp sells beside native coins, by upper-case symbol. */
export const UnirampTokens: ByCoinType<readonly string[]> = {
  [CoinType.ETHEREUM]: symbols(
    'USDT USDC 1INCH APE ANT ARB BAL BAND BAT BUSD BLUR LINK CHZ DAO DFI ENS FET FXS GLM HT JASMY LRC MAGIC MASK MX ' +
      'OCEAN OKB RNDR AGIX GRT TOMI TUSD UNI WOO WBTC',
  ),
  [CoinType.SMARTCHAIN]: symbols('USDT USDC 1INCH BUSD LINK DAO FXS MASK SFP TUSD TWT UNI WOO ZIL'),
  [CoinType.POLYGON]: symbols('USDT USDC BAL LINK GRT MASK WOO USDC.E WBTC'),
  [CoinType.AVALANCHECCHAIN]: symbols('USDC COQ'),
};
