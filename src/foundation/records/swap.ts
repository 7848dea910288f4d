import type { UserToken, WalletDetail } from '../types';

export type BuyServices = 'Guardarian' | 'ChangeNow' | 'UniRamp' | 'MoonPay' | 'Transak' | 'Coinbase';

/** The coins of an on-ramp provider with their chains, and the currencies that it takes. */
export interface RampCoins {
  tickersData: Readonly<Record<string, { name: string; networks: Readonly<Record<string, true>> }>>;
  fiatData: readonly { ticker: string; network?: string }[];
  time?: number;
}

export interface SwapTool {
  name: string;
  logoURI: string;
}

export interface SwapRouteToken {
  symbol: string;
  blockChain: number;
  chainId: number;
  decimals: number;
  logoURI: string;
}

/** Amounts are whole numbers in the token's smallest units, as text. */
export interface SwapRoute {
  routesId: string | number;
  /** "lifi", "change now", "letsexchange" or another provider. */
  protocol: string;
  fromToken: SwapRouteToken;
  toToken: SwapRouteToken;
  fromAmount: string;
  toAmount?: string;
  toAmountMin: string;
  fromAmountUSD: number | string;
  toAmountUSD: number | string;
  gasCostUSD?: number | string;
  /** Seconds */
  routeExpiryTime?: number;
  /** Seconds */
  executionTime?: number;
  toolDetails?: readonly SwapTool[] | { tools: readonly SwapTool[] };
}

export interface SwapStepToken {
  chainId: number;
  symbol: string;
  decimals: number;
  /** The zero address for a chain's native coin. */
  address: string;
  priceUSD?: number | string;
  logoURI?: string;
}

/** EVM: a whole request. Bitcoin: `to` and the satoshis in `value`. Solana: a base64 transaction in `data`. */
export interface SwapTxRequest {
  to?: string;
  value?: string | number;
  data?: string;
  gasLimit?: string | number;
  gasPrice?: string | number;
}

export interface SwapStepTx {
  fromToken: SwapStepToken;
  toToken: SwapStepToken;
  fromAmount: string;
  toAmount: string;
  txReq: SwapTxRequest;
  approvalRequired?: readonly { amount: string; tokenAddress: string }[];
  protocol: string;
  swapId?: string;
  sender?: string;
  receiver?: string;
  /** Seconds */
  executionTime?: number;
  toolDetails?: { tool: SwapTool };
  /** Added on the phone: the wallet has too little native coin for the step's gas. */
  lowBalance?: boolean;
  /** The native coins that the wallet needs for the step. */
  gasNeeded?: string;
}

export type SwapStatus = 'DONE' | 'REFUNDED' | 'PENDING' | 'FAILED';

/** The transaction that sends a step's funds onward. */
export interface SwapSending {
  txHash?: string;
  chainId?: number;
}

export interface SwapStepStatus {
  /** "SENDING": it is being signed, and has no known transaction yet. */
  status: SwapStatus | 'SENDING';
  /** The step's own transaction. */
  txHash?: string;
  /** It was reverted, so only the fee is spent. */
  isReverted?: boolean;
  sending?: SwapSending;
}

/** The routes of one quote, and what they were requested for. */
export interface SwapQuotes {
  /** Best first, never empty. */
  routes: readonly SwapRoute[];
  fromToken: UserToken;
  toToken: UserToken;
  wallet: WalletDetail;
  /** The whole question as text. */
  question: string;
  /** The balance is too low for the amount with its fee. */
  isShort: boolean;
  /** In ms. */
  startTime: number;
  expiryTime: number;
}

/** One swap, from the choice of its route to its end. Only the state machine in `swap/lib/run.ts` changes it. */
export interface SwapRun {
  /** Events name the run that they belong to. */
  id: number;
  route: SwapRoute;
  fromToken: UserToken;
  toToken: UserToken;
  /** The wallet that swaps, even after the user has switched to another one. */
  wallet: WalletDetail;
  /** "ready": its steps wait for the user's confirmation. "refused": it has no steps, and never started. */
  state: 'loading' | 'refused' | 'ready' | 'running' | 'failed' | 'done';
  steps: readonly SwapStepTx[];
  /** The index of the current or next step. The number of steps once all are done. */
  current: number;
  /** By step. Missing: not started yet. */
  statuses: readonly SwapStepStatus[];
  /** When the user confirmed, in ms. */
  startTime?: number;
  /** The user has seen its end. */
  isSeen?: boolean;
}
