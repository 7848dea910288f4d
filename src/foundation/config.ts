import { CoinType } from './enums';
import type { KeySettings, ServiceSettings } from './settings/form';
import { settings } from './settings/settings';

/** Suffix of the stored auth token while the app runs against staging. */
export const isStagingIdentifier = ':staging';

/** Feature flag. Off: all new wallets are ordinary ones, and no screen offers smart wallets. */
export const smartWalletAllowed: boolean = false;

export const Configurations = (isStaging?: boolean): ServiceSettings => settings(isStaging);
export const ConfigurationsKeys = (isStaging?: boolean): KeySettings => settings(isStaging);

/** Chain ids in production and in staging. Bitcoin and Solana have none, so theirs are our own. */
const chainIds: Readonly<Record<number, readonly [production: number, staging: number]>> = {
  [CoinType.ETHEREUM]: [1, 11155111],
  [CoinType.POLYGON]: [137, 80002],
  [CoinType.AVALANCHECCHAIN]: [43114, 43113],
  [CoinType.FANTOM]: [250, 4002],
  [CoinType.CRONOSCHAIN]: [25, 338],
  [CoinType.BITCOIN]: [0, 1801],
  [CoinType.ARBITRUM]: [42161, 421614],
  [CoinType.OPTIMISM]: [10, 11155420],
  [CoinType.SOLANA]: [101, 103],
};
const smartChainIds = [56, 97] as const;

export function getChainId(coinType?: number, testnet?: boolean): number {
  const [production, staging] = chainIds[coinType ?? CoinType.SMARTCHAIN] ?? smartChainIds;
  return testnet ? staging : production;
}

const nativeSymbols: Readonly<Record<number, string>> = {
  [CoinType.ETHEREUM]: 'ETH',
  [CoinType.POLYGON]: 'POL',
  [CoinType.AVALANCHECCHAIN]: 'AVAX',
  [CoinType.FANTOM]: 'FTM',
  [CoinType.CRONOSCHAIN]: 'CRO',
  [CoinType.BITCOIN]: 'BTC',
  [CoinType.ARBITRUM]: 'ARB',
  [CoinType.OPTIMISM]: 'OPT',
  [CoinType.SOLANA]: 'SOL',
};

export const getNativeTokenSymbol = (coinType?: number): string =>
  nativeSymbols[coinType ?? CoinType.SMARTCHAIN] ?? 'BNB';

const multicall3 = '0xcA11bde05977b3631167028862bE2a173976CA11';

/** Multicall contracts, which answer many reads at once, by EVM chain id. */
const multicalls: Readonly<Record<number, string>> = {
  1: '0xeefba1e63905ef1d7acba5a8513c70307c1ce441',
  4: '0x42ad527de7d4e9d9d011ac45b31d8551f8fe9821',
  5: '0x77dCa2C955b15e9dE4dbBCf1246B4B85b651e50e',
  11155111: multicall3,
  56: '0x1ee38d535d541c55c9dae27b12edf090c608e6fb',
  97: '0x67ADCB4dF3931b0C5Da724058ADC2174a9844412',
  137: '0x11ce4B23bD875D7F5C6a31084f55fDe1e9A87507',
  80001: '0x08411ADd0b5AA8ee47563b146743C13b3556c9Cc',
  80002: multicall3,
  43114: '0xed386Fe855C1EFf2f843B910923Dd8846E45C5A4',
  43113: '0x3D015943d2780fE97FE3f69C97edA2CCC094f78c',
  250: '0x0118EF741097D0d3cc88e46233Da1e407d9ac139',
  4002: '0x8755b94F88D120AB2Cc13b1f6582329b067C760d',
  25: '0x5e954f5972EC6BFc7dECd75779F10d848230345F',
  338: '0xaFCcF86C4654dBE2673F1d117e3fA87715246Cc0',
  42161: multicall3,
  421613: multicall3,
  421614: multicall3,
  10: multicall3,
  420: multicall3,
  11155420: multicall3,
};

type ChainId = number | string | null | undefined;

export const getMultiCallAddress = (chainId: ChainId): string | undefined =>
  isGiven(chainId) ? multicalls[Number(chainId)] : undefined;

const explorerPages: Readonly<Record<number, string>> = { 0: '/btc/tx/', 1801: '/btc-testnet/tx/' };

/** The explorer's page of a transaction. Empty if there is none. */
export function getTransactionVisitedUrl(hash: string | null | undefined, chainId: ChainId): string {
  if (!hash || !isGiven(chainId)) return '';
  const id = Number(chainId);
  const site = settings().EXPLORERS[id];
  if (!site) return '';
  return `${site}${explorerPages[id] ?? '/tx/'}${encodeURIComponent(hash)}${id === 103 ? '?cluster=devnet' : ''}`;
}

/** 0 is Bitcoin's chain id. */
const isGiven = (chainId: ChainId): chainId is number | string => chainId != null && chainId !== '';

const weiPerUnit = { ETHER: 10 ** 18, GWEI: 10 ** 9, WEI: 1 } as const;
const unitNames: Readonly<Record<number, string>> = Object.fromEntries(
  Object.entries(weiPerUnit).map(([name, wei]) => [wei, name]),
);

/** Maps both ways: `NetworkUnits.GWEI` is the size in wei, `NetworkUnits[1]` the name. */
export const NetworkUnits: typeof weiPerUnit & typeof unitNames = { ...unitNames, ...weiPerUnit };
