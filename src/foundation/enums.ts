/**
 * Coin types identify a chain: `blockChain` of tokens, `chainValueForMob` of supported chains. To add a chain, search
 * for `CoinType.OPTIMISM`: it is wherever something is known about a chain. Its nodes come from the backend.
 */
const coinTypes = {
  BITCOIN: 0,
  ETHEREUM: 60,
  SOLANA: 501,
  POLYGON: 966,
  SMARTCHAIN: 20000714,
  AVALANCHECCHAIN: 10009000,
  CRONOSCHAIN: 10000025,
  FANTOM: 10000250,
  ARBITRUM: 10042221,
  OPTIMISM: 10000070,
} as const;

const coinTypeNames: Readonly<Record<number, string>> = Object.fromEntries(
  Object.entries(coinTypes).map(([name, coinType]) => [coinType, name]),
);

/** Maps both ways: `CoinType.ARBITRUM` is the number, `CoinType[10042221]` the name. */
export const CoinType: typeof coinTypes & typeof coinTypeNames = { ...coinTypeNames, ...coinTypes };
export type CoinType = (typeof coinTypes)[keyof typeof coinTypes];

/** The chain family. Some records have it in capitals: compare in upper case. */
export const ChainType = { EVM: 'evm', BTC: 'btc', SVM: 'svm' } as const;
export type ChainType = (typeof ChainType)[keyof typeof ChainType];

/** The kind of wallet address that a chain uses. */
export type AddressTypes = 'BTC' | 'EVM' | 'SOL';

export const ModalType = {
  error: 'error',
  success: 'success',
  info: 'info',
  warning: 'warning',
  security: 'security',
  noAmount: 'noAmount',
  invalidAddrress: 'invalidAddrress',
} as const;
export type ModalType = (typeof ModalType)[keyof typeof ModalType];

export const RegexType = {
  email: 'email',
  password: 'password',
  inputAmount: 'inputAmount',
  numericOnly: 'numericOnly',
  decimalOnly: 'decimalOnly',
  dotOnly: 'dotOnly',
  url: 'url',
} as const;
export type RegexType = (typeof RegexType)[keyof typeof RegexType];

export const NFTsType = { ERC1155: 'ERC1155', ERC721: 'ERC721' } as const;
export type NFTsType = (typeof NFTsType)[keyof typeof NFTsType];

/** The two kinds of gold and silver pools, each with its own contract interface. */
export const SwapOption = { CHAINLINK_WITH_API: 'CHAINLINK_WITH_API', CHAINLINK: 'CHAINLINK' } as const;
export type SwapOption = (typeof SwapOption)[keyof typeof SwapOption];

/** Screens pass the key, the backend gets the value. */
export const ReferralBalanceStatus = {
  EARNED: 'EARNED',
  WITHDRAWN: 'WITHDRAWN',
  IN_PROCESS_WITHDRAWAL: 'IN PROCESS WITHDRAWAL',
  PENDING_USD_CONVERSION: 'PENDING USD CONVERSION',
} as const;
export type ReferralBalanceStatus = keyof typeof ReferralBalanceStatus;

const ReferralEarningStatus = {
  EARNED: 'EARNED',
  IN_PROCESS_WITHDRAWAL: 'IN PROCESS WITHDRAWAL',
  WITHDRAWN: 'WITHDRAWN',
  PENDING_USD_CONVERSION: 'PENDING USD CONVERSION',
} as const;
export type ReferralEarningStatus = (typeof ReferralEarningStatus)[keyof typeof ReferralEarningStatus];

export const ReferralWalletType = { SIMPLE: 'SIMPLE', AMBASSADOR: 'AMBASSADOR' } as const;
export type ReferralWalletType = (typeof ReferralWalletType)[keyof typeof ReferralWalletType];

export const TransactionAction = {
  TRANSFER_OUT: 'transfer_out',
  TRANSFER_IN: 'transfer_in',
  BUY: 'buy',
  SELL: 'sell',
} as const;
export type TransactionAction = (typeof TransactionAction)[keyof typeof TransactionAction];

/** In the order of the manual transaction form. */
export const TRANSACTION_TYPES: readonly TransactionAction[] = Object.values(TransactionAction);

export const TransactionTag = {
  SEND: 'send',
  RECEIVE: 'receive',
  TRANSFER: 'transfer',
  SWAP: 'swap',
  GAS_FEE: 'gas_fee',
} as const;
export type TransactionTag = (typeof TransactionTag)[keyof typeof TransactionTag];
